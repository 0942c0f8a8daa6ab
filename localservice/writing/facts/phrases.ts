import { ENGLISH } from '../text/languages.ts';
import type { Outline } from '../text/outline.ts';
import { baseForm, isAdverb, wordSet } from '../text/words.ts';
import { isEveryday, VAGUE_OPENERS } from './subjects.ts';
import { mentionOf, type Finder } from './terms.ts';

const PREPOSITION = 'in|into|through|via|from|to|of|at|by|on|onto|with|between|across|against|inside|within';
/** "into the left ventricle through": between a preposition with its article and the next small word stands a noun. */
const PHRASE = new RegExp(
  `(?<=(?:^| )(?:${PREPOSITION}) (?:the|an?) )((?:\\p{Ll}[\\p{Ll}-]+ ){1,2}\\p{Ll}{3,})(?=[.,;:)]| (?:${PREPOSITION}|and|or|that|which|where|when|is|are|was|were|during|as|for)(?![\\p{L}-]))`,
  'giu',
);
const PLACES_AND_TIMES = wordSet(`amount beginning bottom case century day decade edge end front half hand kind level
  line list lot middle moment month number order pair period place position range rest row series set side size sort
  start time top total week year`);

const phrasesIn = (text: string) => (text.match(PHRASE) ?? []).filter((phrase) => phrase === phrase.toLowerCase());

/**
 * Finds phrases that the text tells from others of their kind, such as "left ventricle" where it also has a right one:
 * those are worth knowing, and the others make good wrong answers.
 */
export function phraseFinder({ sentences, language }: Outline): Finder {
  const headOf = (phrase: string) => baseForm(phrase.split(' ').at(-1) ?? '');
  const isTelling = (phrase: string) => {
    const words = phrase.split(' ');
    const [first = ''] = words;
    if (words.some((word) => language.smallWords.has(word))) return false;
    return (
      !VAGUE_OPENERS.has(first) && !isAdverb(first) && !PLACES_AND_TIMES.has(headOf(phrase)) && !isEveryday(phrase)
    );
  };
  const phrases = language === ENGLISH ? sentences.flatMap(({ text }) => phrasesIn(text)).filter(isTelling) : [];
  const kinds = Map.groupBy(new Set(phrases), headOf);
  const kinOf = (phrase: string) =>
    (kinds.get(headOf(phrase)) ?? []).filter((other) => !other.includes(phrase) && !phrase.includes(other));

  return {
    kinOf,
    mentionsIn: (text) =>
      phrasesIn(text)
        .filter((phrase) => isTelling(phrase) && kinOf(phrase).length > 0)
        .reverse()
        .flatMap((phrase) => mentionOf(phrase, text) ?? []),
  };
}
