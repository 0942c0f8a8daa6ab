import type { App } from '../support/app.ts';
import { formLanguage } from '../support/forms.ts';
import { screen } from '../support/screen.ts';
import { expect, test } from '../support/test.ts';

async function openIntro(app: App, locale = formLanguage ?? 'en') {
  await app.store({ 'kestova.locale': locale });
  await app.open();
  await app.page.getByTestId('study-set-deck').waitFor();
}

for (const card of ['quiz', 'notes', 'podcast']) {
  screen(`intro-${card}`, async (app) => {
    await openIntro(app);
    await app.page.waitForFunction(
      (id) => document.querySelector<HTMLElement>(`[data-testid="${id}"]`)?.style.zIndex === '40',
      `deck-card-${card}`,
    );
    await app.page.waitForTimeout(400);
  });
}

test.describe('with reduced motion', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  screen('intro', (app) => openIntro(app));

  screen('intro-languages', async (app) => {
    await openIntro(app);
    await app.tap('onboarding.intro.language_button');
    await expect(app.page.getByRole('searchbox')).toBeVisible();
  });

  for (const locale of ['de', 'ja', 'ta', 'ar']) {
    screen(`intro-low-${locale}`, async (app) => {
      const isPhone = app.page.viewportSize()!.width < 600;
      await app.page.setViewportSize(isPhone ? { width: 360, height: 640 } : { width: 1440, height: 720 });
      await openIntro(app, locale);
    });
  }
});
