import { languageOfSentence } from '../../../ground/language/languageOf.ts';
import { ENGLISH } from '../../../ground/language/languages/english.ts';
import type { Language } from '../../../ground/language/languages/language.ts';
import { remembering } from '../../../ground/language/remembering.ts';
import { baseForm, contentWords, fold, wordsOf } from '../../../ground/language/words.ts';

const read = remembering((words) => {
  // "What's" is also typed without its apostrophe.
  const typed = `${words} ${words.replaceAll("'", '')}`;
  return { stems: new Set(contentWords(typed, new Set())), forms: new Set(wordsOf(typed).map(baseForm)) };
}, 20);

export const knowsAsking = ({ asking }: Language) => asking !== undefined;

/**
 * Tells whether a word of the question only asks. `language` is that of the text, in which a short question may stand
 * without showing it.
 */
export function askingIn(question: string, language?: Language) {
  const languages = new Set([ENGLISH, language, languageOfSentence(question)]);
  const lists = [...languages].flatMap((each) => (each?.asking ? read(each.asking) : []));
  return (word: string) => {
    const [form, stem = ''] = [baseForm(word), ...contentWords(word, new Set())];
    // "The Maine" and "working memory" share but their stems with "main" and "work".
    return lists.some(({ stems, forms }) => forms.has(form) || (stems.has(stem) && !/(?:e|ing)$/.test(form)));
  };
}

/** What a message opens with that asks for something new, and not what an answer may open with, such as "when". */
const ASKS_ANEW =
  /^(?:what|who|whom|whose|why|which|explain|describe|define|compare|tell me|give|list|summar|was|wer|warum|wieso|weshalb|welche|erklar|beschreib|nenn|gib|vergleich|fass|que|qu'est|c'est quoi|qui|quel|pourquoi|explique|decris|donne|quien|cual|por que|explica|dame|dime|resum)/;
/** The same in a sentence that ends as a question. */
const ALSO_ASKS =
  /^(?:when|where|how|does|do|can|wann|wo|wie|gibt|quand|comment|ou|combien|cuando|donde|como|cuanto)(?!\p{L})/u;

export function asksAnew(message: string) {
  const opening = fold(message.trim()).replace(/^[¿¡"]+/, '');
  return ASKS_ANEW.test(opening) || (/\?\W*$/.test(opening) && ALSO_ASKS.test(opening));
}
