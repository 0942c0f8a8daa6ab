import assert from 'node:assert/strict';
import { test } from 'node:test';
import { pdfFile } from '../../../../testing/testFiles.ts';
import { readPdf } from '../pdf.ts';

type Printed = Parameters<typeof pdfFile>[0];

const read = async (...pages: Printed) => (await readPdf(pdfFile(pages))).blocks;

const body = (...texts: string[]) => texts.map((text, index) => ({ text, y: 110 + index * 30 }));

const point = (text: string, x: number, y: number) => ({ text: `\x95 ${text}`, x, y });

test('points within points stay below the one that they belong to, also in the next column', async () => {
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

test('bold points head those behind them, unless they only stand out among their likes', async () => {
  const list = (texts: string[]) => read(texts.map((text, index) => ({ text: `\x95 ${text}`, y: 100 + index * 20 })));
  const minerals = [
    'We need minerals in small amounts.',
    '**Calcium**',
    'Source: milk and cheese',
    'Lack of it: brittle bones',
    '**Iron**',
    'Source: meat and spinach',
  ];
  const plain = minerals.map((text) => text.replaceAll('**', ''));
  assert.deepEqual(
    await list(minerals),
    plain.map((text, index) => `${[2, 3, 5].includes(index) ? '  ' : ''}- ${text}`),
  );
  const indented = [point('**Boron**', 60, 100), point('Source: nuts', 80, 120), point('**Zinc**', 60, 140)];
  assert.deepEqual(await read([...indented, point('Source: beans and many other seeds', 80, 160)]), [
    '- Boron',
    '  - Source: nuts',
    '- Zinc',
    '  - Source: beans and many other seeds',
  ]);
  const planets = ['Mercury', '**Venus**', 'Earth', '**Mars**', 'Jupiter'];
  assert.deepEqual(
    await list(planets),
    planets.map((text) => `- ${text.replaceAll('**', '')}`),
  );
});

test('the bullets that a browser draws make points, and the dots of a drawing do not', async () => {
  const dot = (x: number, y: number) => ({ commands: `${x} ${842 - y} 3 3 re f` });
  const blocks = await read([
    dot(66, 98),
    { text: 'The crash of 1929', x: 78, y: 100 },
    dot(86, 118),
    { text: 'Lower wages', x: 98, y: 120 },
    { text: 'A', x: 98, y: 300 },
    dot(86, 298),
  ]);
  assert.deepEqual(blocks, ['- The crash of 1929', '  - Lower wages', 'A']);
});

test('code keeps its indents, and goes without the numbers of its lines', async () => {
  const code = (number: string, text: string, x: number, y: number) => [
    { text: number, x: 50, y, size: 5 },
    ...(text ? [{ text, x, y, isCode: true }] : []),
  ];
  const blocks = await read([
    ...body('Each number is doubled before it is printed, one after the other.'),
    ...code('1', 'for n in numbers:', 64, 130),
    ...code('2', 'n = n * 2', 88, 142),
    ...code('3', '', 64, 154),
    ...code('4', 'print(n)', 88, 166),
    { text: 'The last one is printed at the end, and nothing follows.', y: 200 },
  ]);
  assert.deepEqual(blocks, [
    'Each number is doubled before it is printed, one after the other.',
    '```\nfor n in numbers:\n    n = n * 2\n    print(n)\n```',
    'The last one is printed at the end, and nothing follows.',
  ]);
});

test('the names of chapters above each page go, and the headings themselves stay', async () => {
  const chapter = (name: string, ...texts: string[]) => [
    { text: name, y: 110, size: 16 },
    ...texts.map((text, index) => ({ text, y: 140 + index * 30 })),
  ];
  const blocks = await read(
    [...chapter('1 Electric Fields', 'Like charges repel each other.', 'Unlike charges attract each other.')],
    [{ text: '1 ELECTRIC FIELDS', y: 50 }, ...body('The force falls with the square of the distance.')],
    [{ text: '2 CIRCULAR MOTION', y: 50 }, ...chapter('2 Circular Motion', 'The force points to the centre.')],
  );
  assert.deepEqual(blocks, [
    '# 1 Electric Fields',
    'Like charges repel each other.',
    'Unlike charges attract each other.',
    'The force falls with the square of the distance.',
    '# 2 Circular Motion',
    'The force points to the centre.',
  ]);
});

test('a line below a wider one is no shorter than its own column', async () => {
  const column = (x: number, ...texts: string[]) => texts.map((text, index) => ({ text, x, y: 130 + index * 14 }));
  const summary = 'Rivers carry what they have worn away from the mountains down to the plains and the sea.';
  const blocks = await read([
    { text: summary, x: 60, y: 90 },
    ...column(
      60,
      'Far from its source the',
      'Danube drops the mud that',
      'Alpine ice has ground and',
      'Bavarian brooks have',
      'brought along.',
    ),
    ...column(
      320,
      'Gravel stays where the',
      'Inn leaves the mountains',
      'Innsbruck lies between, so',
      'Bavaria has built half of',
      'its towns on it.',
    ),
  ]);
  assert.deepEqual(blocks, [
    summary,
    'Far from its source the Danube drops the mud that Alpine ice has ground and Bavarian brooks have brought along.',
    'Gravel stays where the Inn leaves the mountains Innsbruck lies between, so Bavaria has built half of its towns on it.',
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

/** Lines between and around the cells of a table. `y` runs down. */
function drawnCells(xs: number[], ys: number[]) {
  const line = (from: number[], to: number[]) => `${from[0]} ${842 - from[1]!} m ${to[0]} ${842 - to[1]!} l S`;
  const [left, right, top, bottom] = [xs[0]!, xs.at(-1)!, ys[0]!, ys.at(-1)!];
  return {
    commands: [...xs.map((x) => line([x, top], [x, bottom])), ...ys.map((y) => line([left, y], [right, y]))].join('\n'),
  };
}

test('a table that is drawn keeps its cells, also empty ones and beside a text, and what only stands in columns is none', async () => {
  const cells = [
    ['Coast', 'Built by', 'Seen in'],
    ['Fjord', 'ice', 'Norway'],
    ['Delta', 'a river', ''],
    ['Spit', '', 'Poland'],
  ];
  const printed = cells.flatMap((row, at) =>
    row.flatMap((text, column) => (text ? [{ text, x: 60 + column * 60, y: 100 + at * 20 }] : [])),
  );
  const told = 'All of these coasts are young and will look different in a thousand years.';
  const beside = told.split(' ').map((text, index) => ({ text, x: 300, y: 100 + index * 12 }));
  const equations = [300, 330, 360].flatMap((y, index) => [
    { text: `${index + 2} a = F`, x: 150, y },
    { text: `(${index + 7})`, x: 400, y },
  ]);
  const grid = drawnCells([55, 115, 175, 235], [86, 106, 126, 146, 166]);
  const table = cells.map((row) => `| ${row.join(' | ')} |`);
  assert.deepEqual(await read([grid, ...printed, ...beside, ...equations]), [
    [table[0], '| --- | --- | --- |', ...table.slice(1)].join('\n'),
    told,
    ...['2 a = F (7)', '3 a = F (8)', '4 a = F (9)'],
  ]);
});

test('a table with whole lists in its cells becomes sections, and a formula begins below the one beside its name', async () => {
  const points = (what: string) =>
    ['where it comes from', 'how people use it', 'what it costs them', 'who sells it', 'how long it keeps'].map(
      (text, at) => `${'abcde'[at]}) ${what}: ${text}, told with the example of a town on the coast`,
    );
  const row = (title: string, what: string, top: number) => [
    { text: title, y: top },
    ...points(what).map((text, at) => ({ text, x: 180, y: top + at * 14 })),
  ];
  const blocks = await read([
    drawnCells([55, 170, 560], [86, 106, 186, 266]),
    { text: '**Part', y: 100 },
    { text: '**What to learn', x: 180, y: 100 },
    ...row('Salt', 'salt', 120),
    ...row('Fish', 'fish', 200),
    { text: 'density', y: 300 },
    { text: 'd = m / V', x: 180, y: 300 },
    { text: 'm = dV', x: 180, y: 314 },
    { text: 'speed', y: 328 },
    { text: 'v = s / t', x: 180, y: 328 },
  ]);
  assert.deepEqual(blocks, [
    ...['#### Salt', 'What to learn:', ...points('salt')],
    ...['#### Fish', ...points('fish')],
    ...['density d = m / V', 'm = dV', 'speed v = s / t'],
  ]);
});

test('a matrix keeps its rows and columns', async () => {
  const bracket = (signs: string, x: number) =>
    Array.from(signs, (text, index) => ({ text, x, y: 100 + index * 10, font: 'Symbol' as const }));
  const cells = ['4', '-1', '0', '2x', '3', '5'].map((text, index) => ({
    text,
    x: 70 + (index % 3) * 22,
    y: 102 + Math.floor(index / 3) * 16,
  }));
  const told = { text: 'Find all of its eigenvalues, and say which of them are real.', y: 160 };
  assert.deepEqual(await read([...bracket('\xe6\xe7\xe8', 62), ...cells, ...bracket('\xf6\xf7\xf8', 128), told]), [
    '$\\begin{pmatrix} 4 & -1 & 0 \\\\ 2x & 3 & 5 \\end{pmatrix}$',
    told.text,
  ]);
});

test('a line across the page parts its title from its text, and makes no fraction of them', async () => {
  const told = 'Answer the first two of them in a sentence, and draw the coasts that the last one names.';
  const line = { commands: '60 739 m 455 739 l S' };
  const blocks = await read([{ text: 'Exercises', x: 237, y: 100 }, line, { text: told, y: 113 }]);
  assert.deepEqual(blocks, ['Exercises', told]);
});

test('a PDF with the same page for each group keeps its text', async () => {
  const page = Array.from({ length: 12 }, (_, at) => ({
    text: `Task ${'abcdefghijkl'[at]} asks for a river`,
    y: 100 + at * 14,
  }));
  assert.match((await read(page, page)).join(' '), /Task a .*Task l /s);
});

test('a sentence goes on in the next column, also with a name, and a formula keeps its minus', async () => {
  const lines = (x: number, ...texts: string[]) => texts.map((text, index) => ({ text, x, y: 100 + index * 12 }));
  const blocks = await read([
    ...lines(60, 'Tea and silk were carried over land', 'for many months, and by traders from'),
    ...lines(320, 'India and from Persia.'),
    { text: '\x96', x: 320, y: 160 },
    { text: 'D', x: 327, y: 160, font: 'Symbol' },
    { text: 'U = k(T \x96 t)', x: 334, y: 160 },
  ]);
  assert.deepEqual(blocks, [
    'Tea and silk were carried over land for many months, and by traders from India and from Persia.',
    '– ΔU = k(T – t)',
  ]);
});

test('a drawn table whose first row is like the others has no titles', async () => {
  const rows = [
    ['UCS', 'Unconditioned stimulus', 'Inborn cause'],
    ['UCR', 'Unconditioned response', 'Inborn effect'],
    ['CS', 'Conditioned stimulus', 'Learnt cause'],
  ];
  const edges = [55, 120, 300, 420];
  const boxes = rows.flatMap((_, row) =>
    edges.slice(1).map((right, column) => ({
      commands: `${edges[column]} ${842 - 112 - row * 20} ${right - edges[column]!} 20 re S`,
    })),
  );
  const cells = rows.flatMap((texts, row) =>
    texts.map((text, column) => ({ text, x: edges[column]! + 4, y: 106 + row * 20, size: 10 })),
  );
  const [table] = await read([...boxes, ...cells]);
  assert.match(table ?? '', /^\|  \|  \|  \|\n.*\n\| UCS \|/);
});

test('a title above the second column opens the text', async () => {
  const column = (x: number, from: number, words: string) =>
    Array.from({ length: 8 }, (_, at) => ({ text: `${words} ${'abcdefgh'[at]} of it`, x, y: from + at * 12 }));
  const blocks = await read([
    ...column(60, 160, 'The sea has covered the part'),
    { text: 'Oceans and continents', x: 330, y: 80, size: 18 },
    ...column(320, 160, 'The land has risen in the part'),
  ]);
  assert.equal(blocks[0], '# Oceans and continents');
});

test('the heads of several slides on a page go, and the number beside a last line is no part of it', async () => {
  const facts = ['Sand', 'Silt', 'Clay', 'Mud'].map((what) =>
    ['Rhine', 'Nile', 'Amazon'].map((at) => `${what} settles where the ${at} slows down.`),
  );
  const pages = facts.map((told, page) =>
    told.flatMap((text, at) => [
      ...['Rivers', 'of the', 'world', 'Notes'].map((head, row) => ({
        text: head,
        x: 40,
        y: 60 + at * 240 + row * 12,
      })),
      { text, x: 200, y: 150 + at * 240, size: 16 },
      { text: String(page * 3 + at + 7), x: 560, y: 154 + at * 240, size: 8 },
    ]),
  );
  const blocks = await read(...pages);
  assert.deepEqual(
    blocks.filter((text) => /of the|world/.test(text)),
    [],
  );
  assert.deepEqual(
    blocks.filter((text) => /\p{L}/u.test(text)),
    facts.flat(),
  );
});
