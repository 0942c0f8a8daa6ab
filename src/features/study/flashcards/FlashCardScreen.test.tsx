import {
  answer,
  BACK,
  CONTINUE,
  counter,
  counts,
  FORWARD,
  press,
  refuse,
  renderMode,
  sent,
  settle,
  showsSummary,
  tracked,
} from '@/features/study/testing/renderMode';
import { fireEvent, screen } from '@testing-library/react';
import type { StudyStatus } from '@/contract/constants';
import { cardHeight } from '@/features/study/flashcards/cardHeight';
import { FlashCardScreen } from '@/features/study/flashcards/FlashCardScreen';
import { playErrorSound, playSuccessSound } from '@/features/study/sound/answerSounds';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';

const FLIP = 'flashcards.card.flip_button';
const KNEW = 'flashcards.card.knew_it_button';
const MISSED = 'flashcards.card.didnt_know_button';
const WRITE = 'studyMethods.flashcards.updateStatus';
const RESET_SESSION = 'studyMethods.flashcards.resetSession';

const card = (_id: string, status: StudyStatus = 'unfamiliar', topic?: string) => ({
  _id,
  status,
  topic,
  front: `Front ${_id}`,
  back: `Back ${_id}`,
});
const DECK = [card('a', 'learning', 'Cells'), card('b', 'learning', 'Genes'), card('c', 'familiar', 'Cells')];
const shown = () => control(FLIP).textContent;

async function rate(button: string) {
  await press(FLIP);
  await press(button);
}

test('a round runs without any answer from the service, and its end waits for the writes', async () => {
  const { load } = await renderMode('flashcards', FlashCardScreen, { flashcards: DECK, currentIndex: 1 });
  expect(shown()).toBe('Front b');

  await rate(MISSED);
  expect([shown(), counts()]).toEqual(['Front c', [1, 1, 1, 0]]);
  await rate(KNEW);
  expect(showsSummary()).toBe(true);
  expect([playErrorSound, playSuccessSound].map((play) => jest.mocked(play).mock.calls.length)).toEqual([1, 1]);
  expect(sent(WRITE)).toEqual([
    { id: 'set', flashcardId: 'b', status: 'unfamiliar', currentIndex: 2 },
    { id: 'set', flashcardId: 'c', status: 'mastered', currentIndex: 0 },
  ]);

  await press(CONTINUE);
  await refuse(WRITE);
  expect(sent(RESET_SESSION)).toEqual([]);
  await answer(WRITE);
  expect(sent('studyMethods.flashcards.list')).toHaveLength(1);
  await refuse(RESET_SESSION);
  expect(showsSummary()).toBe(true);
  await load({ flashcards: DECK, currentIndex: 2 });
  expect(shown()).toBe('Front a');
});

test('a double tap rates once, and the tracker waits for the next card', async () => {
  await renderMode('flashcards', FlashCardScreen, { flashcards: DECK });
  await press(FLIP);

  fireEvent.click(control(KNEW));
  fireEvent.click(control(MISSED));
  fireEvent.click(control(FORWARD));
  expect(counts()).toEqual([0, 2, 1, 0]);
  await settle();

  expect([counter(), counts(), sent(WRITE).length]).toEqual(['2 / 3', [0, 1, 2, 0], 1]);
});

test('a card can be turned as soon as it has arrived', async () => {
  await renderMode('flashcards', FlashCardScreen, { flashcards: DECK });
  await press(FLIP);
  fireEvent.click(control(KNEW));
  for (let stage = 0; stage < 2; stage++) await passTime(120);

  fireEvent.click(control(FLIP));
  expect(shown()).toBe('Back b');
});

test('the arrows wrap, bring cards front up, and count only an unrated card as skipped', async () => {
  await renderMode('flashcards', FlashCardScreen, { flashcards: DECK });
  await rate(KNEW);
  await press(FLIP);
  await press(BACK);
  expect(shown()).toBe('Front a');
  await press(BACK);
  expect(shown()).toBe('Front c');
  await press(FORWARD);
  await press(FORWARD);

  expect(tracked('item_skipped')).toMatchObject([{ item_index: 2, topic: 'Cells' }]);
});

