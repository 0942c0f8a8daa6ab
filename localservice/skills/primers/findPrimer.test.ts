import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { test } from 'node:test';
import { PROGRESS_METHODS } from '../../../src/contract/constants.ts';
import { writeMethod } from '../writing/writeMethod.ts';
import { findPrimer } from './findPrimer.ts';

const CATALOGS = new URL('../../../src/core/localisation/locales/', import.meta.url);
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

test('a topic finds the primer or the section on it, and never one that misses it', () => {
  const cases: Record<string, string[]> = {
    Biology: ['Bíology', 'AP Biology', 'Bio LK Abitur', 'биология', '高中生物', 'Biolgy'],
    Math: [' maths. ', 'Mathematik 9. Klasse', 'mathematcs', 'Math 101'],
    'Math: Algebra': ['Algebra 2', 'college algebra'],
    'History: The world wars': ['World War 2', 'WWII', 'Zweiter Weltkrieg', 'WW2 causes'],
    'Economics: Markets': ['Microeconomics'],
    'Physics: Electricity': ['Physik Elektrizität'],
    'Economics: The whole economy': ['Macroeconomics'],
    Languages: ['Latin', 'Spanish 2', 'Französisch'],
    'History Geography': ['Histoire-géographie', 'histoire geo'],
    '': [
      'Marine biology',
      'Business law',
      'Art history',
      'Latin America',
      'Germany',
      'Business English',
      'US History',
      'final exam',
      '101',
      '?',
      '',
    ],
  };
  for (const [expected, topics] of Object.entries(cases)) {
    for (const topic of topics) {
      const { text = '' } = findPrimer(topic) ?? {};
      const subjects = Array.from(text.matchAll(/^# (.+)/gm), ([, subject]) => subject).join(' ');
      const sections = Array.from(text.matchAll(/^## (.+)/gm), ([, section]) => section);
      assert.equal(sections.length === 1 ? `${subjects}: ${sections[0]}` : subjects, expected, topic);
    }
  }
});

test('each bold term of a primer becomes a card, and every method has enough to practise with', () => {
  for (const subject of SUGGESTED) {
    const primer = findPrimer(subject) ?? assert.fail(subject);
    const fronts = writeMethod('flashcards', primer).map(
      ({ fields }) => (JSON.parse(fields) as { front: string }).front,
    );
    const terms = Array.from(primer.text.matchAll(/\*\*(.+?)\*\*/g), ([, term = '']) => term);
    const asked = new Set(fronts.map((front) => front.toLowerCase()));
    assert.deepEqual(
      terms.filter((term) => !asked.has(term.toLowerCase())),
      [],
    );
    for (const method of PROGRESS_METHODS) assert.ok(writeMethod(method, primer).length >= 10, `${subject}: ${method}`);
  }
});
