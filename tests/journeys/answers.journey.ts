import {
  answerQuestion,
  finishQuiz,
  historyRows,
  openKeyTerm,
  openQuiz,
  resourceChip,
  serveResources,
} from '../support/answers.ts';
import { addSolveLinks, VIDEO_LINK } from '../support/solves.ts';
import { nextButton, openTyping, pressSolveTab, solveAndWait, solveMessages } from '../support/solveTab.ts';
import { expect, test } from '../support/test.ts';

test('a student practises what was solved: one wrong answer, its explanation, and the score', async ({ app, page }) => {
  await openTyping(app);
  await solveAndWait(app, '2x + 3 = 11');
  const mcqs = await openQuiz(app);

  await answerQuestion(app, mcqs, 0, 'wrong');
  await expect(page.getByRole('button', { name: /^Incorrect/ })).toHaveCount(1);
  await expect(page.getByRole('button', { name: /^Correct Answer (?!Explained)/ })).toHaveCount(1);
  await app.tap('solve.practice_quiz.show_explanation_button');
  await expect(page.getByRole('heading', { name: 'Explanation' })).toBeInViewport();
  await expect(app.control('solve.practice_question.answer_option').first()).not.toBeInViewport();
  await app.audit();

  await finishQuiz(app, mcqs);
  await expect(page.getByTestId('solve.practice_quiz.score')).toHaveText('4/5');
  await expect(page.getByText('So close!')).toBeVisible();
  await app.audit();
  await app.tap('solve.practice_quiz.done_button');

  await app.tap('solve.chat.practice_quiz_chip');
  await expect(page.getByRole('heading', { name: 'Question 1 of 5' })).toBeVisible();
  await expect(app.control('solve.practice_quiz.next_button')).toBeHidden();
});

test('a student looks up a key term, reads a page, watches a video, and deletes the solve', async ({ app, page }) => {
  await serveResources(app);
  await addSolveLinks(app, await openTyping(app));
  await solveAndWait(app, '2x + 3 = 11');
  await app.audit();

  const term = await openKeyTerm(app);
  await expect(page.getByRole('dialog', { name: term })).toBeVisible();
  await app.back();
  await app.tap('solve.step_viewer.close_step_button');
  await expect(nextButton(app)).toHaveText('Explain Steps');

  await resourceChip(app, 'Linear equation').click();
  await expect(page.getByRole('heading', { name: 'en.wikipedia.org' })).toBeVisible();
  await expect.poll(() => page.frame({ url: /wikipedia/ })?.title()).toBe('apart');
  await expect(app.control('solve.in_app_browser.back_button')).toBeDisabled();
  await app.control('solve.in_app_browser.close_button').click();

  const player = page.getByTitle(VIDEO_LINK.title);
  await resourceChip(app, VIDEO_LINK.title).click();
  await expect(player).toBeInViewport({ ratio: 1 });
  await app.tap('navigation.tab_bar.destination_tab', { tab: 'StudySets' });
  await expect(player).toHaveCount(0);
  await pressSolveTab(app);

  await app.tap('solve.header.history_button');
  await historyRows(app).click({ delay: 700 });
  await expect(app.control('solve.history_sidebar.delete_button')).toBeVisible();
  await app.back();
  await expect(app.control('solve.history_sidebar.delete_button')).toBeHidden();
  await historyRows(app).click({ button: 'right' });
  const deleted = page.waitForResponse((response) => response.request().method() === 'DELETE');
  await app.tap('solve.history_sidebar.delete_button');
  await expect(page.getByText('No Solve History')).toBeVisible();
  expect((await deleted).ok()).toBe(true);
  await app.tap('solve.history_sidebar.close_button');
  await expect(solveMessages(app)).toHaveCount(0);
});
