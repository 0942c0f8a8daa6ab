import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const FRENCH: Language = {
  code: 'fr',
  smallWords: wordSet(`à au aux avec ce ces cette chaque d dans de des du elle en entre est et il ils l la le les leur
    mais ne on ou par pas plus pour qu que qui sa se ses son sont sur un une`),
  markers: wordSet('et est une des dans sont'),
  capitals: 'names',
  commonWords: 'french',
};
