import './support/phone';
import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { EVERYDAY } from '../support/studyItems.ts';
import { control, createUser, fill, launchAs, PATIENCE, see, service, tap } from './support/app';
import { audioGraph } from './support/audioGraph';
import { sound } from './support/players';

const NEXT = 'study_set.answer_actions.next_button';

const pressButton = async (name: string | RegExp) =>
  userEvent.press(await screen.findByRole('button', { name }, PATIENCE));

const write = async (placeholder: string, text: string) =>
  fireEvent.changeText(await screen.findByPlaceholderText(placeholder, {}, PATIENCE), text);

const openTab = async (name: string) => userEvent.press(await screen.findByRole('tab', { name }, PATIENCE));

/** Waits for the one sound since the last was heard. No player makes it, or a headset could no longer pause the music. */
async function hear(name: 'success' | 'error') {
  await waitFor(() => expect(audioGraph.played).toEqual([expect.stringContaining(`${name}_sound.wav`)]), PATIENCE);
  audioGraph.played.length = 0;
  expect(sound.played).toEqual([]);
}

test('a student answers in each of the four modes, hears and sees how it went, and edits the items', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  const flashcards = [EVERYDAY.flashcards[0], EVERYDAY.flashcards[2]].map((card) => ({ ...card, status: 'familiar' }));
  await service.testSwitch('study/set', { userId: user.id, ...EVERYDAY, flashcards });

  await launchAs(user);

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
  await control('quiz.question.answer_option');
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

  await tap('study_set.method_actions_menu.trigger_button');
  await userEvent.press(await see('Edit tests'));
  await tap('study_set.edit.add_item_button');
  await write('Enter your question', 'What is diffusion?');
  await write('Enter the model answer', 'Particles spreading out.');
  await tap('study_set.edit.add_item_sheet.add_button');
  await waitFor(
    () => expect(screen.getAllByRole('button', { name: 'Edit', disabled: false })).toHaveLength(3),
    PATIENCE,
  );
  await userEvent.press(screen.getAllByRole('button', { name: 'Edit' })[2]!);
  await write('Enter your question', 'What is osmosis?');
  await tap('study_set.edit_item_card.save_edit_button');
  await screen.findByRole('button', { name: 'Delete', disabled: false }, PATIENCE);
  await tap('study_set.edit.select_to_delete_button');
  await userEvent.press(await screen.findByRole('checkbox', { name: 'What is osmosis?' }, PATIENCE));
  await tap('study_set.edit.bulk_delete_button');
  await tap('sheets.delete_sheet.confirm_button');
  await see('Edit Written Tests');
  expect(screen.queryByText('What is osmosis?')).toBeNull();

  expect(complaints).not.toHaveBeenCalled();
});
