// Which unknown words of a question only name what it is about, so that nobody has to know them to work it out.
import { isAlwaysCapital } from '../../../ground/language/commonWords.ts';
import { languageOfSentence } from '../../../ground/language/languageOf.ts';
import type { Language } from '../../../ground/language/languages/language.ts';
import { withAllFigures } from '../../../ground/language/numberWords.ts';
import { remembering } from '../../../ground/language/remembering.ts';
import { tokensOf, type Token } from '../../../ground/language/tokens.ts';
import { CHANGING } from './changingWords.ts';
import { isSameWord } from './sameWord.ts';
import { fold } from './written.ts';

/** In the order of the tables of words. */
const CODES = ['en', 'de', 'es', 'fr'];

/** They say nothing about numbers, and name nothing either. */
const PLAIN = [
  'her his their its my our a an the is are was were be been has have had it this that these there in on into at of and who which lies stands sits contains holds hold steady constant full fair occupies occupy produces produce transfers transfer switched long wide high tall',
  'sein seine seinen seinem seiner ihr ihre ihren ihrem ihrer der die das den dem des ein eine einen einem einer ist sind war hat haben es in im an am zur zum und befindet befinden liegt liegen steht stehen gross kommen konstant konstanten konstanter gleichmassig lang breit hoch tief dafur',
  'el la los las lo un una su sus mi mis es son sea esta estan ha han hay tiene tienen tengo este estos estas de del en y le que durante ocupa ocupan produce producen mide miden contiene contienen constante dar largo ancho alto separa separan',
  'y le la les l un une du des son sa ses mon ma mes est sont a ont ai au aux de d en et dans qui que qu c ce cet cette ces soit mesure mesurent contient contiennent occupe occupent constante constant quoi long large haut',
].map((words) => new Set(words.split(' ')));

export type MereNames = {
  /** The place of the text's language in the tables of words. */
  language: number;
  /**
   * A plain word says nothing at all. One that is only told, such as a verb, is not known to change a number, but nobody
   * knows that it doesn't. Any other does, or the question asks for it.
   */
  kindOf: (word: string) => 'name' | 'plain' | 'told' | undefined;
};

/** "Triplicamos" and "dreifach" multiply, whatever their ending. */
const MULTIPLIES =
  /^(?:half|semi-?|demi-|hemi|doub|dobl|dupli|tripl|treb|quadrup|cuadrup|quintup)|halb|doppel|(?:zwei|drei|vier|fünf|zehn)f/;

/** Behind "une" or "de 20" stands a noun, whatever else it may be elsewhere. */
const OPENS_NOUN = /^(?:un[ae]?|unos|unas|des|du|del|al|d|de|cette|cet|ces|est[ao]s|mis|mes|sus|ses|\d.*)$/;
const INFINITIVE = /(?:[aei]r|re)$/;

function isNaming({ kind, low, text }: Token, at: number, tokens: Token[], language: Language) {
  const [before, next] = [tokens[at - 1], tokens[at + 1]];
  // Each sentence begins with a capital, and in German many a noun does.
  if (language.capitals === 'nouns' && !before) return isAlwaysCapital(text, language);
  if (language.nounFirst && before && OPENS_NOUN.test(before.low) && !INFINITIVE.test(low)) return true;
  return kind === 'noun' || (kind === 'adjective' && (before?.kind === 'noun' || next?.kind === 'noun'));
}

export const mereNamesIn = remembering((text: string): MereNames => {
  const language = languageOfSentence(text);
  const at = CODES.indexOf(language.code ?? '');
  if (at < 0) return { language: at, kindOf: () => undefined };
  const sentences = text
    .split(/(?<=[.?!;\n])\s+/)
    .map((sentence) => ({ sentence, tokens: tokensOf(sentence, language) }));
  const asked = sentences.findLast(({ sentence }) => sentence.endsWith('?')) ?? sentences.at(-1);
  // What a question asks about has been told, unless it tells all by itself.
  const isAsked = (tokens: Token[]) => tokens === asked?.tokens && !/\d/.test(asked.sentence);
  const told = sentences.flatMap(({ tokens }) => (isAsked(tokens) ? [] : tokens.map(({ low }) => fold(low))));
  const [names, others] = [new Set<string>(), new Set<string>()];
  for (const { tokens } of sentences)
    for (const [index, token] of tokens.entries()) {
      const word = fold(token.low);
      const isKnown = !isAsked(tokens) || told.some((known) => isSameWord(known, word));
      (isKnown && isNaming(token, index, tokens, language) ? names : others).add(word);
    }
  const changes = (word: string) =>
    CHANGING[at]!.has(word) || MULTIPLIES.test(word) || withAllFigures(word, language) !== word;
  const kindOf = (word: string) => {
    if (PLAIN[at]!.has(word)) return 'plain';
    if (changes(word)) return undefined;
    if (names.has(word) && !others.has(word)) return 'name';
    return told.some((known) => isSameWord(known, word)) ? 'told' : undefined;
  };
  return { language: at, kindOf: (word) => kindOf(fold(word)) };
}, 200);
