import { expect } from '@playwright/test';
import type { ReadySet } from '../../localservice/testing/readySet.ts';
import type { ProgressMethod } from '../../src/contract/constants.ts';
import type { App } from './app.ts';
import { worded } from './forms.ts';
import { addReadySet } from './studyData.ts';

const TILES = {
  flashcards: 'Flashcards',
  quiz: 'Quiz',
  fillInTheBlank: 'Fill in the Blank',
  writtenTests: 'Written Test',
};

/** Signs a new user in whose only study set is the given one. */
export async function signInWithSet(app: App, set: ReadySet) {
  const user = await app.signIn({ name: 'Amara Okafor' });
  const { id } = await addReadySet(app, user, set);
  return { user, id };
}

/** Starts the app afresh and opens a method from the set's card. */
export async function openMode(app: App, method: ProgressMethod) {
  await app.open();
  await app.page
    .getByTestId('study-set-card')
    .getByRole('button', { name: worded(TILES[method]), exact: true })
    .click();
  await mode(app, method).waitFor();
}

export async function study(app: App, method: ProgressMethod, set: ReadySet) {
  const owned = await signInWithSet(app, set);
  await openMode(app, method);
  return owned;
}

export const mode = (app: App, method: ProgressMethod) => app.page.getByTestId(`study.${method}`);

export const option = (app: App, text: string) => app.control('quiz.question.answer_option').filter({ hasText: text });

/** Waits until the card at that position has slid into place: until then it takes no taps. */
export async function cardAtRest(app: App, position: number) {
  const card = app.control('flashcards.card.flip_button', { item_index: position });
  await expect(mode(app, 'flashcards').getByTestId('card-at-rest').filter({ has: card })).toBeVisible();
  return card;
}

export async function rateCard(app: App, position: number, rating: 'knew_it' | 'didnt_know') {
  await (await cardAtRest(app, position)).click();
  await app.tap(`flashcards.card.${rating}_button`);
}

export async function submitAnswer(app: App, area: 'fill_in_the_blank' | 'written_test', text: string) {
  await app.control(`${area}.question.answer_input`).fill(text);
  await app.tap(`${area}.question.submit_button`);
  await app.control('study_set.answer_actions.next_button').waitFor();
}
