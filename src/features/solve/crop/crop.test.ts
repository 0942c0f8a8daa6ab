/*
 * Runs the crop geometry on plain numbers, from text blocks to a proposed box and on through
 * drags, turns and window changes. Most cases share one image and one viewfinder, so an expected
 * box follows by hand: pane x is pixels / 4, and pane y is 100 + pixels / 4. Regions are kept in
 * image pixels and boxes in pane points, and the later tests convert between the two.
 */
import { clusterBlocks, proposeCropBox } from '@/features/solve/crop/autoCrop';
import { cropBox, dragCorner, rotated, type Crop } from '@/features/solve/crop/cropState';
import { insetRect, screenRectToImageRect } from '@/features/solve/crop/geometry';
import { pixelsWithin } from '@/platform/media/imageSize';

const rect = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });

/** The image fills the viewfinder at a quarter of its size. */
const VIEWFINDER = rect(0, 100, 300, 400);
const IMAGE = { uri: 'page', width: 1200, height: 1600 };
/**
 * The fitted image less 12 points on each side: 300 - 24 = 276 and 400 - 24 = 376. proposeCropBox
 * falls back to it.
 */
const INSET_BOX = rect(12, 112, 276, 376);

test.each([
  [
    'what a covering preview shows of a wide shot',
    VIEWFINDER,
    { width: 1000, height: 800 },
    'cover',
    rect(200, 0, 600, 800),
  ],
  [
    'a box in a letterboxed image',
    rect(0, 225, 150, 75),
    { width: 1200, height: 600 },
    'contain',
    rect(0, 0, 600, 300),
  ],
  ['a box beside the image', rect(-90, 100, 50, 50), IMAGE, 'contain', rect(0, 0, 1, 200)],
] as const)('%s, in pixels', (_, box, image, mode, pixels) => {
  // In the cover case the scale is 0.5 and the image starts at x = -100, so the pane's left edge
  // is pixel 200. The box beside the image has both side edges clamped to 0, and its width is then
  // raised to 1.
  expect(screenRectToImageRect(box, image, VIEWFINDER, mode)).toEqual(pixels);
});

test('a cut has whole pixels and stays inside its image; an inset box can still be grabbed', () => {
  expect(pixelsWithin(rect(1199.7, 10.4, 1, 1600), IMAGE)).toEqual(rect(1199, 10, 1, 1590));
  // 60 - 24 leaves 36, which is raised to the minimum of 50.
  expect(insetRect(rect(0, 0, 60, 200))).toEqual(rect(12, 12, 50, 176));
});

test.each([
  [149, 3],
  [150, 4],
])('with heights of 10 to 40, centres %i px apart leave %i clusters', (apart, count) => {
  // The sorted heights are 10, 20, 30, 40, and index 2 gives 30, so the reach is 5 * 30 = 150. The
  // comparison is strict: 149 links the first two blocks and 150 doesn't.
  const blocks = [rect(0, 15, 10, 10), rect(apart, 10, 10, 20), rect(0, 900, 10, 30), rect(900, 900, 10, 40)];
  expect(clusterBlocks(blocks)).toHaveLength(count);
});

test.each([
  ['no text', [], INSET_BOX],
  ['one block', [rect(400, 600, 400, 80)], rect(92, 242, 116, 36)],
  ['a block at the edge', [rect(0, 1520, 400, 80)], rect(0, 472, 108, 28)],
  ['a speck', [rect(40, 40, 100, 16)], INSET_BOX],
  [
    'a chain of lines',
    [rect(400, 400, 400, 40), rect(400, 760, 400, 40), rect(400, 580, 400, 40)],
    rect(92, 192, 116, 116),
  ],
  ['more text in a corner than in the centre', [rect(0, 0, 400, 40), rect(500, 780, 200, 40)], rect(117, 287, 66, 26)],
  ['two equal columns', [rect(800, 780, 200, 40), rect(200, 780, 200, 40)], rect(192, 287, 66, 26)],
])('the box proposed for %s', (_, blocks, box) => {
  // The speck is 4 points high and 20 with its margins, which isn't above the minimum of 20. The
  // outer lines of the chain are 360 apart with a reach of 200, and join through the middle one.
  // The corner block has twice the area, but its distance cuts its weight to about 4,080 against
  // 8,000.
  expect(proposeCropBox(blocks, IMAGE, VIEWFINDER)).toEqual(box);
});

test.each([
  ['moves its own edges only', 'left', 'top', { x: 10, y: -20 }, rect(110, 180, 90, 120)],
  ['stops short of the opposite corner', 'right', 'bottom', { x: -500, y: -500 }, rect(100, 200, 50, 50)],
  ['stops at the image', 'right', 'top', { x: 500, y: -500 }, rect(100, 100, 200, 200)],
] as const)('a dragged corner %s', (_, side, end, by, box) => {
  // In the second case the right edge would land at -300 and is held at 100 + 50. In the third,
  // clipping to the viewfinder brings 700 back to 300.
  expect(dragCorner(rect(100, 200, 100, 100), { side, end }, by, VIEWFINDER)).toEqual(box);
});

const cropOf = (region: Crop['region']): Crop => ({ image: IMAGE, source: 'camera', rotation: 0, region });

test('the box turns with the image, and is back after four turns', () => {
  const crop = cropOf(rect(0, 0, 800, 400));
  const once = rotated(crop, VIEWFINDER);
  expect(once).toMatchObject({ rotation: 90, region: rect(1200, 0, 400, 800) });
  // The exact return depends on no turn enlarging the box: at its smallest scale, 0.1875, it is
  // still 75 by 150 points.
  expect(rotated(rotated(rotated(once, VIEWFINDER), VIEWFINDER), VIEWFINDER)).toEqual(crop);
});

test('a thin box at the edge grows inwards when it is turned', () => {
  // Turned, the box is 7.5 points wide at x = 292.5. It grows to 50, and x is pulled back to 300 -
  // 50 = 250.
  const { x, width } = cropBox(rotated(cropOf(rect(0, 0, 800, 40)), VIEWFINDER), VIEWFINDER);
  expect([x, width].map(Math.round)).toEqual([250, 50]);
});

test('the box keeps to its part of the image when the window changes', () => {
  // The scale is now 200 / 1600 = 0.125, and the 150-point-wide image starts at x = 425.
  expect(cropBox(cropOf(rect(0, 0, 600, 800)), rect(0, 0, 1000, 200))).toEqual(rect(425, 0, 75, 100));
});
