import assert from 'node:assert/strict';
import { test } from 'node:test';
import { getResolvedPDFJS } from 'unpdf';
import { pdfFile, type PdfLine } from '../../../../testing/testFiles.ts';
import { formula } from '../../formulaText.ts';
import type { Font } from '../lines.ts';
import { readPdf } from '../pdf.ts';
import { withTrueLetters } from './fonts/falseLetters.ts';
import { withSignsOf } from './fonts/fontSigns.ts';
import { withLigatures, withWholeWords } from './fonts/ligatures.ts';
import { withNumberedSigns } from './fonts/numberedSigns.ts';
import { withVectors } from './formulas/vectors.ts';

/** A line from `x` on, as wide as a bar. */
const bar = (x: number, y: number, width: number) => ({ commands: `${x} ${842 - y} ${width} 0.4 re f` });
/** Each is drawn in three parts. */
const tallBrackets = (left: number, right: number, top: number) =>
  ['\xe6', '\xe7', '\xe8', '\xf6', '\xf7', '\xf8'].map((text, at): PdfLine => ({
    text,
    x: at < 3 ? left : right,
    y: top + (at % 3) * 8,
    font: 'Symbol',
  }));
const read = async (...lines: (PdfLine | { commands: string })[]) => (await readPdf(pdfFile([lines]))).blocks;

test('letters that a program tells falsely are read as they are drawn, and a true one stays', () => {
  const readAs = (text: string) =>
    withTrueLetters([{ text, left: 0, right: 9, y: 0, size: 9, bold: false, isTypewriter: false }])[0]?.text;
  assert.equal(readAs('ƚŚĞ ŵaŶageƌ͛s task ;eǆaĐtlǇ ϮϬͿ'), 'the manager’s task (exactly 20)');
  assert.equal(readAs('Đuro i ďábel'), 'Đuro i ďábel');
});

test('fractions are read by their bars, also within each other, and roots by their lines', async () => {
  const blocks = await read(
    { text: 'M =', y: 100 },
    { text: 'mol solute', y: 94, x: 80 },
    bar(80, 97.5, 46),
    { text: 'L solution', y: 107, x: 81 },
    // Smaller than its line.
    { text: 'It takes', y: 150 },
    { text: '2a', y: 146, x: 100, size: 7 },
    bar(100, 147.5, 8),
    { text: 'b', y: 154, x: 102, size: 7 },
    { text: 'of it.', y: 150, x: 112 },
    { text: 'v =', y: 200 },
    // The sign of a root, drawn in one go with its line.
    { commands: '80 642 m 82 644 l 85 632 l 88 662 l 112 662 l 112 661.5 l 88.5 661.5 l 85 630 l f' },
    // Some programs draw it twice.
    { commands: '80 642 m 82 644 l 85 632 l 88 662.2 l 112 662.2 l 112 661.7 l 88.5 661.7 l 85 630 l f' },
    { text: '2E', y: 194, x: 94 },
    bar(92, 197.5, 16),
    { text: 'm', y: 207, x: 96 },
    // In LaTeX's font, the sign hangs from its line.
    { text: 'a =', y: 250 },
    { text: '3', y: 245, x: 80.5, size: 5 },
    { text: 'p', y: 241.5, x: 80, font: 'CMSY10' },
    bar(85.6, 241.5, 7),
    { text: 'V', y: 250, x: 86 },
  );
  assert.deepEqual(blocks, [
    'M = $\\frac{\\text{mol solute}}{\\text{L solution}}$',
    'It takes $\\frac{2a}{b}$ of it.',
    'v = $\\sqrt{\\frac{2E}{m}}$',
    'a = $\\sqrt[3]{V}$',
  ]);
});

test('what is underlined, framed or only stands above each other is no fraction', async () => {
  const blocks = await read(
    { text: 'Newton measured how fast an apple falls', y: 60 },
    { text: 'Newton', y: 100 },
    { text: 'the unit', y: 93, x: 140 },
    { text: 'of force', y: 107, x: 140 },
    { text: 'Energy', y: 200, x: 100 },
    bar(100, 201.2, 34),
    { text: 'Power', y: 213, x: 103 },
    { text: '12', y: 300, x: 100 },
    bar(60, 304, 92),
    { text: '15', y: 314, x: 100 },
    // A result in its frame, of four thin boxes.
    { text: 'It follows that', y: 400, x: 96 },
    bar(100, 404, 60),
    bar(100, 420, 60),
    ...[100, 159.6].map((x) => ({ commands: `${x} ${842 - 420.4} 0.4 16.4 re f` })),
    { text: 'x = 12 + 3', y: 415, x: 104 },
  );
  assert.doesNotMatch(blocks.join(), /\$/);
});

