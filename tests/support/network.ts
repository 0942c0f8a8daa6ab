import type { Page } from '@playwright/test';

/** Holds back the requests that match until the answered function is called. */
export async function holdBack(page: Page, url: string | RegExp) {
  const asked = Promise.withResolvers<void>();
  const released = Promise.withResolvers<void>();
  await page.route(url, async (route) => {
    asked.resolve();
    await released.promise;
    await route.continue();
  });
  return { asked: asked.promise, release: released.resolve };
}

/** The script that the bundler names after that file. */
export const chunk = (name: string) => new RegExp(`/${name}-\\w+\\.js$`);

/** Loses the requests that match until the answered function is called. */
export async function lose(page: Page, url: string | RegExp) {
  await page.route(url, (route) => route.abort());
  return () => page.unroute(url);
}

/** Lets the requests that match reach the service and loses its answers, until the answered function is called. */
export async function loseAnswers(page: Page, url: string | RegExp) {
  await page.route(url, async (route) => {
    await route.fetch();
    await route.abort();
  });
  return () => page.unroute(url);
}
