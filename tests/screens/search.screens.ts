import type { App } from '../support/app.ts';
import { openSamples, refuse } from '../support/cards.ts';
import { screen } from '../support/screen.ts';

const SEARCH = '**/studysets/search*';

async function search(app: App, query: string) {
  await openSamples(app);
  await app.tap('library.home.search_button');
  await app.page.getByTestId('search-result').first().waitFor();
  await app.page.getByRole('searchbox').fill(query);
}

screen('search-recents', (app) => search(app, ''));
screen('search-results', (app) => search(app, 'is'));
screen('search-nothing', (app) => search(app, 'quantum chromodynamics'));

screen('search-waiting', async (app) => {
  await app.page.route(SEARCH, () => {});
  await search(app, 'bio');
});

screen('search-failed', async (app) => {
  await refuse(app.page, SEARCH);
  await search(app, 'bio');
});
