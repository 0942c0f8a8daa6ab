import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { isInPast, peopleIn } from '../../language/tagger.ts';
import { fold, MONTH, tally, wordsOf } from '../../language/words.ts';
import type { Outline } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import type { KeySentence } from './keySentences.ts';
import { isListed, mentionOf, namesIn, type Finder, type Mention } from './terms.ts';
import { yearFinder } from './years.ts';

const CALENDAR_WORD = new RegExp(`^(?:${MONTH}|\\w+day)$`);
const MOST_KIN = 50;

/** "English" in "English subjects" is only a part of what is meant, and one name of a list is anyone's guess. */
function isWhole(mention: Mention, { smallWords }: Language) {
  const { before, term, after } = mention;
  const next = /^ (\p{L}+)/u.exec(after)?.[1];
  const isInList = isListed(mention) || /^(?: and| or) (?:the )?\p{Lu}/u.test(after);
  const isSubject = before === '' && term.includes(' ');
  const runsOn = next !== undefined && !smallWords.has(fold(next)) && !next.endsWith('ed') && !isSubject;
  return !isInList && !runsOn && !/^['’]|^\. \p{Ll}/u.test(after) && !/[.:] ?$|\([^()]*$/.test(before);
}

const isFullName = (name: string) => name.includes(' ');

/** Finds the people, places and events of a sentence that tells what happened, full names first. */
export function nameFinder(keys: KeySentence[], { language, writesSmall, sentences }: Outline): Finder {
  const uses = tally(keys.flatMap(({ text }) => namesIn(text, language)));
  const usesOf = (name: string) => uses.get(name) ?? 0;
  // The name that stands in every other sentence is guessed without thinking.
  const mostUses = Math.max(3, keys.length / 15);
  const isName = (name: string) =>
    usesOf(name) <= mostUses &&
    (isFullName(name) || usesOf(name) > 1) &&
    /\p{Ll}{2}/u.test(name) &&
    !CALENDAR_WORD.test(name) &&
    // "Level II" is one of several.
    !wordsOf(name).every((word) => writesSmall(word) || /^[IVX]+$/.test(word)) &&
    // "Early" in "Early Maori adapted …" has its capital from the sentence.
    (!writesSmall(wordsOf(name)[0] ?? '') || sentences.some(({ text }) => text.indexOf(name) > 0));

  const tellsWhatHappened = (text: string) =>
    language === ENGLISH ? isInPast(text) : !!patternsOf(language).leaning || yearFinder.mentionsIn(text).length > 0;
  const best = [...uses.keys()].filter(isName).sort((a, b) => usesOf(b) - usesOf(a));
  const sortOf = (name: string) => `${isFullName(name)} ${peopleIn(name).length > 0}`;
  const sorts = Map.groupBy(best.slice(0, MOST_KIN), sortOf);

  return {
    kinOf(name) {
      const words = new Set(wordsOf(name));
      return (sorts.get(sortOf(name)) ?? []).filter((other) => !wordsOf(other).some((word) => words.has(word)));
    },
    mentionsIn: (text) =>
      namesIn(text, language)
        .filter((name) => isName(name) && tellsWhatHappened(text))
        .sort((a, b) => Number(isFullName(b)) - Number(isFullName(a)))
        .flatMap((name) => mentionOf(name, text) ?? [])
        .filter(
          (mention) =>
            isWhole(mention, language) &&
            (isFullName(mention.term) || !/\b(?:the|an?|l[ae]|el) $/i.test(mention.before)),
        ),
  };
}
