import { test as base, expect } from '@playwright/test';
import { driveApp, type App } from './app.ts';

export { expect };

/** A test with the `app` fixture. It fails on an error that the page leaves uncaught. */
export const test = base.extend<{ app: App }>({
  baseURL: ({}, use) => use(process.env.KESTOVA_TEST_ORIGIN),

  // A sheet that has closed slides out as a lifeless copy, whose texts are no longer the app's.
  page: ({ page }, use) => {
    const living = page.locator('body > :not([inert][aria-hidden="true"])');
    return use(Object.assign(page, { getByText: living.getByText.bind(living) }));
  },

  app: async ({ page, baseURL }, use, testInfo) => {
    const uncaught: string[] = [];
    page.on('pageerror', (error) => uncaught.push(error.stack ?? error.message));
    const app = driveApp(page, baseURL ?? '', { audits: testInfo.project.name === 'journeys' });

    await use(app);

    expect(uncaught, 'uncaught errors').toEqual([]);
    if (testInfo.status === 'passed' && !page.isClosed()) await app.auditIfNew();
  },
});
