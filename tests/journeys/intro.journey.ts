import type { Page } from '@playwright/test';
import { chunk, holdBack, lose } from '../support/network.ts';
import { CONTINUE, walkQuestionnaire } from '../support/onboarding.ts';
import { fingerOf, mouseOf } from '../support/pointers.ts';
import { expect, test } from '../support/test.ts';

const LANGUAGE = 'onboarding.intro.language_button';
const START = 'onboarding.intro.get_started_button';
const SIGN_IN = 'onboarding.intro.sign_in_button';

const deck = (page: Page) => page.getByTestId('study-set-deck');

/** Whether anything in the deck changes within ten frames. */
const deckMoves = (page: Page) =>
  deck(page).evaluate(async (element) => {
    const before = element.innerHTML;
    for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame);
    return element.innerHTML !== before;
  });

test('the deck plays, waits under the list of languages, and speaks the chosen one', async ({ app, page }) => {
  const selector = await holdBack(page, chunk('LanguageSelector'));
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.getByTestId('deck-card-quiz')).toHaveCSS('z-index', '40');

  // A tap that comes before the list's code isn't lost.
  await app.tap(LANGUAGE);
  selector.release();
  await page.getByRole('searchbox').fill('german');
  await expect.poll(() => deckMoves(page)).toBe(false);
  await app.tap('settings.preferences.language_select.option', { option: 'de' });

  await expect(app.control(LANGUAGE)).toHaveAccessibleName('Deutsch');
  await expect(page.getByRole('heading', { name: 'Willkommen bei Kestova' })).toBeVisible();
  await expect(deck(page)).toContainText('Lernkarten');
  await expect.poll(() => deckMoves(page)).toBe(true);

  await app.tap(SIGN_IN);
  await app.control('auth.sign_in.email_button').waitFor();
  await expect(page.getByTestId('screen.Onboarding')).toHaveCount(0);
});

test.describe('on a small phone with reduced motion', () => {
  test.use({ viewport: { width: 360, height: 640 }, contextOptions: { reducedMotion: 'reduce' }, locale: 'de' });

  test('everything fits, and a deck that comes late stands still and moves nothing', async ({ app, page }) => {
    const findDeck = await lose(page, chunk('StudySetDeck'));
    const places = () => Promise.all([page.getByRole('heading'), app.control(START)].map((part) => part.boundingBox()));
    await app.open();
    await expect(page.getByRole('heading')).toHaveText('Willkommen bei Kestova');
    await expect(app.control(SIGN_IN)).toBeInViewport({ ratio: 1 });
    const withoutDeck = await places();

    await findDeck();
    const face = (hint: string) => deck(page).getByText(hint, { exact: true }).locator('..');
    await expect(face('Antwort')).toHaveCSS('opacity', '1', { timeout: 45_000 });
    await expect(face('Frage')).toHaveCSS('opacity', '0');
    // The deck is scaled, and a fraction may be lost in rounding.
    await expect(deck(page).getByText('Vorlesung 4.pdf')).toBeInViewport({ ratio: 0.99 });
    await expect.poll(() => deckMoves(page)).toBe(false);
    expect(await places()).toEqual(withoutDeck);
  });
});

test('the last step shows the plan, and its reviews turn by mouse, finger and keyboard', async ({ app, page }) => {
  test.slow();
  await app.open();
  await walkQuestionnaire(app, { until: 'profile-ready' });
  await expect(page.getByText('Secondary school · Grade 11')).toBeVisible();
  await expect(page.getByText('45 min a day')).toBeVisible();

  const reviews = page.getByRole('slider');
  /** The review that is announced is the one that lies in the middle of the window. */
  async function expectCentred(place: number) {
    await expect(reviews).toHaveAttribute('aria-valuenow', String(place));
    const card = page.getByTestId('review-card').nth(place - 1);
    await expect.poll(async () => (await card.boundingBox())?.x).toBeCloseTo((390 - 264) / 2, 0);
  }
  await expectCentred(2);

  const y = (await reviews.boundingBox())!.y + 60;
  for (const [pointer, from, to, place] of [
    [mouseOf(page), 310, 70, 3],
    [await fingerOf(page), 70, 310, 2],
  ] as const) {
    await pointer.down({ x: from, y });
    await pointer.glideTo({ x: to, y });
    // Let go at a standstill, as a hand on a mouse does.
    await pointer.glideTo({ x: to, y });
    await pointer.up();
    await expectCentred(place);
  }

  await reviews.press('ArrowLeft');
  await reviews.press('ArrowLeft');
  await expectCentred(5);
  await app.audit();
  await expect(app.control(CONTINUE)).toBeInViewport();
});
