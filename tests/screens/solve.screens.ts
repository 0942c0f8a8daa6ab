import { screen } from '../support/screen.ts';
import { AFTER, failNextSolve, holdSolves } from '../support/solves.ts';
import {
  askBack,
  importPhoto,
  openSolve,
  openTyping,
  refuseCamera,
  solveAndWait,
  solveInput,
  solveMessages,
  typeQuestion,
} from '../support/solveTab.ts';

screen('solve-permission', async (app) => {
  await refuseCamera(app);
  await openSolve(app);
  await app.control('solve.camera_permission.enable_button').waitFor();
});

screen('solve-photos', async (app) => {
  await openSolve(app);
  await app.tap('solve.camera.subject_option', { subject: 'Math' });
  await importPhoto(app, '2x + 3 = 11');
  await app.tap('solve.camera.add_image_button');
  await importPhoto(app, '5x - 4 = 21');
  await app.tap('solve.camera.confirm_crop_button');
  await solveMessages(app).nth(1).waitFor({ timeout: 90_000 });
});

screen('solve-typing', async (app) => {
  await openTyping(app);
  await app.tap('solve.chat.subject_chip', { subject: 'Math' });
  await solveInput(app).fill('Solve for t:\n3t - 7 = 2(t + 4)');
  await solveInput(app).blur();
});

screen('solve-waiting', async (app) => {
  await holdSolves(app, await openTyping(app), AFTER.solveId);
  await typeQuestion(app, '2x + 3 = 11');
  await app.page.getByText('Working on it').waitFor();
});

screen('solve-streaming', async (app) => {
  await holdSolves(app, await openTyping(app), AFTER.secondStep);
  await typeQuestion(app, 'x^2 - 5x + 6 = 0');
  await app.control('solve.step_viewer.step_card').nth(1).waitFor();
});

screen('solve-step', async (app) => {
  await openTyping(app);
  await solveAndWait(app, 'x^2 - 5x + 6 = 0');
  await app.tap('solve.step_nav.next_button');
  await app.tap('solve.step_nav.next_button');
});

screen('solve-follow-up', async (app) => {
  await openTyping(app);
  await solveAndWait(app, '2x + 3 = 11');
  await askBack(app, 'Can you explain step 2 again?');
  await solveMessages(app).nth(3).waitFor();
});

screen('solve-asking-back', async (app) => {
  await openTyping(app);
  await solveAndWait(app, 'A pen costs $3 and a book $12. Warum ist die Französische Revolution ausgebrochen?');
  await app.tap('solve.chat.open_chat_button');
  await solveInput(app).fill('What about 15% of 80?');
});

screen('solve-failed', async (app) => {
  await failNextSolve(app, await openTyping(app));
  await typeQuestion(app, `ما هو الحل؟ https://example.org/${'homework'.repeat(9)}`);
  await app.control('solve.chat.retry_button').waitFor();
});
