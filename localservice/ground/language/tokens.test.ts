import assert from 'node:assert/strict';
import { test } from 'node:test';
import { languageOfCode } from './languageOf.ts';
import { isClause, tokensOf } from './tokens.ts';

const nounsIn = (text: string, code: string) =>
  tokensOf(text, languageOfCode(code)).flatMap(({ kind, text: word }) => (kind === 'noun' ? word : []));

test('the nouns of a sentence are found in several languages', () => {
  const cases: [code: string, text: string, ...nouns: string[]][] = [
    ['en', 'The sliding clamp holds the enzyme, and 23.5 % of it drifts away.', 'clamp', 'enzyme'],
    ['de', 'Die grünen Pflanzen stellen aus Licht Zucker her.', 'Pflanzen', 'Licht', 'Zucker'],
    ['fr', "L'eau des océans s'évapore.", 'eau', 'océans'],
    ['es', 'Las plantas verdes producen glucosa con la luz.', 'plantas', 'glucosa', 'luz'],
    ['it', 'Le piante fanno lo zucchero.', 'piante', 'zucchero'],
    ['ar', 'البناء الضوئي عملية تقوم بها النباتات', 'البناء', 'الضوئي', 'النباتات'],
  ];
  for (const [code, text, ...nouns] of cases) assert.deepEqual(nounsIn(text, code), nouns, text);
});

test('a figure is one word, and a word knows its place', () => {
  const text = 'It weighs 2,500.75 kg.';
  const figure = tokensOf(text, languageOfCode('en')).find(({ kind }) => kind === 'number');
  assert.equal(text.slice(figure?.start, figure?.end), '2,500.75');
});

test('a clause has a verb of its own, and a meaning may have one only behind "that"', () => {
  const english = languageOfCode('en');
  const cases: [text: string, isClause: boolean][] = [
    ['Several types of research were conducted.', true],
    ['The assembly of nobles that met at Versailles.', false],
    ['Moving a substance across a membrane.', false],
  ];
  for (const [text, expected] of cases) assert.equal(isClause(text, english), expected, text);
});
