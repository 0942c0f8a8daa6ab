import assert from 'node:assert/strict';
import { test } from 'node:test';
import { pdfFile, type PdfLine } from '../../testing/testFiles.ts';
import { readPdf } from './pdf.ts';

const read = async (...pages: PdfLine[][]) => (await readPdf(pdfFile(pages))).blocks;

const body = (...texts: string[]) => texts.map((text, index) => ({ text, y: 110 + index * 30 }));

test('points within points stay below the one that they belong to, also in the next column', async () => {
  const point = (text: string, x: number, y: number) => ({ text: `\x95 ${text}`, x, y });
  const blocks = await read([
    point('Soil has layers', 60, 100),
    point('Humus', 80, 120),
    point('Leaves', 100, 140),
    point('Clay', 80, 160),
    point('It holds water', 60, 180),
    point('Sand does not', 320, 100),
    point('Its grains are coarse', 340, 120),
  ]);
  assert.deepEqual(blocks, [
    '- Soil has layers',
    '  - Humus',
    '    - Leaves',
    '  - Clay',
    '- It holds water',
    '- Sand does not',
    '  - Its grains are coarse',
  ]);
});

test('what stands at the same height on many pages goes, however large it is and however many lines it has', async () => {
  const foot = ['Prof. Ada Stone', 'Institute of Geology', 'Mail: Hill Road 2'];
  const page = (...texts: string[]) => [
    { text: 'Geology', y: 80, size: 20 },
    ...body(...texts),
    ...foot.map((text, index) => ({ text, y: 760 + index * 13, size: 8 })),
  ];
  const told = ['north in spring', 'east in winter', 'west in summer'].map(
    (way) => `Sand drifts along the coast with the wind and the waves, and goes ${way}.`,
  );
  const pages = [page(told[0]!), page('Solution', told[1]!), page('Solution', told[2]!)];
  assert.deepEqual(await read(...pages), ['# Geology', told[0], 'Solution', told[1], 'Solution', told[2]]);
});

test('a slide that grows from page to page is read once, and whole', async () => {
  const points = ['Sand', 'Silt', 'Clay', 'Mud'].map(
    (what) => `${what} settles where the river slows down enough for it.`,
  );
  const slide = (title: string, ...texts: string[]) => [{ text: title, y: 60, size: 20 }, ...body(...texts)];
  const pages = [1, 2, 3, 4, 4, 4].map((count) => slide('Sediments', ...points.slice(0, count)));
  const [lake, sea] = ['A lake', 'The sea'].map((what) => `${what} holds all of them, from the coarse to the fine.`);
  assert.deepEqual(await read(...pages, slide('Lakes', lake!), slide('Seas', sea!)), [
    ...['# Sediments', ...points],
    ...['# Lakes', lake, '# Seas', sea],
  ]);
});
