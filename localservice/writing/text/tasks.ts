// "Write the formula" is something to do, and no term.
import type { Language } from '../../language/languages/language.ts';

const TASKS: Record<string, RegExp> = {
  en: /^\p{L}+ (?:an?|the|your|each|one) \p{L}/iu,
  de: /^\p{Lu}\p{L}+ (?:\p{L}+ )*\p{Ll}{3,}(?:en|ern|eln)$/u,
  fr: /^\p{L}{2,}(?:er|ir|re) (?:(?:les?|la|une?|son|sa|ses) |l['’])/iu,
  es: /^\p{L}{2,}[aei]r(?:se)? (?:al?|con|el|en|l[ao]s?|sin|una?|\p{L}+[ao]s) /iu,
};

/**
 * Spanish gets a trailing space because its pattern ends in one, so "abrir puertas" can match at
 * its very end; a language without a pattern gives false.
 */
export const isTask = (term: string, { code = '' }: Language) =>
  TASKS[code]?.test(`${term}${code === 'es' ? ' ' : ''}`) ?? false;
