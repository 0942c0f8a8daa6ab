import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Model } from '../../../models/languageModel/model.ts';
import { writeSolution } from './solution.ts';

/** Whether a model's solution with those steps holds for the question. */
async function holds(text: string, steps: [aim: string, work: string][]) {
  const written = {
    derivation: steps.map(([aim, work]) => ({ aim, work })),
    ...{ expression: '', final: 'So ist es', language: 'en', terms: [], title: '' },
  };
  const model = { contextTokens: 4096, answer: () => Promise.resolve(written) } as unknown as Model;
  const { signal } = new AbortController();
  return (await writeSolution(model, { text, subject: 'general' }, { signal })) !== undefined;
}

test('a solution is in the language of its question, but for what that asks about', async () => {
  const inGerman: [string, string][] = [['Die Dichte vergleichen', 'Das Eis ist leichter als das Wasser.']];
  assert.equal(await holds('Warum schwimmt Eis?', inGerman), true);
  assert.equal(await holds('Why does ice float?', inGerman), false);
  const translated: [string, string][] = [
    ['Put the verb into its place', 'Der Hund ist in dem Haus, und die Katze auch.'],
  ];
  assert.equal(await holds('Translate: The dog is in the house, and so is the cat.', translated), true);
  assert.equal(await holds('What does "Der Hund ist in dem Haus" mean?', inGerman), true);
});