test('an earlier write that is confirmed last does not bring its status back', async () => {
  await renderMode('flashcards', FlashCardScreen, { flashcards: [card('a'), card('b')] });
  await rate(KNEW);
  await press(BACK);
  await rate(KNEW);

  await answer(WRITE, {}, 1);
  await answer(WRITE);

  expect(counts()).toEqual([1, 0, 1, 0]);
});

test('a reload that left before a rating was stored does not take it back', async () => {
  const { load, leaveAndReturn } = await renderMode('flashcards', FlashCardScreen, { flashcards: DECK });
  await rate(KNEW);
  await leaveAndReturn();
  await load({ flashcards: DECK });
  await answer(WRITE);
  expect(counts()).toEqual([0, 1, 2, 0]);
});

test.each([
  { currentIndex: 9, selectedTopics: [], front: 'Front c' },
  { currentIndex: 2, selectedTopics: ['Cells'], front: 'Front c' },
  { currentIndex: 1, selectedTopics: ['Cells'], front: 'Front a' },
])(
  'resume index $currentIndex in $selectedTopics starts at $front',
  async ({ currentIndex, selectedTopics, front }) => {
    await renderMode('flashcards', FlashCardScreen, { flashcards: DECK, currentIndex }, { selectedTopics });
    expect(shown()).toBe(front);
  },
);

test('mastering the chosen topic ends the round, but only the whole list offers a reset', async () => {
  const flashcards = [card('a'), card('b', 'familiar', 'Cells'), card('c', 'mastered', 'Cells')];
  const { setProps } = await renderMode('flashcards', FlashCardScreen, { flashcards }, { selectedTopics: ['Cells'] });

  await rate(KNEW);
  expect(sent(WRITE)).toMatchObject([{ flashcardId: 'b', currentIndex: 2 }]);
  expect(screen.getByText(/^Ada, that 1 unfamiliar item is/)).toBeTruthy();
  expect(queryControl('study_set.results_panel.reset_button')).toBeNull();

  await setProps({ selectedTopics: [] });
  expect([shown(), counter()]).toEqual(['Front a', '1 / 3']);
});

test('coming back from another screen reads the list again and resumes', async () => {
  const { leaveAndReturn, load } = await renderMode('flashcards', FlashCardScreen, { flashcards: DECK });
  await press(FLIP);

  await leaveAndReturn();
  await load({ flashcards: [...DECK, card('d')], currentIndex: 3 });

  expect([shown(), sent('studyMethods.flashcards.list').length]).toEqual(['Front d', 2]);
});

test('a progress reset that fails says so and keeps the summary', async () => {
  const { routeNames } = await renderMode('flashcards', FlashCardScreen, { flashcards: [card('a', 'familiar')] });
  await rate(KNEW);
  await press('study_set.results_panel.reset_button');
  fireEvent.click(await screen.findByText('Reset'));
  await answer(WRITE);
  expect(sent('studySets.reset')).toEqual([]);
  await answer(RESET_SESSION);

  await refuse('studySets.reset');

  expect(screen.getByText('Failed to reset progress')).toBeTruthy();
  expect([showsSummary(), routeNames()]).toEqual([true, ['MainApp']]);
});

test('an empty list offers to add a card, an empty topic does not', async () => {
  const { navigation, setProps } = await renderMode('flashcards', FlashCardScreen, { flashcards: [] });
  await press('flashcards.empty_state.add_button');
  expect(navigation.navigate.mock.calls).toMatchObject([['EditFlashcards', { shouldOpenAddModal: true }]]);

  await setProps({ selectedTopics: ['Cells'] });
  expect(screen.getByRole('heading').textContent).toBe('No flashcards for "Cells"');
  expect(queryControl('flashcards.empty_state.add_button')).toBeNull();
});

test('on a route of its own it has a header that leads to the editor', async () => {
  const { navigation } = await renderMode('flashcards', FlashCardScreen, { flashcards: DECK }, { embedded: false });
  await press('flashcards.header.edit_button');
  expect(navigation.navigate.mock.calls).toMatchObject([['EditFlashcards', { studySetData: { name: 'Biology' } }]]);
});

test.each([
  [0, 800, 320],
  [241, 800, 360],
  [1000, 800, 560],
  [1000, 400, 320],
])('%i characters in a window of %i make a card of %i', (length, windowHeight, height) => {
  expect(cardHeight({ back: 'x'.repeat(length) }, windowHeight)).toBe(height);
});
