// A production build with an analytics key. It is made right after the usual build, so its settings meet a warm cache.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { builtApp } from '../../localservice/front/web/builtApp.ts';
import { startServer } from '../../localservice/server.ts';
import { exportWebApp } from '../../tools/lib/webBuild.ts';
import { elsewhere } from '../support/library.ts';
import { chunk } from '../support/network.ts';
import { test as base, expect } from '../support/test.ts';

const SETTINGS = {
  KESTOVA_APP_VARIANT: 'production',
  KESTOVA_ANALYTICS_KEY: 'key-of-the-release',
  KESTOVA_ANALYTICS_HOST: 'https://analytics.test',
  KESTOVA_PUSH_PROJECT_ID: '',
};

type SentEvent = { event: string; properties: Record<string, unknown> };

const test = base.extend<object, { releaseOrigin: string }>({
  releaseOrigin: [
    async ({}, use) => {
      const folder = mkdtempSync(join(tmpdir(), 'kestova-'));
      await exportWebApp(join(folder, 'web'), { settings: SETTINGS });
      const webApp = builtApp(join(folder, 'web'));
      const server = await startServer({ port: 0, dataFolder: join(folder, 'data'), testMode: true, webApp });
      await use(server.origin);
      await server.close();
      rmSync(folder, { recursive: true, force: true });
    },
    { scope: 'worker', timeout: 600_000 },
  ],
  baseURL: ({ releaseOrigin }, use) => use(releaseOrigin),
});

// One worker, and so one build, for both.
test.describe.configure({ mode: 'default' });

/** Stands in for the analytics service, and answers the list of what reaches it. */
async function receiveEvents(page: Page) {
  const events: SentEvent[] = [];
  await page.route(`${SETTINGS.KESTOVA_ANALYTICS_HOST}/**`, (route) => {
    const request = route.request();
    const body = request.postDataBuffer();
    if (body && request.url().includes('/batch')) {
      const text = (request.headers()['content-encoding'] === 'gzip' ? gunzipSync(body) : body).toString();
      events.push(...(JSON.parse(text) as { batch: SentEvent[] }).batch);
    }
    return route.fulfill({ json: {}, headers: { 'Access-Control-Allow-Origin': '*' } });
  });
  return events;
}

function labelsOfTaps(events: SentEvent[]) {
  const taps = events.filter(({ event }) => event === '$autocapture');
  return taps.map(({ properties }) => (properties.$elements as { tag_name: string }[])[0]?.tag_name);
}

test('analytics waits for the first screen, hears every tap once, and never learns the launch link', async ({
  app,
  page,
}) => {
  await app.signIn();
  const events = await receiveEvents(page);
  const splashesAtSdkRequest = page.waitForRequest(chunk('analyticsSdk')).then(() => page.locator('#splash').count());

  await app.open('/somewhere?token=live-token');
  expect(await splashesAtSdkRequest).toBe(0);

  await app.control('library.home.search_button').tap();
  await app.expectScreen('Search');
  await app.back();
  await app.tap('library.home.settings_button');
  await app.expectScreen('Settings');
  await app.control('navigation.header.back_button').press('Enter');

  await expect
    .poll(() => labelsOfTaps(events), { timeout: 45_000 })
    .toEqual(['library.home.search_button', 'library.home.settings_button', 'navigation.header.back_button']);
  expect(events.find(({ event }) => event === 'Application Opened')?.properties.app_variant).toBe('production');
  expect(JSON.stringify(events)).not.toContain('live-token');
});

test("the profile's theme and the required update arrive although the contract's code is lost at first", async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  await elsewhere(app, user).users.update({ theme: 'dark' });
  await app.testSwitch('version-limits', { min_android: '9.0.0', latest_android: '9.0.0' });
  await receiveEvents(page);
  // The entry's own request, and the one that the first calls share.
  await page.route(chunk('library'), (route) => route.abort(), { times: 2 });

  await app.open();

  await expect(page.getByRole('alertdialog')).toContainText('Update Required');
  await expect(page.locator('html')).toHaveCSS('background-color', 'rgb(17, 17, 17)');
});
