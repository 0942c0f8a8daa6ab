import { phone } from './support/phone';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { storage } from '@/platform/storage/storage';
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import { EVERYDAY } from '../support/studyItems.ts';
import { control, fill, launch, PATIENCE, service, signIn, tap } from './support/app';

const NEXT = 'study_set.answer_actions.next_button';

const see = (text: string | RegExp) => screen.findByText(text, {}, PATIENCE);
const pressButton = async (name: string | RegExp) =>
  userEvent.press(await screen.findByRole('button', { name }, PATIENCE));

const openTab = async (name: string) => userEvent.press(await screen.findByRole('tab', { name }, PATIENCE));

/** Waits for the one sound that has been played since the last was heard. */
async function hear(name: 'success' | 'error') {
  await waitFor(() => expect(phone.played).toEqual([expect.stringContaining(`${name}_sound.wav`)]), PATIENCE);
  phone.played.length = 0;
}

test('a student answers in each of the four modes, and hears and sees how it went', async () => {
  const complaints = jest.spyOn(console, 'error');
  const password = 'correct horse';
  const user = (await (await service.testSwitch('users', { password })).json()) as TestUser;
  const flashcards = [EVERYDAY.flashcards[0], EVERYDAY.flashcards[2]].map((card) => ({ ...card, status: 'familiar' }));
  await service.testSwitch('study/set', { userId: user.id, ...EVERYDAY, flashcards });

  await storage.set('has_completed_onboarding', true);
  await launch();
  await signIn(user.email, password);

  await pressButton('Flashcards');
  for (const front of ['What do mitochondria make?', 'Osmosis']) {
    await see(front);
    await screen.findByTestId('card-at-rest', {}, PATIENCE);
    await tap('flashcards.card.flip_button');
    await tap('flashcards.card.knew_it_button');
    await hear('success');
  }
  await see('Master');
  await control('study_set.results_panel.reset_button');

  await openTab('Quiz');
  await pressButton(/The lysosome/);
  await hear('error');
  await tap('study_set.answer_actions.explain_button');
  await see(/read messenger RNA/);
  await tap(NEXT);
  await see('2 / 2');

  await openTab('Fill in the Blank');
  await tap('fill_in_the_blank.question.hint_button');
  await fill('fill_in_the_blank.question.answer_input', '3');
  await tap('fill_in_the_blank.question.submit_button');
  await see('Correct!');
  await hear('success');

  await openTab('Written Test');
  await fill('written_test.question.answer_input', 'No idea');
  await tap('written_test.question.submit_button');
  await see(/Water enters the cell by osmosis/);
  await hear('error');

  expect(complaints).not.toHaveBeenCalled();
});
