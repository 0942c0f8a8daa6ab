import type { App } from '../support/app.ts';
import {
  card,
  chooseInCardMenu,
  liftCard,
  openDrawer,
  refuse,
  showFolder,
  sortBy,
  STUDY_SET_LIST,
} from '../support/home.ts';
import { mouseOf } from '../support/pointers.ts';
import { addSamples } from '../support/library.ts';
import { screen } from '../support/screen.ts';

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
  await refuse(app, STUDY_SET_LIST);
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
  const mouse = mouseOf(app.page);
  const { x, y } = await liftCard(app, mouse, sets.allMethods.id);
  await mouse.glideTo({ x: x + 12, y: y + 70 });
});
