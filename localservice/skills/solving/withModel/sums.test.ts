import assert from 'node:assert/strict';
import { test } from 'node:test';
import { hasFalseSum, lastValueIn, numberFor, valueOfSum } from './sums.ts';

test('false sums are found, in whatever way their numbers are written', () => {
  const isFalse: [text: string, expected: boolean][] = [
    ['She has $3 * 7 = 21$ marbles.', false],
    ['She has 3 * 7 = 22 marbles.', true],
    ['Das Ei kostet 1,80 / 6 = 0,30 €.', false],
    ['Das Ei kostet $1,80 / 6 = 0,40$ €.', true],
    ['$1,200 / 4 = 300$ and $2 / 3 = 0.67$', false],
    ['$0.75x = 90$, so $x = \\frac{90}{0.75} = 120$', false],
    ['3 Hefte at $1.20 each: $3 * 1.20 = 3.60$.', false],
    ['It ends at 19:45 + 128 = 21:13.', true],
    ['It ends at $8:50 + 95 = 10:25$.', false],
    ['The sum is $1/3 + 1/6 = 5/6$.', true],
  ];
  for (const [text, expected] of isFalse) assert.equal(hasFalseSum(text), expected, text);
});

test('an answer gives the number of its sum, rounded or up to the next whole one', () => {
  const cases: [answer: string, sum: string, number: number | undefined][] = [
    ['12,50 €', '20 - 3 * 2,50', 12.5],
    ['3 buses', '130 / 52', 3],
    ['about 8.33 km', '25 / 3', 25 / 3],
    ['1,500 people', '3 * 500', 1500],
    ['8 boxes', '84 / 12', undefined],
    ['3 hours and 25 minutes', '13:05 - 9:40', 205],
  ];
  for (const [answer, sum, number] of cases) assert.equal(numberFor(answer, valueOfSum(sum) ?? NaN), number, answer);
  assert.equal(lastValueIn('First $3 + 4 = 7$, then $7 * 2 = 14$.'), 14);
});
