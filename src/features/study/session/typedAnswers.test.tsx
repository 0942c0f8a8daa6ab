import {
  announced,
  answer,
  BACK,
  CONTINUE,
  counter,
  counts,
  FORWARD,
  NEXT,
  press,
  refuse,
  renderMode,
  sent,
  showsSummary,
  tracked,
} from '@/features/study/testing/renderMode';
import { fireEvent, screen } from '@testing-library/react';
import type { StudyStatus } from '@/contract/constants';
import { dropUnsentTextsOfOthers } from '@/core/unsentTexts';
import { FillInTheBlankScreen } from '@/features/study/fillInTheBlank/FillInTheBlankScreen';
import { WrittenTestScreen } from '@/features/study/writtenTest/WrittenTestScreen';
import { control, queryControl } from '@/ui/testing/renderWithKit';

const item = (_id: string, status: StudyStatus = 'learning') => ({
  _id,
  status,
  topic: _id,
  text: `Item ${_id} is _`,
  question: `Item ${_id}`,
  answer: 'solved',
  modelAnswer: 'solved',
  hint: 'Think',
});
const listOf = (...items: ReturnType<typeof item>[]) => ({ fillInTheBlankQuestions: items, writtenTests: items });
const moved = (newStatus: StudyStatus) => ({ isCorrect: true, statusUpdated: true as const, newStatus });

const field = () => screen.getByRole<HTMLInputElement>('textbox');
const type = (value: string) => fireEvent.change(field(), { target: { value } });

async function submit(area: string, text = 'a guess') {
  type(text);
  await press(`${area}.question.submit_button`);
}

let students = 0;
beforeEach(() => dropUnsentTextsOfOthers(`student ${students++}`));

describe.each([
  {
    method: 'fillInTheBlank',
    Mode: FillInTheBlankScreen,
    area: 'fill_in_the_blank',
    failure: 'Failed to check the fill-in-the-blank answer',
    skipsAfterFailure: 0,
    countsIfUnmoved: [1, 1, 0, 0],
  },
  {
    method: 'writtenTests',
    Mode: WrittenTestScreen,
    area: 'written_test',
    failure: 'Failed to update test. Please try again.',
    skipsAfterFailure: 1,
    countsIfUnmoved: [0, 2, 0, 0],
  },
] as const)('$method', ({ method, Mode, area, failure, skipsAfterFailure, countsIfUnmoved }) => {
  const check = `studyMethods.${method}.validateAnswer` as const;
  const twoItems = listOf(item('a'), item('b'));

  test('an answer is sent once and as typed, and "Next" leads into the next field', async () => {
    await renderMode(method, Mode, twoItems);
    await submit(area, '  ');
    await submit(area, ' a guess ');
    await press(`${area}.question.submit_button`);
    await press(FORWARD);
    expect(sent(check)).toMatchObject([{ id: 'set', answer: ' a guess ', currentIndex: 1 }]);

    await answer(check, { isCorrect: false, statusUpdated: false });
    expect(announced()).toEqual(['Incorrect. Correct Answer: solved']);
    expect(counts()).toEqual(countsIfUnmoved);

    await press(NEXT);
    expect([counter(), field().value, document.activeElement]).toEqual(['2 / 2', '', field()]);
  });

  test('a verdict that arrives after a change of topic moves its own item and shows on no other', async () => {
    const { setProps } = await renderMode(method, Mode, twoItems);
    await submit(area);
    await setProps({ selectedTopics: ['b'] });
    type('the next guess');

    await answer(check, moved('mastered'));

    expect([queryControl(NEXT), field().value, announced()]).toEqual([null, 'the next guess', []]);
    await setProps({ selectedTopics: [] });
    expect(counts()).toEqual([0, 1, 0, 1]);
    await submit(area);
    await answer(check, moved('familiar'));
    expect(counts()).toEqual([0, 1, 1, 0]);
  });

  test('a half-typed answer is there again after a look at the next item, but not once it was checked', async () => {
    await renderMode(method, Mode, twoItems);
    type('half a guess');
    await press(FORWARD);
    expect(field().value).toBe('');
    await press(BACK);
    expect(field().value).toBe('half a guess');

    await submit(area);
    await answer(check, moved('familiar'));
    await press(FORWARD);
    await press(BACK);
    expect(field().value).toBe('');
  });

  test('a failed check says so and keeps what was typed', async () => {
    await renderMode(method, Mode, twoItems);
    await submit(area);

    await refuse(check);

    expect(screen.getByText(failure)).toBeTruthy();
    expect([field().value, field().readOnly, counts()]).toEqual(['a guess', false, [0, 2, 0, 0]]);
    await press(FORWARD);
    expect(tracked('item_skipped')).toHaveLength(skipsAfterFailure);
    document.querySelector('dialog')?.remove();
  });

  test('a failed load can be tried again, and then resumes', async () => {
    const { load } = await renderMode(method, Mode);
    await refuse(`studyMethods.${method}.list`);

    await press('study_set.network_error.retry_button');
    await load({ ...twoItems, currentIndex: 1 });

    expect(sent(`studyMethods.${method}.list`)).toMatchObject([{ randomize: 'false' }, { randomize: 'true' }]);
    expect(counter()).toBe('2 / 2');
  });
});

test('a blank that completes mastery shows its verdict first, and the next round needs no load', async () => {
  await renderMode('fillInTheBlank', FillInTheBlankScreen, listOf(item('a', 'familiar'), item('b', 'mastered')));
  await press('fill_in_the_blank.question.hint_button');
  await press('fill_in_the_blank.question.hint_button');
  await submit('fill_in_the_blank');
  await answer('studyMethods.fillInTheBlank.validateAnswer', moved('mastered'));
  expect(screen.getByText('solved')).toBeTruthy();
  expect(tracked('answer_submitted')).toMatchObject([{ hint_used: true, input_type: 'typed' }]);

  await press(NEXT);
  expect([showsSummary(), sent('studyMethods.fillInTheBlank.resetSession')]).toEqual([true, [{ id: 'set' }]]);
  await press(CONTINUE);
  expect([counter(), field().value]).toEqual(['1 / 2', '']);
});

test('written tests judge mastery over the whole list, and their last arrow ends an answered round', async () => {
  const list = listOf(item('a', 'familiar'), item('b'));
  await renderMode('writtenTests', WrittenTestScreen, list, { selectedTopics: ['a'] });
  await submit('written_test');
  await answer('studyMethods.writtenTests.validateAnswer', moved('mastered'));
  expect(control(NEXT)).toBeTruthy();

  await press(FORWARD);

  expect(showsSummary()).toBe(true);
});

test.each([
  { resumesAt: 1, text: 'half an essay' },
  { resumesAt: 0, text: '' },
])('after a visit elsewhere, a written test that resumes at $resumesAt holds "$text"', async ({ resumesAt, text }) => {
  const list = listOf(item('a'), item('b'));
  const { leaveAndReturn, load } = await renderMode('writtenTests', WrittenTestScreen, list);
  await press(FORWARD);
  type('half an essay');

  await leaveAndReturn();
  await load({ ...list, currentIndex: resumesAt });

  expect(field().value).toBe(text);
});
