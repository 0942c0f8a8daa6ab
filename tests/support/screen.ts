import { join } from 'node:path';
import { LOCAL } from '../../tools/lib/folders.ts';
import type { App } from './app.ts';
import { test } from './test.ts';

/** Long enough for the slowest entrance to come to rest. */
const SETTLE_MS = 900;

/** Pictures what the app shows now, for a walk that passes more than one screen. */
export async function picture({ page }: App, name: string) {
  await page.waitForTimeout(SETTLE_MS);
  const [, device, scheme] = test.info().project.name.split(' ');
  await page.screenshot({ path: join(LOCAL, 'screens', `${name}.${device}.${scheme}.png`) });
}

/** Registers a picture for `npm run screens`: `reach` leads the app to what it should show. */
export function screen(name: string, reach: (app: App) => Promise<unknown>) {
  test(name, async ({ app }) => {
    await reach(app);
    await picture(app, name);
  });
}
