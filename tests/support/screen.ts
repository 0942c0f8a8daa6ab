import { join } from 'node:path';
import { LOCAL } from '../../tools/lib/folders.ts';
import type { App } from './app.ts';
import { formLanguage, formTextScale } from './forms.ts';
import { test } from './test.ts';

/** Long enough for the slowest entrance to come to rest. */
const SETTLE_MS = 900;

type TextLimits = { allowFontScaling?: boolean; maxFontSizeMultiplier?: number };
type Fiber = { type: unknown; return: Fiber | null; memoizedProps: TextLimits | null };

/** Runs in the page, and does what a phone's font-size setting does. A text's own limit is known only to React. */
function enlargeTexts(scale: number) {
  function limitOf(fiber?: Fiber | null): number {
    if (!fiber || typeof fiber.type === 'string') return scale;
    if (fiber.memoizedProps?.allowFontScaling === false) return 1;
    return fiber.memoizedProps?.maxFontSizeMultiplier ?? limitOf(fiber.return);
  }

  function enlarge() {
    for (const text of document.querySelectorAll<HTMLElement>('[dir="auto"]:not([dir="auto"] *)')) {
      const fiber = Object.entries(text).find(([key]) => key.startsWith('__reactFiber'))?.[1] as Fiber | undefined;
      text.style.zoom = String(Math.min(scale, limitOf(fiber?.return)));
    }
  }
  enlarge();
  new MutationObserver(enlarge).observe(document.body, { childList: true, subtree: true });
}

/** Pictures what the app shows now, for a walk that passes more than one screen. */
export async function picture({ page }: App, name: string) {
  if (formTextScale !== 1) await page.evaluate(enlargeTexts, formTextScale);
  await page.waitForTimeout(SETTLE_MS);
  const [, form] = test.info().project.name.split(' ');
  await page.screenshot({ path: join(LOCAL, 'screens', `${name}.${form}.png`) });
}

/** Registers a picture for `npm run screens`: `reach` leads the app to what it should show. */
export function screen(name: string, reach: (app: App) => Promise<unknown>) {
  test(name, async ({ app }) => {
    // The app hands this language to the profile of whoever signs in.
    if (formLanguage) await app.store({ onboarding_language: formLanguage });
    await reach(app);
    await picture(app, name);
  });
}
