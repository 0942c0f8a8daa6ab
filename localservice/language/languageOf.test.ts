import assert from 'node:assert/strict';
import { test } from 'node:test';
import { languageOf } from './languageOf.ts';

test('a text is told from one in a neighbouring language', () => {
  const cases: [text: string, code: string | undefined][] = [
    ['The cell is the unit of life and of growth.', 'en'],
    ['La célula y los tejidos forman las plantas.', 'es'],
    ['A célula é a unidade de que se formam os seres vivos, como as plantas.', 'pt'],
    ['Napoleon besiegte im Jahr 1805 die Armeen Österreichs bei Austerlitz.', 'de'],
    ['En 1789, le peuple de Paris prit la Bastille.', 'fr'],
    ['Colón llegó a América en 1492 con tres barcos.', 'es'],
    ['De cel is de kleinste eenheid van een plant of een dier.', undefined],
  ];
  for (const [text, code] of cases) assert.equal(languageOf(text).code, code, text);
});
