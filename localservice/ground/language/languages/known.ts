import { ARABIC } from './arabic.ts';
import { CHINESE } from './chinese.ts';
import { ENGLISH } from './english.ts';
import { FRENCH } from './french.ts';
import { GERMAN } from './german.ts';
import { ITALIAN } from './italian.ts';
import { JAPANESE } from './japanese.ts';
import type { Language, Neighbour } from './language.ts';
import { NEIGHBOURS } from './neighbours.ts';
import { PORTUGUESE } from './portuguese.ts';
import { SPANISH } from './spanish.ts';

export const KNOWN: Language[] = [ENGLISH, GERMAN, FRENCH, SPANISH, ITALIAN, PORTUGUESE, ARABIC, JAPANESE, CHINESE];

/** What is known of the language with that code, also where its grammar isn't. */
export const ownWords = (code: string): Partial<Neighbour> =>
  [...KNOWN, ...NEIGHBOURS].find((language) => language.code === code) ?? {};
