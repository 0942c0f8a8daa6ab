import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Places } from './fontSigns.ts';
import { dropOf, placesByUse, signOf } from './placedSigns.ts';

const glyph = (unicode: string, place: number | string, width = 700) => ({
  ...{ unicode, width, isSpace: false },
  originalCharCode: typeof place === 'string' ? place.charCodeAt(0) : place,
});

test('a sign is read by its place, unless the program tells the sign itself', () => {
  const cases: [Places, ReturnType<typeof glyph>, string][] = [
    ['largeSigns', glyph('X', 'X'), '∑'],
    ['largeSigns', glyph('[', 'h'), '['],
    ['largeSigns', glyph('\f', 12), '|'],
    // A program that has given it another place still tells the former one.
    ['largeSigns', glyph('X', '"'), '∑'],
    ['letters', glyph('=', '='), '='],
    ['letters', glyph(' ', ' ', 250), ' '],
    ['signs', glyph('\\', '"', 667), '∩'],
    ['signs', glyph('\\', '"', 500), '\\'],
    ['otherSigns', glyph('P', 'P'), '∈'],
    ['otherSigns', glyph('p', 'p'), '('],
    ['mmGreek', glyph('i', 29), 'θ'],
  ];
  for (const [places, drawn, sign] of cases) assert.equal(signOf(drawn, places), sign, `${places} ${drawn.unicode}`);
  const untold = [571, 553].map((width) => signOf(glyph('\0', '"', width), 'letters', '12'));
  assert.deepEqual(untold, ['λ', 'β']);
  assert.deepEqual([dropOf(glyph('Z', 'Z'), 'largeSigns'), dropOf(glyph('R', 'R'), 'largeSigns')], [1.36, 0.81]);
});

test('what a font without a name draws tells whether it holds signs', () => {
  const drawn = (text: string) => Array.from(text, (sign) => glyph(sign, sign));
  const [formulas, words, sum] = ['pxq\x10ppP\xd1qq'.replace('x', ''), 'plus petit que tout', '\xb8lmnooo'].map(drawn);
  assert.equal(placesByUse(formulas!, false), 'otherSigns');
  assert.equal(placesByUse(words!, true), undefined);
  assert.deepEqual([placesByUse(sum!, false), placesByUse(sum!, true)], [undefined, 'otherLargeSigns']);
});
