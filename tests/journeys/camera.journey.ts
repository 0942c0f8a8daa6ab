import sharp from 'sharp';
import type { App } from '../support/app.ts';
import { chooseFiles } from '../support/creation.ts';
import { cropPart, filmPage, isFilming, shoot } from '../support/filmedPage.ts';
import { fingerOf, mouseOf, type Point, type Pointer } from '../support/pointers.ts';
import { openSolve } from '../support/solveTab.ts';
import { expect, test } from '../support/test.ts';

filmPage('2x + 3 = 11');

const boxOf = async (app: App, name: string) => (await cropPart(app, name).boundingBox())!;

async function dragCorner(app: App, pointer: Pointer, corner: string, by: Point) {
  const { x, y, width, height } = await boxOf(app, corner);
  const from = { x: x + width / 2, y: y + height / 2 };
  await pointer.down(from);
  await pointer.glideTo({ x: from.x + by.x, y: from.y + by.y });
  await pointer.up();
}

test('a student films a printed equation, takes the proposed crop, and the answer is 4', async ({ app, page }) => {
  await openSolve(app);
  await expect(app.control('solve.camera.capture_button')).toBeEnabled();
  await app.tap('solve.header.chat_tab');
  await expect.poll(() => isFilming(app)).toBe(false);
  await app.tap('solve.header.camera_tab');
  await expect.poll(() => isFilming(app)).toBe(true);

  await shoot(app);
  expect(await isFilming(app)).toBe(false);
  const [image, box] = [await boxOf(app, 'image'), await boxOf(app, 'box')];
  expect(box.height, 'one line, without the page number').toBeLessThan(image.height / 6);
  expect(box.width).toBeGreaterThan(3 * box.height);
  await app.audit();

  await app.tap('solve.camera.confirm_crop_button');
  await expect(page.getByTestId('solve.final_answer').getByRole('img', { name: 'x = 4' })).toBeVisible({
    timeout: 90_000,
  });
  expect(await isFilming(app)).toBe(false);
});

test('what is uploaded of an imported photo is what its turned and dragged box shows', async ({ app, page }) => {
  const corner = { create: { width: 400, height: 300, channels: 3, background: 'red' } } as const;
  const buffer = await sharp({ create: { width: 800, height: 600, channels: 3, background: 'blue' } })
    .composite([{ input: corner, gravity: 'southwest' }])
    .png()
    .toBuffer();
  await openSolve(app);
  await chooseFiles(app, () => app.tap('solve.camera.gallery_button'), [
    { name: 'Page.png', mimeType: 'image/png', buffer },
  ]);

  // The turn brings the red quarter to the top left.
  await app.tap('solve.camera.rotate_button');
  await expect.poll(() => boxOf(app, 'image').then(({ width, height }) => height > width)).toBe(true);
  const image = await boxOf(app, 'image');
  await dragCorner(app, await fingerOf(page), 'bottom_right', { x: -image.width / 2, y: -image.height / 2 });
  await dragCorner(app, mouseOf(page), 'top_left', { x: -18, y: -40 });
  await expect.poll(() => boxOf(app, 'box').then(({ x, y }) => Math.hypot(x - image.x, y - image.y))).toBeLessThan(1);
  const box = await boxOf(app, 'box');

  const edge = () => boxOf(app, 'box').then(({ x }) => Math.round(x - box.x));
  await cropPart(app, 'top_left').press('ArrowRight');
  await expect.poll(edge, 'arrow keys move a corner too').toBe(8);
  await cropPart(app, 'top_left').press('ArrowLeft');
  await expect.poll(edge).toBe(0);

  await app.tap('solve.camera.add_image_button');
  const address = await page.getByRole('img', { name: 'Image 1' }).getAttribute('src');
  const bytes = await page.evaluate(
    async (url) => [...new Uint8Array(await (await fetch(url)).arrayBuffer())],
    address!,
  );
  const cut = sharp(Buffer.from(bytes));
  const { format, width } = await cut.metadata();
  const [red, , blue] = (await cut.stats()).channels;
  expect(format).toBe('jpeg');
  expect(width / 600).toBeCloseTo(box.width / image.width, 1);
  expect([red!.min > 200, blue!.max < 50]).toEqual([true, true]);

  await shoot(app);
  await app.back();
  await app.tap('solve.camera.remove_image_button');
  await expect(app.control('solve.camera.remove_image_button')).toBeHidden();
  await expect(app.control('solve.camera.capture_button')).toBeEnabled();
});
