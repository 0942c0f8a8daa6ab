import { testApi, uploadTestFile } from '../../localservice/testing/testClient.ts';
import { openSamples, refuse } from '../support/cards.ts';
import { openEmptyHome } from '../support/creation.ts';
import { card, chooseInCardMenu, liftCard, openDrawer, showFolder, sortBy, STUDY_SET_LIST } from '../support/home.ts';
import { holdJobs } from '../support/jobs.ts';
import { mouseOf } from '../support/pointers.ts';
import { screen } from '../support/screen.ts';
import { sound } from '../support/sourceFiles.ts';

screen('home', openSamples);
screen('home-empty', openEmptyHome);

screen('home-loading', async (app) => {
  await app.signIn();
  await app.page.route(STUDY_SET_LIST, () => {});
  await app.open();
  await app.page.getByTestId('skeleton-study-sets').waitFor();
});

screen('home-error', async (app) => {
  await app.signIn();
  await refuse(app.page, STUDY_SET_LIST);
  await app.open();
  await app.control('study_set.network_error.retry_button').waitFor();
});

screen('home-folder', async (app) => {
  await openSamples(app);
  await showFolder(app, 'Économie');
});

screen('home-folder-empty', async (app) => {
  await openSamples(app);
  await showFolder(app, 'Next Semester');
});

screen('home-drawer', async (app) => {
  await openSamples(app);
  await showFolder(app, 'Économie');
  await openDrawer(app);
});

screen('home-drawer-empty', async (app) => {
  await openEmptyHome(app);
  await openDrawer(app);
});

screen('home-sort-menu', async (app) => {
  await openSamples(app);
  await app.tap('library.sort_menu.trigger_button');
});

screen('home-selection', async (app) => {
  const { sets } = await openSamples(app);
  await chooseInCardMenu(app, sets.allMethods.id, 'delete');
});

screen('home-custom-order', async (app) => {
  const { sets } = await openSamples(app);
  await sortBy(app, 'custom');
  const mouse = mouseOf(app.page);
  const { x, y } = await liftCard(app, mouse, sets.allMethods.id);
  await mouse.glideTo({ x: x + 12, y: y + 70 });
});

screen('home-reading', async (app) => {
  const user = await openEmptyHome(app);
  await holdJobs(app, user, 'reading');
  const api = testApi(app.origin, user.cookie);
  const { name, bytes, contentType } = sound();
  const { data } = await api.content.createStudySet({
    sourceContent: await uploadTestFile(api, bytes, name, contentType),
  });
  await app.open();
  await card(app, data._id).waitFor();
});
