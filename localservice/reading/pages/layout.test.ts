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

test('an outline keeps its levels and the tasks of a sheet their letters, and no line that goes on opens a point', async () => {
  const at = (x: number, ...texts: string[]) => texts.map((text) => ({ text, x }));
  const lines = [
    ...at(60, '1. Alcohol'),
    ...at(80, 'a. Metal hydride'),
    ...at(100, 'i. A gas forms'),
    ...at(80, 'b. Strong acid'),
    ...at(100, 'i. Water splits off', 'ii. A double bond forms'),
    ...at(60, '2. Ether, of which there are two kinds, as was told in chapter', '4. It burns'),
    ...at(60, 'Tasks:'),
    ...at(80, 'a) Name an ether', 'b) Draw it'),
  ];
  assert.deepEqual(await read(lines.map((line, index) => ({ ...line, y: 60 + index * 12 }))), [
    ...['1. Alcohol', '  - Metal hydride', '    - A gas forms', '  - Strong acid'],
    ...['    - Water splits off', '    - A double bond forms'],
    '2. Ether, of which there are two kinds, as was told in chapter 4. It burns',
    ...['Tasks:', 'a) Name an ether', 'b) Draw it'],
  ]);
});

test('notes are read from the top down, in whatever order their program draws them', async () => {
  const point = (text: string, x: number, y: number) => ({ text: `\x95 ${text}`, x, y });
  const blocks = await read([
    point('Sand settles first', 80, 112),
    point('Deltas grow into the sea', 60, 100),
    point('Floods build them', 80, 136),
    point('Levees lie beside rivers', 60, 124),
  ]);
  assert.deepEqual(blocks, [
    ...['- Deltas grow into the sea', '  - Sand settles first'],
    ...['- Levees lie beside rivers', '  - Floods build them'],
  ]);
});

test('the numbers and letters around a drawing stay together, and a list of short words is none of them', async () => {
  const told = 'The deeper the sea gets, the colder is its water.';
  const labels = ['900', '600', '300', 'A', 'B', '(c)'].map((text, index) => ({ text, x: 95 + index * 9 }));
  const texts = [{ text: told }, ...labels, { text: 'Sea' }, { text: 'Ice' }, { text: 'Sky' }, { text: told }];
  assert.deepEqual(await read(texts.map((line, index) => ({ ...line, y: 60 + index * 25 }))), [
    ...[told, '900 600 300 A B (c)', 'Sea', 'Ice', 'Sky', told],
  ]);
});

test('the number of a task is not taken for that of its page', async () => {
  const tasks = ['Describe a delta', 'Draw a bend', 'Explain a fjord', 'Name three lakes', 'Sketch a spit'];
  const pages = tasks.slice(1).map((task, index) => [
    { text: `${index + 1}.`, y: 60 },
    { text: 'Read the whole page before you begin, and answer in a sentence or two.'.slice(index), y: 110 + index },
    { text: `${index + 2}) ${task}`, y: 300 },
  ]);
  const text = (await read(...pages)).join(' ');
  for (const sign of ['1.', '2.', '3.', '4.', '2) ', '3) ', '4) ', '5) ']) assert.ok(text.includes(sign), sign);
});
