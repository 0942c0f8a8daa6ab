import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SeenLine } from './eyes/eyes.ts';
import { surelySeen } from './sureness.ts';

/** Of a word in brackets, one letter is unsure, and of a line in braces all are. */
function line(text: string, left: number, y: number): SeenLine {
  const isUnread = text.startsWith('{');
  const signs = [...text.replace(/[[\]{}]/g, '')];
  const unsure = text.replace(/[\]{}]/g, '').indexOf('[');
  const letters = signs.map((sign, at) => ({
    sign,
    sureness: isUnread || at === unsure ? 0.4 : 0.99,
    place: at / signs.length,
  }));
  const spot = { left, right: left + signs.length * 10, top: y - 10, bottom: y + 10, high: 20, middleAt: () => y };
  return { spot, letters, strip: { data: new Float32Array(), width: 1, height: 1, xAt: (share) => share } };
}

function doubtfulIn(...seen: SeenLine[]) {
  const { lines, doubtful } = surelySeen(seen);
  return lines.flatMap(({ letters }) => {
    const words = letters.map((letter) => (letter.sign === ' ' ? ' ' : doubtful.has(letter) ? '?' : letter.sign));
    return words.join('');
  });
}

const PRINT = Array.from({ length: 5 }, (_, at) => line('rivers carry sand and clay', 0, 200 + at * 30));

test('of print, only what a line loses at its end is in doubt', () => {
  const lost = [line('the value of X in 2S2O3', 0, 0), line('{S4O6 + X}', 250, 2), line('{scrawl}', 600, 2)];
  assert.deepEqual(doubtfulIn(...lost, line('a [rlver] in spring', 0, 40), ...PRINT).slice(0, 3), [
    'the value of X in 2S2O3',
    '???? ? ?',
    'a rlver in spring',
  ]);
});

test('of a hand, each unsure word is in doubt, and every formula', () => {
  const hand = [
    line('a [rlver] carries sand', 0, 0),
    line('water is H2O and 5 + 5', 0, 30),
    line('not in [spnng]', 0, 60),
  ];
  assert.deepEqual(doubtfulIn(...hand), ['a ????? carries sand', 'water is ??? and 5 ? 5', 'not in ?????']);
});