test('a line above two letters tells of them, and not of what stands in the line before', async () => {
  const blocks = await read(
    { text: 'The shortest way that leads', y: 100 },
    { text: 'to', y: 100, x: 217 },
    { text: 'F is straight. Its length', y: 100, x: 228 },
    { text: 'is as long as the whole of', y: 114 },
    bar(214, 105.5, 14),
    { text: 'AB', y: 114, x: 214 },
    { text: 'and no longer.', y: 114, x: 234 },
  );
  assert.match(blocks.join(' '), /whole of \$\\overline\{AB\}\$ and/);
});

test('powers and indices that have no signs of their own become formulas, with all that touches them', async () => {
  const small = (text: string, x: number, y: number) => ({ text, x, y, size: 7 });
  const blocks = await read(
    { text: 'The energy E', y: 100 },
    small('kin', 118, 102),
    { text: ' = ½mv', y: 100, x: 128 },
    small('2', 160, 96),
    { text: 'is never lost', y: 100, x: 168 },
    // A long power has more letters than its line.
    { text: 'e', y: 130 },
    small('x ln a + 1', 65.6, 126),
    { text: '= a', y: 130, x: 104 },
    small('x', 118, 126),
    { text: 'It weighs 10', y: 160 },
    small('\x9634', 114.5, 156),
    { text: 'kg, as Planck', y: 160, x: 130 },
    small('7', 191, 156),
    { text: 'found', y: 160, x: 198 },
    { text: 'f(x', y: 190 },
    small('i', 71.2, 192),
    { text: ') and f(x', y: 190, x: 73 },
    small('i', 109, 192),
    small('2', 109, 186),
    { text: ')', y: 190, x: 113 },
    // The charge is drawn first.
    { text: 'SO', y: 220 },
    small('2\x96', 75, 216),
    small('4', 74.5, 222),
    { text: 'needs 80', y: 220, x: 90 },
  );
  assert.deepEqual(blocks, [
    'The energy $E_{\\text{kin}}$ = ½mv² is never lost',
    '$e^{x \\ln a + 1}$ = $a^{x}$',
    'It weighs 10⁻³⁴ kg, as Planck found',
    '$f(x_{i})$ and $f(x_{i}^{2})$',
    'SO₄²⁻ needs 80',
  ]);
});

test('signs keep their places, however a program draws them', async () => {
  const blocks = await read(
    // In one piece, with nothing but a smaller "2" that hangs lower.
    {
      commands:
        'BT /F0 1 Tf 10 0 0 10 60 742 Tm (Water is H) Tj 7 0 0 7 108.5 740.5 Tm (2) Tj 10 0 0 10 112.5 742 Tm (O.) Tj ET',
    },
    // Its letters first, and then what stands between them.
    { commands: 'BT /F0 10 Tf 60 712 Td 3.4 Tc (nn) Tj 0 Tc 5.6 0 Td (\\() Tj 9 0 Td (\\)) Tj ET' },
    { text: 'A ', y: 160 },
    { text: '\xae', y: 160, x: 69, font: 'Symbol' },
    { text: 'B, so ', y: 160, x: 82 },
    { text: 'D', y: 160, x: 108, font: 'Symbol' },
    { text: 'x is small', y: 160, x: 114 },
    { text: 'Without more words than these, a page counts as a picture.', y: 200 },
  );
  assert.deepEqual(blocks.slice(0, 3), ['Water is H₂O.', 'n(n)', 'A → B, so Δx is small']);
  assert.equal(withSignsOf('word', 'ݔଶ ൅ ௡ = ෍'), 'x2 + n = ∑');
  assert.equal(withSignsOf('comparisons', '6'), '≤');
});

