import type { AppLocale } from '../../src/contract/locales.ts';
import type { App } from '../support/app.ts';
import { card } from '../support/home.ts';
import { openTab } from '../support/hub.ts';
import { addSamples, elsewhere } from '../support/library.ts';
import { screen } from '../support/screen.ts';
import { openSettings } from '../support/settings.ts';

async function openLibraryIn(app: App, language: AppLocale) {
  const user = await app.signIn();
  const { sets } = await addSamples(app, user);
  await elsewhere(app, user).users.update({ language });
  await app.store({ 'kestova.locale': language });
  await app.open();
  await card(app, sets.allMethods.id).waitFor();
  return sets.allMethods.id;
}

// Long words, tall letters, right-to-left text, and text without spaces.
for (const language of ['de', 'ta', 'ar', 'ja'] as const) {
  screen(`language-${language}-library`, (app) => openLibraryIn(app, language));

  screen(`language-${language}-settings`, async (app) => {
    await openLibraryIn(app, language);
    await openSettings(app, 'Preferences');
  });

  screen(`language-${language}-study`, async (app) => {
    await card(app, await openLibraryIn(app, language)).click();
    await openTab(app, 'flashcards');
    await app.tap('flashcards.card.flip_hint_button');
  });

  screen(`language-${language}-sign-in`, async (app) => {
    await app.store({ 'kestova.locale': language, has_completed_onboarding: 'true' });
    await app.open();
    await app.expectScreen('SignIn');
  });
}
