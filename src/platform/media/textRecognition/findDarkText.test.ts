import type { Rect } from '@/platform/media/imageSize';
import { findDarkText } from '@/platform/media/textRecognition/findDarkText';

const SIZE = { width: 300, height: 400 };

/** Ten strokes, 10 high, that make a line 93 wide. */
const line = (x: number, y: number) =>
  Array.from({ length: 10 }, (_, index) => ({ x: x + 10 * index, y, width: 3, height: 10 }));

function picture(ink: Rect[], lightAt: (x: number, y: number) => number = () => 230) {
  const data = new Uint8ClampedArray(4 * SIZE.width * SIZE.height).map((_, byte) => {
    const x = (byte >> 2) % SIZE.width;
    const y = Math.floor((byte >> 2) / SIZE.width);
    const isInk = ink.some((mark) => x >= mark.x && x < mark.x + mark.width && y >= mark.y && y < mark.y + mark.height);
    return lightAt(x, y) * (isInk ? 0.2 : 1);
  });
  return { ...SIZE, data };
}

const LINE = { x: 100, y: 200, width: 93, height: 10 };
const onDesk = (x: number, y: number) => (x > 40 && x < 260 && y > 60 ? 230 : 30 + 40 * (((x >> 2) + (y >> 3)) % 2));

test.each([
  ['a blank page', () => picture([]), []],
  ['a line', () => picture(line(100, 200)), [LINE]],
  ['a line in a shadow', () => picture(line(100, 200), (x) => 240 - 0.4 * x), [LINE]],
  ['a page on a grained desk', () => picture(line(100, 200), onDesk), [LINE]],
  [
    'a ruled line and a stain',
    () =>
      picture([
        { x: 0, y: 50, width: 300, height: 2 },
        { x: 20, y: 300, width: 9, height: 9 },
      ]),
    [],
  ],
  [
    'a paragraph and a line apart',
    () => picture([...line(20, 30), ...line(20, 45), ...line(100, 200)]),
    [{ x: 20, y: 30, width: 93, height: 25 }, LINE],
  ],
])('the text found in %s', (_, make, blocks) => {
  expect(findDarkText(make())).toEqual(blocks);
});
