import { chooseAction, openTab } from '../support/hub.ts';
import { openReading, printedDocument } from '../support/reading.ts';
import { MECHANICS } from '../support/readingSamples.ts';
import { expect, test } from '../support/test.ts';

const PRINT_BLUE = 'rgb(89, 168, 251)';

test('notes are enlarged, copied and printed with their formulas and key points', async ({ app, page }) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await openReading(app, 'notes');
  await app.audit();

  await page.getByRole('button', { name: 'Increase text size' }).click();
  await expect(page.getByText('costs $20, a light barrier $35.')).toHaveCSS('font-size', '17px');

  await expect(page.getByTestId('scroll-bar')).toHaveCSS('opacity', '0');
  await app.tap('notes.content.copy_button');
  await expect(page.getByTestId('scroll-bar')).toHaveCSS('opacity', '1');
  const toast = page.getByText('Message copied to clipboard.', { exact: true });
  await expect(toast).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(MECHANICS.notes.content);

  await chooseAction(app, 'downloadPdf');
  const paper = printedDocument(app, 'Kestova AI - Mechanics.pdf');
  await expect.poll(() => paper.locator('title').textContent()).toBe('Kestova AI - Mechanics.pdf');
  await expect(paper.locator('.doc-title')).toHaveText('Mechanics - Notes');
  await expect(paper.locator('.math-display > svg')).toHaveCount(2);
  await expect(paper.locator('code')).toHaveCount(0);
  await expect(paper.getByText('Velocity', { exact: true })).toHaveCSS('color', PRINT_BLUE);
  await expect(paper.getByText('both', { exact: true })).not.toHaveCSS('color', PRINT_BLUE);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('the lesson is printed under its own title, and the quiz with its answer key', async ({ app, page }) => {
  await openReading(app, 'tutorLesson');
  await app.audit();
  await chooseAction(app, 'exportLesson');
  const lesson = printedDocument(app, 'Kestova AI - Free fall step by step - Tutor Lesson.pdf');
  await expect(lesson.locator('.doc-title')).toHaveText('Free fall, step by step - Tutor Lesson');
  await expect(lesson.getByText('three seconds', { exact: true })).toHaveCSS('color', PRINT_BLUE);

  await openTab(app, 'quiz');
  await page.getByText('How far does a body fall').waitFor();
  await chooseAction(app, 'downloadStudyItemsPdf');
  const quiz = printedDocument(app, 'Kestova AI - Mechanics - Multiple Choice.pdf');
  await expect(quiz.locator('.choices .math-inline')).toHaveCount(2);
  await expect(quiz.locator('.answer-key')).toHaveCSS('break-before', 'page');
  await expect(quiz.locator('.answer-key')).toContainText(/Answer Key.*1\. Answer: B\..*Explanation: Its speed grows/);
});
