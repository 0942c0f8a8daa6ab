import assert from 'node:assert/strict';
import { statSync } from 'node:fs';
import { test } from 'node:test';
import sharp, { type Sharp } from 'sharp';
import { BRAND_FILES } from './brand/files.ts';
import { LAB_FILES } from './lab/thumbnails.ts';
import { MASCOT_FILES, poseAt } from './mascot/files.ts';
import { POSES, type Pose } from './mascot/poses.ts';
import { assetPath } from './mascot/sheets.ts';
import { SPEAKER_FILES } from './mascot/speakers.ts';
import { STUDENT_FILES } from './mascot/students.ts';

const FILES = [...MASCOT_FILES, ...SPEAKER_FILES, ...STUDENT_FILES, ...BRAND_FILES];
const poses = Object.entries<Pose>(POSES);
const loops = poses.flatMap(([name, pose]) =>
  pose.loopSeconds
    ? [{ name, pose, seconds: pose.loopSeconds, file: assetPath({ path: `zub/poses/zub-${name}-loop.webp` }) }]
    : [],
);

/** The number of pixels that differ by more than compression explains. */
async function difference(...images: [Sharp, Sharp]) {
  const pixels = (image: Sharp) => image.flatten({ background: '#808080' }).greyscale().raw().toBuffer();
  const [first, second] = await Promise.all([pixels(images[0]), pixels(images[1])]);
  return first.filter((value, index) => Math.abs(value - (second[index] ?? 0)) > 48).length;
}

test('every image is there, in its size', async () => {
  for (const file of [...FILES, ...LAB_FILES]) {
    const { width, height } = await sharp(assetPath(file)).metadata();
    assert.deepEqual([width, height], [file.width, file.height], file.path);
  }
});

test('a loop stays under 250 kB, and all images under 3 MB', () => {
  for (const { name, file } of loops) assert.ok(statSync(file).size < 250_000, name);
  const total = FILES.reduce((sum, file) => sum + statSync(assetPath(file)).size, 0);
  assert.ok(total < 3_000_000, `${total} bytes`);
});

test('a loop moves, repeats for ever, and ends on the drawing that it began with', async () => {
  for (const { name, pose, seconds, file } of loops) {
    const { pages = 1, loop, delay = [] } = await sharp(file).metadata();
    assert.equal(loop, 0, name);
    assert.equal(
      delay.reduce((sum, each) => sum + each),
      seconds * 1000,
      name,
    );
    assert.ok(pages > 24, `${name} hardly moves`);
    for (const page of [0, pages - 1]) {
      const differing = await difference(sharp(file, { page }), poseAt(pose, 0));
      assert.ok(differing < 40, `${name}, frame ${page}: ${differing} pixels differ`);
    }
  }
});

test('the stills are what the rig draws now, and none is cut off at its edge', async () => {
  for (const [name, pose] of poses) {
    const still = () => sharp(assetPath({ path: `zub/poses/zub-${name}.webp` }));
    assert.ok((await difference(still(), poseAt(pose, 0))) < 40, `${name} is stale: run "npm run art"`);

    const { data, info } = await still().extractChannel('alpha').raw().toBuffer({ resolveWithObject: true });
    const isEdge = (at: number) => at === 0 || at === info.width - 1;
    const isCut = data.some(
      (alpha, index) => alpha > 0 && (isEdge(index % info.width) || isEdge(Math.floor(index / info.width))),
    );
    assert.ok(!isCut, `${name} touches the edge`);
  }
});