test('sums and limits keep what stands around them, and "n above k" its brackets', async () => {
  const blocks = await read(
    { text: 'The mean is m =', y: 100 },
    { text: 'n', x: 146, y: 87, size: 7, font: 'CMMI10' },
    { text: 'X', x: 145, y: 90.6, font: 'CMEX10' },
    { text: 'i=1', x: 145, y: 112, size: 7 },
    { text: 'x', x: 160, y: 100, font: 'CMMI10' },
    { text: 'for x', y: 140 },
    { text: '6', x: 84, y: 140, font: 'CMSY10' },
    { text: '= 0, and', x: 84, y: 140 },
    { text: 'F eCl', x: 128, y: 140, font: 'CMMI10' },
    { text: 'is a salt', x: 156, y: 140 },
    { text: 'lim', y: 170 },
    { text: 'h', x: 60, y: 178, size: 7 },
    { text: '\xae', x: 64, y: 178, size: 7, font: 'Symbol' },
    { text: '0', x: 71, y: 178, size: 7 },
    { text: 'f(h) is 5', y: 170, x: 78 },
    ...tallBrackets(60, 76, 212),
    { text: 'n', x: 67, y: 213 },
    { text: 'k', x: 67, y: 228 },
    { text: 'ways', x: 86, y: 220 },
    // The power is drawn first.
    { text: '2', x: 81.5, y: 260, size: 7 },
    ...tallBrackets(60, 77, 262),
    { text: 'a', x: 68, y: 264 },
    bar(65, 267.5, 11),
    { text: 'b', x: 68, y: 277 },
  );
  assert.deepEqual(blocks, [
    'The mean is m = $\\sum_{i=1}^{n}$ x',
    'for x ≠ 0, and FeCl is a salt',
    '$\\lim_{h→0}$ f(h) is 5',
    '$\\binom{n}{k}$ ways',
    '$(\\frac{a}{b})^{2}$',
  ]);
});

test('letters that are drawn as one are read again where a PDF leaves them out, or tells only their place', () => {
  const words = {
    'con\0ict over the \0rst of\0ce': 'conflict over the first office',
    'la super\0cie del glaciar, \0uyendo': 'la superficie del glaciar, fluyendo',
    'P\0anzen, sedimentos \0uvioglaciales': 'Pflanzen, sedimentos fluvioglaciales',
    'a \0 b': 'a \0 b',
    'di\x1bérentiel \x15 dé\x1cnition': 'différentiel – définition',
    'e\x0ecient': 'efficient',
  };
  for (const [drawn, read] of Object.entries(words)) assert.equal(withLigatures(drawn), read);

  const piece = (text: string, left: number, width: number) => ({
    ...{ text, left, right: left + width, y: 100, size: 12, bold: false, isTypewriter: false },
  });
  const [line] = withWholeWords([piece('un espace a', 0, 60), piece('\0', 60, 9.8), piece('ne', 69.8, 12)]);
  assert.equal(withLigatures(line!.text), 'un espace affine');
});

test('signs that a file tells wrongly are read by their numbers in the font', async () => {
  const { OPS } = await getResolvedPDFJS();
  const glyph = (unicode: string, originalCharCode: number) => ({
    ...{ unicode, originalCharCode },
    ...{ width: 500, isSpace: unicode === ' ' },
  });
  /** Some of its letters are told by their numbers alone, in a font that has them in the usual order. */
  const told = Array.from('number is ', (letter) => glyph(letter, letter.charCodeAt(0) - 29));
  const untold = Array.from('Mg', (letter) => letter.charCodeAt(0) - 29).map((code) =>
    glyph(String.fromCharCode(code), code),
  );
  const twice = [glyph('𝑟𝑟', 0x74e), glyph('𝑟𝑟', 0x74b), glyph('𝑟𝑟', 0x753)];
  const drawn = [
    ...[OPS.setFont, OPS.showText, OPS.setFont, OPS.save, OPS.setFont, OPS.showText, OPS.restore, OPS.showText],
  ];
  const commands = { fnArray: drawn, argsArray: [['a'], [told], ['b'], [], ['word'], [twice], [], [untold]] };
  const plain = { bold: false, isTypewriter: false };
  const fonts = new Map<string, Font>([
    ['a', { ...plain, numbered: 'Bookman' }],
    ['b', { ...plain, numbered: 'Bookman' }],
    ['word', { ...plain, numbered: 'CambriaMath', maths: 'word' }],
  ]);
  const items = [
    { str: 'number is', fontName: 'a' },
    { str: '𝑟𝑟𝑟𝑟 𝑟𝑟', fontName: 'word' },
    { str: '0J', fontName: 'b' },
  ];
  const read = await withNumberedSigns(items, commands, fonts);
  assert.deepEqual(
    read.map(({ str }) => str),
    ['number is', '𝑟𝑜 𝑤', 'Mg'],
  );
});

