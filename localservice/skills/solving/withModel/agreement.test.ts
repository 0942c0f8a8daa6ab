import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Model } from '../../../models/languageModel/model.ts';
import { agree } from './agreement.ts';

const CELLS = 'Which blood cells fight infections?';
const KIND = 'Is "quickly" an adjective or an adverb?';
const CASES: [question: string, first: string, second: string, expected: boolean][] = [
  [CELLS, 'White blood cells', 'neutrophils and other white blood cells', true],
  [CELLS, 'Red blood cells fight infections.', 'white blood cells', false],
  [KIND, 'adverb', 'It is an adverb.', true],
  [KIND, 'adverb', 'It is an adjective.', false],
  ['Is a whale a fish?', 'No', 'No, it is a mammal.', true],
  ['Correct the sentence: She have two cats.', 'She has two cats.', 'She had two cats', false],
  ['What is a synonym of "enormous"?', 'A synonym of "enormous"', 'enormous', false],
  ['When did the war end?', '1945', 'In 1939', false],
];

test('two answers agree by what they add to the question', async () => {
  for (const [question, first, second, expected] of CASES) {
    const answers = [{ final: first }, { final: second }] as const;
    // None of these is long enough to ask the model.
    const isSame = await agree({} as Model, question, ...answers, AbortSignal.timeout(1000));
    assert.equal(isSame, expected, `${first} / ${second}`);
  }
});
