import { expect } from '@playwright/test';
import type { SolveMcq } from '../../src/contract/models/solve.ts';
import type { App } from './app.ts';
import { worded } from './forms.ts';

/** The practice quiz keeps off the steps until their end is in sight. */
const readToEnd = (app: App) =>
  app
    .control('solve.step_viewer.step_card')
    .last()
    .evaluate((step) => {
      for (let box = step.parentElement; box; box = box.parentElement) box.scrollTop = box.scrollHeight;
    });

/** Opens the practice quiz of the solve on screen, and gives its questions as the service wrote them. */
export async function openQuiz(app: App) {
  const written = app.page.waitForResponse(/\/mcqs$/, { timeout: 60_000 });
  await readToEnd(app);
  await app.tap('solve.chat.practice_quiz_chip');
  return ((await (await written).json()) as { data: { mcqs: SolveMcq[] } }).data.mcqs;
}

export async function answerQuestion(app: App, mcqs: SolveMcq[], index: number, how: 'right' | 'wrong') {
  const { options, correctAnswer } = mcqs[index]!;
  const name = worded('Question {number} of {total}')
    .replace('{number}', `${index + 1}`)
    .replace('{total}', `${mcqs.length}`);
  await expect(app.page.getByRole('heading', { name })).toBeVisible();
  const chosen = options.findIndex(({ label }) => (label === correctAnswer) === (how === 'right'));
  await app.tap('solve.practice_question.answer_option', { option_index: chosen });
}

/** From an answered first question to the score. */
export async function finishQuiz(app: App, mcqs: SolveMcq[]) {
  for (let index = 1; index < mcqs.length; index++) {
    await app.tap('solve.practice_quiz.next_button');
    await answerQuestion(app, mcqs, index, 'right');
  }
  await app.tap('solve.practice_quiz.next_button');
}

/** Opens the steps up to the first that names a key term, and taps that. */
export async function openKeyTerm(app: App) {
  const term = app.control('app.rich_text.keyword_link').first();
  for (const card of await app.control('solve.step_viewer.step_card').all()) {
    await app.tap('solve.step_nav.next_button');
    await card.locator(app.control('solve.step_viewer.close_step_button')).waitFor();
    if (await term.isVisible()) break;
  }
  const name = await term.innerText();
  await term.click();
  return name;
}

/** Stands in for the sites that resources lead to. The page tells whether it could reach the app's storage. */
export async function serveResources({ page }: App) {
  const probe = 'try { parent.localStorage.length; } catch { document.title = "apart"; }';
  const article = `<html lang="en"><h1>Linear equation</h1><p>An equation of the first degree.</p><script>${probe}</script>`;
  await page.route('https://*.wikipedia.org/**', (route) => route.fulfill({ contentType: 'text/html', body: article }));
  await page.route(/youtube/, (route) => route.fulfill({ contentType: 'text/html', body: '<body bgcolor="black">' }));
}

export const resourceChip = (app: App, hasText: string) => app.control('solve.response.link_card').filter({ hasText });
export const historyRows = (app: App) => app.control('solve.history_sidebar.solve_item');
