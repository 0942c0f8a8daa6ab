/*
 * Compares, for each locale of the app, the wordings by which a reply recognises the app's
 * suggested questions with the texts in that locale's catalog. They must be equal to the letter,
 * so a translation changed in one place alone fails here.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { APP_LOCALES } from '../../../../src/contract/locales.ts';
import { wordingsIn } from './wordings.ts';

/**
 * The English texts serve as keys into the catalogs.
 */
const STARTERS = {
  asksForMainIdea: "Explain the main idea like I'm new to this",
  asksForQuiz: 'Quiz me on the hardest part',
  asksForExam: "What's most likely to be on the exam?",
} as const;

test('the questions that the app offers are known in each of its languages', () => {
  for (const locale of APP_LOCALES) {
    const catalog = new URL(`../../../../src/core/localisation/locales/${locale}.json`, import.meta.url);
    const texts = JSON.parse(readFileSync(catalog, 'utf8')) as Record<string, string>;
    for (const [starter, text] of Object.entries(STARTERS)) {
      assert.equal(wordingsIn(locale)[starter as keyof typeof STARTERS], texts[text], `${locale}: ${text}`);
    }
  }
});
