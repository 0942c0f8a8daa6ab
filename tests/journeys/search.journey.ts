import { expectStudySet, openSamples, refuse } from '../support/cards.ts';
import { expect, test } from '../support/test.ts';

test('search lists recent sets, finds sets by name, recovers from a failure and opens a method', async ({
  app,
  page,
}) => {
  const { sets } = await openSamples(app);
  await app.tap('library.home.search_button');
  await app.expectScreen('Search');
  const field = page.getByRole('searchbox');
  const rows = page.getByTestId('search-result');
  await expect(field).toBeFocused();
  await expect(page.getByRole('heading', { name: 'Recents' })).toBeVisible();
  await expect(rows).toHaveCount(10);

  // A long name leaves no room for seven buttons; the badge counts the rest.
  const crowded = rows.filter({ hasText: sets.allMethods.name });
  const methods = crowded.locator('[data-ph-label="search.result_row.study_method_button"]');
  await expect.poll(() => methods.count()).toBeLessThan(7);
  await expect(crowded.getByText(/more$/).first()).toHaveText(`+${7 - (await methods.count())} more`);

  await page.keyboard.type('quantum');
  await expect(page.getByText('No results found for "quantum"')).toBeVisible();

  const accept = await refuse(page, '**/studysets/search*');
  await field.fill(' SPANISH ');
  await app.control('study_set.network_error.retry_button').waitFor();
  await accept();
  await app.tap('study_set.network_error.retry_button');
  await expect(rows).toHaveCount(1);

  await app.tap('search.result_row.study_method_button', { method: 'quiz' });
  await expectStudySet(app, sets.mastered.id, 'quiz');
  await app.tap('navigation.header.back_button');
  await expect(field).toBeFocused();
  await expect(field).toHaveValue(' SPANISH ');

  await app.tap('search.search_bar.clear_button');
  await expect(field).toBeFocused();
  await app.tap('search.result_row.open_button', { study_set_id: sets.notesOnly.id, recent: true });
  await expectStudySet(app, sets.notesOnly.id);
});
