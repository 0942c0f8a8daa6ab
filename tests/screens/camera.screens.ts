import { chooseFiles, pagePhoto } from '../support/creation.ts';
import { filmPage, shoot } from '../support/filmedPage.ts';
import { screen } from '../support/screen.ts';
import { openSolve } from '../support/solveTab.ts';

filmPage('2x + 3 = 11');

screen('camera', async (app) => {
  await openSolve(app);
  await shoot(app);
  await app.tap('solve.camera.add_image_button');
  await app.tap('solve.camera.subject_option', { subject: 'Math' });
});

screen('camera-crop', async (app) => {
  await openSolve(app);
  await shoot(app);
});

screen('camera-crop-turned', async (app) => {
  await openSolve(app);
  await shoot(app);
  await app.tap('solve.camera.add_image_button');
  await app.control('solve.camera.remove_image_button').waitFor();
  await chooseFiles(app, () => app.tap('solve.camera.gallery_button'), [await pagePhoto(app, 'Page.jpg')]);
  await app.tap('solve.camera.rotate_button');
});
