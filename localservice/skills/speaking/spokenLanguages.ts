/** What the voice speaks, by the languages' codes. */
export const SPOKEN_LANGUAGES = [
  ...(['en', 'ar', 'bg', 'cs', 'da', 'de', 'el', 'es', 'et', 'fi', 'fr', 'hi', 'hr', 'hu', 'id', 'it'] as const),
  ...(['ja', 'ko', 'lt', 'lv', 'nl', 'pl', 'pt', 'ro', 'ru', 'sk', 'sl', 'sv', 'tr', 'uk', 'vi'] as const),
];

export type SpokenLanguage = (typeof SPOKEN_LANGUAGES)[number];

/** "pt-BR" is spoken as "pt". */
export const spokenLanguageOf = (code: string | null | undefined) =>
  SPOKEN_LANGUAGES.find((each) => each === code?.split('-')[0]?.toLowerCase());

/** Those that aren't written in Latin letters. */
const SCRIPTS: Partial<Record<SpokenLanguage, string[]>> = {
  ...{ ar: ['Arabic'], bg: ['Cyrillic'], el: ['Greek'], hi: ['Devanagari'], ja: ['Han', 'Hiragana', 'Katakana'] },
  ...{ ko: ['Hangul'], ru: ['Cyrillic'], uk: ['Cyrillic'] },
};

/** A letter that the language doesn't have. Latin ones stand in any for names and formulas. */
export function foreignLetterIn(language: SpokenLanguage, { mayBeLatin }: { mayBeLatin: boolean }) {
  const own = SCRIPTS[language] ?? ['Latin'];
  const known = mayBeLatin ? [...own, 'Latin'] : own;
  return new RegExp(`(?![${known.map((script) => `\\p{scx=${script}}`).join('')}\\p{scx=Common}ʼ])\\p{L}`, 'u');
}

export const isLatin = (language: SpokenLanguage) => !SCRIPTS[language];
