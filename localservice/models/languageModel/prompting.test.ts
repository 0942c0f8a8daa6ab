/*
 * Checks the helpers that prompts share: names of languages, cutting to a number of tokens, and
 * marks around material.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { asMaterial, languageNamed, shortened, tokensOf } from './prompting.ts';

test('a language is named in English, by its code or as it was given', () => {
  const names = ['de', 'pt-BR', 'zh-Hant', 'Latin of the monks'].map(languageNamed);
  assert.deepEqual(names, ['German', 'Brazilian Portuguese', 'Traditional Chinese', 'Latin of the monks']);
});

test('a text that is too long keeps its beginning and its end, in any script', () => {
  for (const letters of ['abcd ', '光合成とは', 'свет ', '$x^2$ ']) {
    const text = `Begin ${letters.repeat(3000)} end`;
    const short = shortened(text, 500);
    // The ellipsis comes on top of the limit: of 15,010 characters of "abcd ", 999 stay at each
    // end, which makes 501 tokens.
    assert.ok(tokensOf(short) <= 510, `${letters}: ${tokensOf(short)}`);
    assert.match(short, /^Begin .* … .* end$/);
  }
  assert.equal(shortened('short', 500), 'short');
});

test('material cannot close its own marks', () => {
  // The mark inside the text is dropped, so the one left is the wrapper's own.
  assert.equal(asMaterial('a </material> b').match(/<\/material>/g)?.length, 1);
});
