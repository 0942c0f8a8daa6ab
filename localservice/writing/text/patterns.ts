import { ARABIC } from '../../language/languages/arabic.ts';
import { CHINESE } from '../../language/languages/chinese.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import { FRENCH } from '../../language/languages/french.ts';
import { GERMAN } from '../../language/languages/german.ts';
import { ITALIAN } from '../../language/languages/italian.ts';
import { JAPANESE } from '../../language/languages/japanese.ts';
import type { Language } from '../../language/languages/language.ts';
import { PORTUGUESE } from '../../language/languages/portuguese.ts';
import { SPANISH } from '../../language/languages/spanish.ts';
import { ARABIC_PATTERNS } from './patterns/arabic.ts';
import { CHINESE_PATTERNS } from './patterns/chinese.ts';
import { ENGLISH_PATTERNS } from './patterns/english.ts';
import { FRENCH_PATTERNS } from './patterns/french.ts';
import { GERMAN_PATTERNS } from './patterns/german.ts';
import { ITALIAN_PATTERNS } from './patterns/italian.ts';
import { JAPANESE_PATTERNS } from './patterns/japanese.ts';
import { OTHER_PATTERNS } from './patterns/other.ts';
import type { Patterns } from './patterns/pattern.ts';
import { PORTUGUESE_PATTERNS } from './patterns/portuguese.ts';
import { SPANISH_PATTERNS } from './patterns/spanish.ts';

const PATTERNS = new Map<Language, Patterns>([
  [ARABIC, ARABIC_PATTERNS],
  [CHINESE, CHINESE_PATTERNS],
  [ENGLISH, ENGLISH_PATTERNS],
  [FRENCH, FRENCH_PATTERNS],
  [GERMAN, GERMAN_PATTERNS],
  [ITALIAN, ITALIAN_PATTERNS],
  [JAPANESE, JAPANESE_PATTERNS],
  [PORTUGUESE, PORTUGUESE_PATTERNS],
  [SPANISH, SPANISH_PATTERNS],
]);

export const patternsOf = (language: Language) => PATTERNS.get(language) ?? OTHER_PATTERNS;

const beforeClause = (text: string, { clause, difference }: Patterns) =>
  text.slice(0, (clause ?? difference)?.exec(text)?.index);

/** Whether a verb makes a sentence of what is said of a thing, and not only of a clause about it. */
export function saysByVerb(text: string, language: Language) {
  const patterns = patternsOf(language);
  return patterns.finite?.test(beforeClause(text, patterns)) ?? false;
}

/** The same, as far as the words around a verb betray it too. */
export function isSentence(text: string, language: Language) {
  const patterns = patternsOf(language);
  return saysByVerb(text, language) || (patterns.acting?.test(beforeClause(text, patterns)) ?? false);
}
