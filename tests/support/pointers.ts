import type { Page } from '@playwright/test';

export type Point = { x: number; y: number };

/** A mouse or a finger, for gestures that must work with both. */
export type Pointer = {
  down: (at: Point) => Promise<void>;
  glideTo: (target: Point) => Promise<void>;
  up: () => Promise<void>;
};

const STEPS = 8;

export function mouseOf({ mouse }: Page): Pointer {
  return {
    async down({ x, y }) {
      await mouse.move(x, y);
      await mouse.down();
    },
    glideTo: ({ x, y }) => mouse.move(x, y, { steps: STEPS }),
    up: () => mouse.up(),
  };
}

export async function fingerOf(page: Page): Promise<Pointer> {
  const browser = await page.context().newCDPSession(page);
  let place: Point = { x: 0, y: 0 };

  async function touch(type: 'touchStart' | 'touchMove', at: Point) {
    place = at;
    await browser.send('Input.dispatchTouchEvent', { type, touchPoints: [at] });
  }

  return {
    down: (at) => touch('touchStart', at),
    async glideTo({ x, y }) {
      for (let left = STEPS; left > 0; left -= 1) {
        await touch('touchMove', { x: place.x + (x - place.x) / left, y: place.y + (y - place.y) / left });
      }
    },
    async up() {
      await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    },
  };
}
