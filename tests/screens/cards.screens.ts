import { openSamples, wholeCard } from '../support/cards.ts';
import { showFolder } from '../support/home.ts';
import { screen } from '../support/screen.ts';

screen('cards-samples', async (app) => {
  const width = app.page.viewportSize()?.width ?? 0;
  await app.page.setViewportSize({ width, height: width < 600 ? 3400 : 1800 });
  const { sets } = await openSamples(app);
  await wholeCard(app, sets.failed.id).waitFor();
});

screen('cards-menu', async (app) => {
  const { sets } = await openSamples(app);
  await app.tap('library.study_set_card.more_button', { study_set_id: sets.allMethods.id });
});

screen('cards-menu-in-folder', async (app) => {
  const { sets } = await openSamples(app);
  await showFolder(app, 'Économie');
  await app.tap('library.study_set_card.more_button', { study_set_id: sets.noMethods.id });
});

screen('cards-menu-upward', async (app) => {
  const { sets } = await openSamples(app);
  await app.page.setViewportSize({ width: 390, height: 810 });
  await app.tap('library.study_set_card.more_button', { study_set_id: sets.mastered.id });
});
