import { fold } from './words.ts';

const LANGUAGES = ['en', 'de', 'fr', 'es', 'it', 'pt'];
const LETTERS = Array.from('ABCDEFGHIJKLMNOPQRSTUVWXYZ');
let names: ReadonlySet<string> | undefined;

const ARTICLE = /^(?:the|der|die|les?|la|el|los|las) |^l['’]/i;

/** "France", "España", "the Netherlands" */
export function namesCountry(term: string) {
  names ??= new Set(
    LANGUAGES.flatMap((locale) => {
      const regions = new Intl.DisplayNames(locale, { type: 'region', fallback: 'none' });
      return LETTERS.flatMap((first) => LETTERS.map((second) => fold(regions.of(first + second) ?? '')));
    }).filter(Boolean),
  );
  return names.has(fold(term.replace(ARTICLE, '')));
}
