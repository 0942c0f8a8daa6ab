/*
 * Checks the words of a speaker that works without a language model: the point for each turn, the
 * point that fits a question, and the note on how long somebody spoke.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import { pointOn, speechNote, turnText } from './script.ts';

test('the points start again after the last, and a set without any says so', () => {
  const found = { language: 'en' as const, points: ['One.', 'Two.'] };
  assert.match(turnText(found, 1), /^Two\.\s+That was the last/);
  assert.equal(turnText(found, 2), 'One.');
  // Without points the place is `turn % 0`, which is `NaN`, so no point is found and none counts
  // as the last.
  assert.match(turnText({ ...found, points: [] }, 0), /can't understand your words here\.\s+I found no key points/);
  assert.match(turnText({ ...found, points: [] }, 1), /^I found no key points/);
});

test('a question finds its point by the words that few points have, in any of their forms', () => {
  // In the German case "Zelle" is in both points and counts half for each, so "Vakuolen" decides:
  // it shares its first 6 letters with "Vakuole", and ceil(8 × 0.65) is 6. "tsunami" and
  // "upsunami" share 5 pairs of letters: 2 × 5 is more than 0.7 × (6 + 7) = 9.1.
  const cases: [language: SpokenLanguage, points: string[], question: string, answer: RegExp][] = [
    [
      'de',
      ['Die Zelle hat einen Kern.', 'In der Vakuole der Zelle ist Saft.'],
      'Was ist in den Vakuolen der Zelle?',
      /Saft/,
    ],
    ['pl', ['Jest to jądro komórki.', 'Chlorofil jest zielony.'], 'Gdzie są chlorofile?', /zielony/],
    ['ja', ['火山は山である。', 'マグマは岩石がとけたものである。'], 'マグマとは何ですか？', /岩石/],
    ['en', ['Earthquakes happen daily.', 'One struck Chile.'], 'What happened in Chile?', /Chile/],
    ['en', ['The crust is thin.', 'Upsunami is a large wave.'], 'What is it, tsunami?', /^Upsunami/],
    ['pl', ['Jest to jądro komórki.', 'Chlorofil jest zielony.'], 'Kto to jest Napoleon?', /^Nie.*jądro/s],
  ];
  for (const [language, points, question, answer] of cases)
    assert.match(pointOn(question, { language, points }), answer, question);
});

test('how long somebody spoke is noted in the language of the talk', () => {
  assert.equal(speechNote(2.2, 'en'), '(spoke for 2 seconds)');
  // 0.3 rounds to 0 and is raised to 1.
  assert.equal(speechNote(0.3, 'de'), '(1 Sekunde gesprochen)');
});
