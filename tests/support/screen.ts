import { join } from 'node:path';
import { LOCAL } from '../../tools/lib/folders.ts';
import type { App } from './app.ts';
import { test } from './test.ts';

/** Long enough for the slowest entrance to come to rest. */
const SETTLE_MS = 900;

type Reach = (app: App, picture: (name: string) => Promise<void>) => Promise<unknown>;

/** Registers a picture for `npm run screens`: `reach` leads the app to what it should show, and may take more on the way. */
export function screen(name: string, reach: Reach) {
  test(name, async ({ app, page }, { project }) => {
    async function picture(pictureName: string) {
      await page.waitForTimeout(SETTLE_MS);
      const [, device, scheme] = project.name.split(' ');
      await page.screenshot({ path: join(LOCAL, 'screens', `${pictureName}.${device}.${scheme}.png`) });
    }

    await reach(app, picture);
    await picture(name);
  });
}
