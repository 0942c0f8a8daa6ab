import type { SolveHistoryRecord } from '../../src/contract/models/solve.ts';
import {
  answerQuestion,
  finishQuiz,
  historyRows,
  openKeyTerm,
  openQuiz,
  resourceChip,
  serveResources,
} from '../support/answers.ts';
import type { App } from '../support/app.ts';
import { lose } from '../support/network.ts';
import { screen } from '../support/screen.ts';
import { addSolveLinks, VIDEO_LINK } from '../support/solves.ts';
import { openTyping, solveAndWait } from '../support/solveTab.ts';
import { expect } from '../support/test.ts';

const DAY_MS = 86_400_000;
const LONG_PROBLEM = 'Expand (2x + 3y - 5)^3';

async function openAnswer(app: App, question = '2x + 3 = 11') {
  await serveResources(app);
  await addSolveLinks(app, await openTyping(app));
  await solveAndWait(app, question);
}

async function answerFirstWrong(app: App) {
  await openAnswer(app, 'x^2 - 5x + 6 = 0');
  const mcqs = await openQuiz(app);
  await answerQuestion(app, mcqs, 0, 'wrong');
  return mcqs;
}

async function openHistory(app: App, solves: [title: string, subject: string, daysAgo: number][]) {
  const solveHistory = solves.map(([title, subject, daysAgo], index): SolveHistoryRecord => ({
    _id: String(index),
    title,
    subject,
    updatedAt: new Date(Date.now() - daysAgo * DAY_MS).toISOString(),
  }));
  await app.page.route(/solve\/history\?/, (route) => route.fulfill({ json: { data: { solveHistory } } }));
  await openTyping(app);
  await app.tap('solve.header.history_button');
}

const openLongHistory = (app: App) =>
  openHistory(app, [
    ['Solve 2x + 3 = 11', 'math', 0],
    ['Wie schnell fällt ein Stein nach drei Sekunden im luftleeren Raum?', 'physics', 0],
    ['موازنة المعادلات الكيميائية', 'chemistry', 1],
    ['', 'general', 4],
    ['Supply and demand', 'economics', 20],
    ['The causes of the French Revolution', 'history', 90],
  ]);

screen('answer-questions', async (app) => {
  await openAnswer(app, '3/4 + 5/6\nWhat is 15% of 80?');
  await app.page
    .getByRole('heading', { name: 'Question 2 of 2' })
    .evaluate((heading) => heading.scrollIntoView({ block: 'center' }));
});

screen('answer-long-formulas', async (app) => {
  await openAnswer(app, LONG_PROBLEM);
  await app.control('solve.step_viewer.step_card').nth(1).click();
});

screen('answer-fractions', async (app) => {
  await openAnswer(app, 'd/dx (3x^2 + 2x + 1)/(x^2 - 7) + sqrt(x) + 1/x - 5x^4');
  await app.control('solve.step_viewer.step_card').first().click();
});

screen('answer-key-term', async (app) => {
  await openAnswer(app);
  await openKeyTerm(app);
});

screen('answer-video', async (app) => {
  await openAnswer(app);
  await resourceChip(app, VIDEO_LINK.title).click();
});

screen('answer-web-page', async (app) => {
  await openAnswer(app);
  await resourceChip(app, 'Linear equation').click();
});

screen('practice-wrong', answerFirstWrong);

screen('practice-explained', async (app) => {
  await answerFirstWrong(app);
  await app.tap('solve.practice_quiz.show_explanation_button');
});

screen('practice-score', async (app) => {
  await finishQuiz(app, await answerFirstWrong(app));
  await expect(app.control('solve.practice_quiz.done_button').locator('..')).toHaveCSS('opacity', '1');
});

screen('solve-history', openLongHistory);
screen('solve-history-empty', (app) => openHistory(app, []));

screen('solve-history-offline', async (app) => {
  await lose(app.page, /solve\/history/);
  await openTyping(app);
  await app.tap('solve.header.history_button');
  await app.page.getByText('Retry').waitFor();
});

screen('solve-history-delete', async (app) => {
  await openLongHistory(app);
  await historyRows(app).nth(1).click({ button: 'right' });
});