test('arrows and bonds that are drawn stand between what they join, and a mean keeps its line', async () => {
  const line = (x: number, y: number, length: number) => `${x} ${842 - y} m ${x + length} ${842 - y} l S`;
  const tip = (x: number, y: number, way: 1 | -1) =>
    `${x} ${842 - y} m ${x - 4 * way} ${843 - y} l ${x - 4 * way} ${841 - y} l f`;
  const blocks = await read(
    { text: '2 NO', y: 100 },
    { commands: [line(92, 97, 20), tip(112, 97, 1)].join(' ') },
    { text: 'UV', y: 95, x: 98, size: 6 },
    { text: 'N + O', y: 100, x: 118 },
    { text: 'NO', y: 130 },
    { commands: [line(80, 126, 20), tip(100, 126, 1), line(80, 128, 20), tip(80, 128, -1)].join(' ') },
    { text: 'ON', y: 130, x: 106 },
    { text: 'The bond H', y: 160 },
    { commands: line(113, 157, 5) },
    { text: 'H is broken, and the mean of all', y: 160, x: 119 },
    { text: 'x', y: 160, x: 264 },
    { commands: line(264, 154, 5) },
    { text: 'is lower.', y: 160, x: 272 },
    { text: '2 HgO', y: 190 },
    // One shape, with a round tip.
    {
      commands:
        '109 655 m 97 655 l 97 655.6 l 109 655.6 l 107 658 l 109 657 110 656 112 655.3 c 110 654 109 653 107 652 c h f',
    },
    { text: '2 Hg', y: 190, x: 118 },
  );
  assert.deepEqual(blocks, [
    '2 NO $\\overset{UV}{→}$ N + O',
    'NO ⇌ ON',
    'The bond H–H is broken, and the mean of all $\\overline{x}$ is lower.',
    '2 HgO → 2 Hg',
  ]);
});

test('words whose letters stand far apart are whole, and names of points are not words', async () => {
  const blocks = await read(
    { text: 'D i s p l a c e m e n t', y: 100 },
    { text: 'f i t s', y: 100, x: 170 },
    { text: 'i n .', y: 100, x: 200 },
    { text: 'The corners a b c d', y: 130 },
    { text: 'The numbers 1, 2, . . . , n', y: 160 },
  );
  assert.deepEqual(blocks, ['Displacement fits in.', 'The corners a b c d', 'The numbers 1, 2, …, n']);
});

test('what a picture cuts off from a printed page is left out', async () => {
  const blocks = await read(
    { commands: 'q 60 700 100 40 re W n BT /F0 10 Tf 1 0 0 1 60 720 Tm (Leaf) Tj 1 0 0 1 300 720 Tm (Fig. 7) Tj ET Q' },
    { text: 'A leaf takes in light, air and water.', y: 160 },
  );
  assert.deepEqual(blocks, ['Leaf', 'A leaf takes in light, air and water.']);
});

test('a vector keeps the arrow above its letters', async () => {
  const arrow = (x: number, y: number) => ({ text: '\xae', x, y, font: 'Symbol' as const });
  const blocks = await read(
    { text: 'The vector', y: 100 },
    arrow(116, 93),
    { text: 'AB', y: 100, x: 115, font: 'CMMI10' },
    { text: 'leads to the other corner of the square', y: 100, x: 134 },
  );
  assert.deepEqual(blocks, ['The vector $\\overrightarrow{AB}$ leads to the other corner of the square']);
});

test('a small vector keeps its arrow, and a letter the dot above it', () => {
  const piece = (text: string, left: number, width: number) => ({
    ...{
      text,
      left,
      right: left + width,
      y: 100,
      size: 12,
      bold: false,
      isTypewriter: false,
      maths: 'letters' as const,
    },
  });
  const written = withVectors([piece('λ~', 0, 12), piece('u, v', 6.3, 20)]);
  assert.equal(written.map(({ text }) => text).join(''), `λ${formula('\\vec{u}')}, v`);
  const [derivative] = withVectors([piece('˙', 2, 3), piece('φ', 0, 6)]);
  assert.equal(derivative?.text, formula('\\dot{φ}'));
});

