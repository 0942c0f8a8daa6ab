/*
 * Runs short texts through `capitalised`: plain words gain a capital, while mixed case, a single
 * letter before a hyphen or an opening formula returns unchanged.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { capitalised } from './words.ts';

test('words get a capital, and formulas and names keep their own letters', () => {
  for (const [text, expected] of [
    ['osmosis', 'Osmosis'],
    ['a cell', 'A cell'],
    ['cost of living', 'Cost of living'],
    ['mRNA', 'mRNA'],
    ['p-value', 'p-value'],
    ['f(x) = 2x', 'f(x) = 2x'],
    ['sin θ ≈ θ', 'sin θ ≈ θ'],
  ])
    assert.equal(capitalised(text!), expected);
});
