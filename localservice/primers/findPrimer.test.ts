import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { test } from 'node:test';
import { PROGRESS_METHODS } from '../../src/contract/constants.ts';
import { writeMethod } from '../writing/writeMethod.ts';
import { findPrimer } from './findPrimer.ts';

const CATALOGS = new URL('../../src/core/localisation/locales/', import.meta.url);
const SUGGESTED =
  `Math, Biology, Chemistry, Physics, English, History, Geography, Languages, Computer Science, Economics,
  Business, Psychology, Sociology, Music, Medicine, Nursing, Law, Engineering, Accounting, Pharmacy, Education,
  Architecture`.split(/,\s+/);

const subjectOf = (topic: string) => findPrimer(topic)?.text.match(/^# (.+)/)?.[1];

test('every suggested subject is found by its name in every language', () => {
  for (const file of readdirSync(CATALOGS)) {
    const catalog = JSON.parse(readFileSync(new URL(file, CATALOGS), 'utf8')) as Record<string, string>;
    const names = SUGGESTED.map((subject) => catalog[subject] ?? subject);
    assert.deepEqual(names.map(subjectOf), SUGGESTED, file);
  }
});

test('case, accents and blanks make no difference, and other topics have no primer', () => {
  assert.deepEqual([' computer  SCIENCE. ', 'Bíology', 'maths'].map(subjectOf), [
    'Computer Science',
    'Biology',
    'Math',
  ]);
  assert.deepEqual(['Marine biology', '', '?', 'constructor'].map(subjectOf), [
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});

test('each bold term of a primer becomes a card, and every method has enough to practise with', () => {
  for (const subject of SUGGESTED) {
    const primer = findPrimer(subject) ?? assert.fail(subject);
    const fronts = writeMethod('flashcards', primer).map(
      ({ fields }) => (JSON.parse(fields) as { front: string }).front,
    );
    const terms = Array.from(primer.text.matchAll(/\*\*(.+?)\*\*/g), ([, term = '']) => term);
    assert.deepEqual(
      fronts.map((front) => front.toLowerCase()),
      terms.map((term) => term.toLowerCase()),
    );
    for (const method of PROGRESS_METHODS) assert.ok(writeMethod(method, primer).length >= 12, `${subject}: ${method}`);
  }
});