test('determinants, matrices, integrals and amounts keep their lines, brackets and limits', async () => {
  const rows = (x: number, y: number, [first, second]: [string, string]) => [
    { text: first, x, y },
    { text: second, x, y: y + 14 },
  ];
  /** The parts of a tall line, which count as blanks. */
  const tallLine = (x: number, y: number) =>
    [0, 6, 12, 18, 24].map((down) => ({ text: '\x0c', x, y: y + down, font: 'CMEX10' as const }));
  const blocks = await read(
    { text: 'Its determinant is', y: 111 },
    ...tallLine(150, 93),
    ...rows(156, 104, ['a', 'c']),
    ...rows(172, 104, ['b', 'd']),
    ...tallLine(180, 93),
    { text: 'here.', x: 186, y: 111 },
    { text: 'The area is', y: 160 },
    { text: 'Z', x: 116, y: 146.4, font: 'CMEX10' },
    { text: 'b', x: 125.5, y: 149, size: 7 },
    { text: 'a', x: 121, y: 170, size: 7 },
    { text: 'f(x)dx', x: 132, y: 160 },
    { text: 'Then', y: 200 },
    { commands: '91.5 633 0.5 12 re f 99 633 0.5 12 re f' },
    { text: 'x', x: 93, y: 200 },
    { text: 'is less than one, so the series has a sum.', x: 106, y: 200 },
    // Letters first, and what joins them later.
    { text: 'Fe', y: 240 },
    { text: '5 g', y: 240, x: 82 },
    { text: 'Zn', y: 260 },
    { text: '7 g', y: 260, x: 82 },
    { text: '=', y: 240, x: 74 },
    { text: '=', y: 260, x: 74 },
  );
  assert.deepEqual(blocks, [
    'Its determinant is $\\begin{vmatrix} a & b \\\\ c & d \\end{vmatrix}$ here.',
    'The area is $\\int_{a}^{b}$ f(x)dx',
    'Then |x| is less than one, so the series has a sum.',
    'Fe = 5 g',
    'Zn = 7 g',
  ]);
});

test('the lines behind a brace are cases, and a line keeps the scripts that it begins with', async () => {
  const brace = ['\xec', '\xed', '\xee'].map((text, at): PdfLine => ({ text, x: 90, y: 94 + at * 8, font: 'Symbol' }));
  const blocks = await read(
    { text: 'f(x) =', y: 105 },
    ...brace,
    { text: 'x + 1', x: 98, y: 98 },
    { text: 'if x > 0', x: 130, y: 98 },
    { text: '0', x: 98, y: 112 },
    { text: 'otherwise', x: 130, y: 112 },
    { text: '235', y: 146, size: 6 },
    { text: 'U decays slowly.', x: 70.5, y: 150 },
    { text: '1', y: 176, size: 6 },
    { text: 'See the last chapter.', x: 64, y: 180 },
  );
  assert.deepEqual(blocks, [
    'f(x) = $\\begin{cases} x + 1 & \\text{if }x > 0 \\\\ 0 & \\text{otherwise} \\end{cases}$',
    '²³⁵U decays slowly.',
    'See the last chapter.',
  ]);
});

test('the numbers and labels of a graph go, and those of a table stay', async () => {
  const upright = ['400', '300', '200', '100'].map((text, at) => ({ text, x: 300, y: 100 + at * 30 }));
  const level = ['1', '2', '3', '4'].map((text, at) => ({ text, x: 330 + at * 40, y: 204 }));
  const years = ['2024', '2023', '2022', '2021'].map((text, at) => ({ text, y: 300 + at * 30 }));
  const blocks = await read(
    { text: 'Steel melts at a heat that depends on its carbon.', y: 80 },
    ...upright,
    ...level,
    { text: 'Liquid', x: 350, y: 140 },
    ...years,
    ...['won', 'lost', 'drew', 'won'].map((text, at) => ({
      text: `They ${text} most of their games.`,
      x: 120,
      y: 300 + at * 30,
    })),
    { text: 'The league began more than a hundred years ago.', y: 440 },
  );
  const text = blocks.join(' ');
  assert.doesNotMatch(text, /Liquid|400/);
  assert.match(text, /2024.*2021/s);
});
