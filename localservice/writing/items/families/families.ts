// Terms that are taught side by side.
import type { Language } from '../../../language/languages/language.ts';
import { fold } from '../../../language/words.ts';
import { ENGLISH_TERMS } from './english.ts';
import { FRENCH } from './french.ts';
import { GERMAN } from './german.ts';
import { SPANISH } from './spanish.ts';

/** The first ending that fits tells the plural. */
const PLURALS: Record<string, [ending: RegExp, plural: string][]> = {
  de: [
    [/ismus$/u, 'ismen'],
    [/(?:um|us|ma)$/u, 'en'],
    [/(?:ung|heit|keit|schaft|on|tät|ik|or|[ae]n[tz]|ist|[^ae]ur|ei)$/u, '$&en'],
    [/(?:e[lnr]|chen|lein)$/u, '$&'],
    [/e$/u, 'en'],
    [/$/u, 'e'],
  ],
  en: [
    [/(?<=[^aeiou])y$/u, 'ies'],
    [/sis$/u, 'ses'],
    [/(?:s|x|z|[cs]h)$/u, '$&es'],
    [/$/u, 's'],
  ],
  fr: [
    [/[sxz]$/u, '$&'],
    [/al$/u, 'aux'],
    [/eau$/u, 'eaux'],
    [/$/u, 's'],
  ],
  es: [
    [/[sx]$/u, '$&'],
    [/z$/u, 'ces'],
    [/ón$/u, 'ones'],
    [/[aeiouáé]$/u, '$&s'],
    [/$/u, 'es'],
  ],
};
/** "Appareils de Golgi" */
const COMPLEMENT = / (?:(?:de|del|à|a|en|no) |d['’]).*$/u;

function inSeveral(term: string, code: string) {
  // The adjective of a German noun would need an ending of its own.
  if (code === 'de' && term.includes(' ')) return undefined;
  const [complement = ''] = COMPLEMENT.exec(term) ?? [];
  const words = term.replace(COMPLEMENT, '').split(' ');
  const plurals = words.map((word, index) => {
    // "Ionic bonds"
    if (code === 'en' && index < words.length - 1) return word;
    const [ending, plural] = PLURALS[code]!.find(([each]) => each.test(word))!;
    return word.replace(ending, plural);
  });
  return plurals.join(' ') + complement;
}

/** For each term, and for its plural, the other terms of its lines in the same number */
function indexOf(text: string, code: string) {
  const index = new Map<string, string[][]>();
  for (const line of text.trim().split('\n')) {
    const members = line.split(', ').map((member) => {
      const [one = '', several = inSeveral(one, code)] = member.split('/');
      return [one, several === one ? undefined : several];
    });
    for (const number of [0, 1]) {
      const family = members.flatMap((member) => member[number] ?? []);
      for (const term of family)
        index.set(fold(term), [...(index.get(fold(term)) ?? []), family.filter((other) => other !== term)]);
    }
  }
  return index;
}

const TEXTS: Record<string, string> = { en: ENGLISH_TERMS, de: GERMAN, fr: FRENCH, es: SPANISH };
const indexes = new Map<string, ReturnType<typeof indexOf>>();

/** What is taught beside a term, once for each field that has it: "Kationen" beside "Anionen". */
export function familiesOf(term: string, { code = '' }: Language): string[][] {
  const text = TEXTS[code];
  if (!text) return [];
  const index = indexes.get(code) ?? indexOf(text, code);
  indexes.set(code, index);
  return index.get(fold(term)) ?? [];
}
