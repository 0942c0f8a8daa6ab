import { languageOfSentence } from '../../ground/language/languageOf.ts';
import type { Language } from '../../ground/language/languages/language.ts';
import { SPANISH } from '../../ground/language/languages/spanish.ts';

/** Where question and model answer are nearly all formula, what was typed may show the language. */
export function languageOfAnswer(asked: string, typed: string): Language {
  if (asked.includes('¿')) return SPANISH;
  const words = asked.replace(/\$[^$]*\$/g, ' ');
  const language = languageOfSentence(words);
  return language.commonWords ? language : languageOfSentence(`${words} ${typed}`);
}
