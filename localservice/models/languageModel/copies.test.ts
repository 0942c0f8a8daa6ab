/*
 * Runs answers through withoutCopies against a prompt with one worked example, and checks which
 * texts are emptied, dropped from a list or kept.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { withoutCopies } from './copies.ts';

const EXAMPLE = {
  because: 'It is so hot down there that iron melts, and the pressure is not high enough to stop that.',
  others: ['That is the cold, hard rock under our feet.'],
};

/**
 * The example has to be an assistant's message that starts with a brace, or its words wouldn't
 * count as shown. The request comes last, as its words decide whether the subject is the same.
 */
const answerTo = (request: string, because: string, others: string[] = []) =>
  withoutCopies(
    { because, others, isSure: true },
    {
      instructions: '"because": two or three short sentences that give the reason behind the right answer.',
      messages: [
        { role: 'user', text: 'Which layer of the Earth is liquid?' },
        { role: 'assistant', text: JSON.stringify(EXAMPLE) },
        { role: 'user', text: request },
      ],
    },
  );

test('what an answer copies from its prompt is left out, also with a word more or less', () => {
  // The third text differs at its start, but "iron melts and the pressure is not" are seven words
  // in a row. The last has five words, so all five must match.
  for (const copied of [
    EXAMPLE.because,
    'It is so hot down there that iron melts',
    'It is so cold that iron melts, and the pressure is not high enough.',
    'two or three short sentences',
  ]) {
    const { because, others } = answerTo('Why did Haiti rise up?', copied, [...EXAMPLE.others, 'France was far away.']);
    assert.deepEqual([because, others], ['', ['France was far away.']], copied);
  }
});

// The first request holds enough of the example's own words, at least 0.6 of them, for the same
// sentence to be a fair answer. The other two share no long enough row of words.
test('what is said of the same thing as an example, or in some of its words, stays', () => {
  const asked = 'Why is the outer core liquid? It is hot down there, iron melts, the pressure is not high enough.';
  for (const [request, because] of [
    [asked, EXAMPLE.because],
    ['Why did Haiti rise up?', 'It is so far away that France could not stop that.'],
    ['Warum ist es im Sommer warm?', 'Weil die Sonne höher steht.'],
  ] as const)
    assert.deepEqual(answerTo(request, because), { because, others: [], isSure: true });
});
