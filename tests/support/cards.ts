import { expect, type Page } from '@playwright/test';
import type { App } from './app.ts';
import { card } from './home.ts';
import { addSamples } from './library.ts';

/** Signs a new user in and opens their library of samples. */
export async function openSamples(app: App) {
  const user = await app.signIn();
  const samples = await addSamples(app, user);
  await app.open();
  await card(app, samples.sets.allMethods.id).waitFor();
  return { user, ...samples };
}

/** A set's card with all that is on it. */
export function wholeCard(app: App, studySetId: string) {
  return app.page.getByTestId('study-set-card').filter({ has: card(app, studySetId) });
}

/** Without a tab, any will do. */
export async function expectStudySet(app: App, studySetId: string, tab = '\\w+') {
  await expect(app.page.getByTestId(new RegExp(`^study-set.${studySetId}.${tab}$`))).toBeVisible();
}

/** Refuses the requests to that address, in a way that isn't tried again, until the returned function is called. */
export async function refuse(page: Page, address: string | RegExp) {
  await page.route(address, (route) =>
    route.fulfill({ status: 400, json: { status: 'error', errorCode: 'BAD_REQUEST' } }),
  );
  return () => page.unroute(address);
}
