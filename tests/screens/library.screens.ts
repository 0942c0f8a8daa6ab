import type { App } from '../support/app.ts';
import { card, chooseInCardMenu, openDrawer, showFolder, sortBy } from '../support/home.ts';
import { addSamples } from '../support/library.ts';
import { screen } from '../support/screen.ts';

const STUDY_SET_LIST = /\/api\/v2\/studysets\/?\?/;

async function openHome(app: App) {
  const samples = await addSamples(app, await app.signIn());
  await app.open();
  await card(app, samples.sets.allMethods.id).waitFor();
  return samples;
}

async function openEmptyHome(app: App) {
  await app.signIn();
  await app.open();
  await app.page.getByText('Create Your First Study Set').waitFor();
}

screen('home', openHome);
screen('home-empty', openEmptyHome);

screen('home-loading', async (app) => {
  await app.signIn();
  await app.page.route(STUDY_SET_LIST, () => {});
  await app.open();
  await app.page.getByTestId('skeleton-study-sets').waitFor();
});

screen('home-error', async (app) => {
  await app.signIn();
  await app.page.route(STUDY_SET_LIST, (route) => route.fulfill({ status: 400, json: { status: 'error' } }));
  await app.open();
  await app.control('study_set.network_error.retry_button').waitFor();
});

screen('home-folder', async (app) => {
  await openHome(app);
  await showFolder(app, 'Économie');
});

screen('home-folder-empty', async (app) => {
  await openHome(app);
  await showFolder(app, 'Next Semester');
});

screen('home-drawer', async (app) => {
  await openHome(app);
  await showFolder(app, 'Économie');
  await openDrawer(app);
});

screen('home-drawer-empty', async (app) => {
  await openEmptyHome(app);
  await openDrawer(app);
});

screen('home-sort-menu', async (app) => {
  await openHome(app);
  await app.tap('library.sort_menu.trigger_button');
});

screen('home-selection', async (app) => {
  const { sets } = await openHome(app);
  await chooseInCardMenu(app, sets.allMethods.id, 'delete');
});

screen('home-custom-order', async (app) => {
  const { sets } = await openHome(app);
  await sortBy(app, 'custom');
  await app.page.getByTestId('study-set-grid').waitFor();
  await card(app, sets.allMethods.id).hover();
  await app.page.mouse.down();
  await app.page.waitForTimeout(700);
  const { x, y, width, height } = (await card(app, sets.allMethods.id).last().boundingBox())!;
  await app.page.mouse.move(x + width / 2 + 30, y + height / 2 + 70, { steps: 5 });
});
