import { ENGLISH_SMALL_WORDS, wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const ENGLISH: Language = {
  code: 'en',
  smallWords: ENGLISH_SMALL_WORDS,
  markers: wordSet('the and of with that which from are'),
  capitals: 'names',
  commonWords: 'english',
};
