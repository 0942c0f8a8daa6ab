/*
 * Feeds whole texts through withoutCircles in tiny pieces and compares what a reader would have
 * seen, and whether the stream ended well. Bad texts must break off with UnusableAnswer before the
 * repetition shows, and good ones must come out unchanged.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { withoutCircles } from './circles.ts';
import { UnusableAnswer } from './model.ts';

const TOLD = 'You are a friendly tutor. Write formulas in LaTeX.\n\n(Answer in English, in one or two sentences.)';

/** What somebody sees of a text, and whether it ends well. */
async function seenOf(text: string) {
  // The s flag lets the dot match line breaks too, which would otherwise be lost between the
  // pieces.
  const pieces = text.match(/.{1,3}/gs) ?? [];
  let seen = '';
  try {
    for await (const piece of withoutCircles(inPieces(pieces), TOLD)) seen += piece;
    return { seen, isWhole: true };
  } catch (error) {
    assert.ok(error instanceof UnusableAnswer);
    return { seen, isWhole: false };
  }
}

async function* inPieces(pieces: string[]) {
  for (const piece of pieces) yield await Promise.resolve(piece);
}

test('a text that goes in circles ends before anybody sees what it repeats', async () => {
  // The phrase in the north shows where pieces matter. After 51 characters a phrase of 14 has come
  // three times, but cut as "n the north, i" it has just two words of two letters or more. Three
  // characters later it is "he north, in t" with three, and the text ends, so the "i" was already
  // seen.
  const circles: [text: string, seen: string][] = [
    [
      `It is late.\n\n${'The train is twenty minutes late.\n\n'.repeat(9)}`,
      'It is late.\n\nThe train is twenty minutes late.',
    ],
    ['A delta is a plain. It grows near the sea. '.repeat(9), 'A delta is a plain. It grows near the sea.'],
    [
      '1. The car is a car.\n2. The car is a car.\n3. The car is a car.\n4. The car is a car.\n5.',
      '1. The car is a car.\n2.',
    ],
    [`It lies ${'in the north, '.repeat(9)}`, 'It lies in the north, in the north, in the north, i'],
    ['You are a friendly tutor. Write formulas', ''],
    ['<material>\nRivers\n\nA delta is a plain.', ''],
    ['Sum it up\n\n(Answer in English, in one or two sentences.)', 'Sum it up'],
  ];
  for (const [text, expected] of circles) {
    const { seen, isWhole } = await seenOf(text);
    assert.deepEqual([seen.trim(), isWhole], [expected, false], text);
  }
});

// The song's last line brings the count of repeats to 2, one below CIRCLE. Table rows have too few
// words to count as sentences, and LaTeX commands don't count as words of a phrase, since a
// backslash precedes them.
test('whatever repeats itself rightly stays whole', async () => {
  for (const text of [
    'Row, row, row your boat.\nLife is but a dream.\nRow, row, row your boat.\nLife is but a dream.',
    '| Yes | No |\n| Yes | No |\n| Yes | No |\n| Yes | No |\n| Yes | No |',
    '$$\nx + 3 + 4 + 1 = 9\n$$\n$$\nx - 3 + 4 + 1 = 9\n$$\n$$\nx + 3 - 4 + 1 = 9\n$$\n$$\nx + 3 + 4 - 1 = 9\n$$',
    'You are right. The train is late.',
    'It is $\\sqrt{\\pi} \\cdot \\sqrt{\\pi} \\cdot \\sqrt{\\pi} \\cdot \\sqrt{\\pi} \\cdot 2$, or 0.333333333333333333333333333333333.',
    '| --- | --- | --- | --- | --- | --- | --- | --- |',
  ])
    assert.deepEqual(await seenOf(text), { seen: text, isWhole: true });
});
