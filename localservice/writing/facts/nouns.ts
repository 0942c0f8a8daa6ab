import { rankOf } from '../../language/commonWords.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { hasVerb, isAboutPeople, nounsIn } from '../../language/tagger.ts';
import { baseForm, isUnspaced, tally, wordsOf } from '../../language/words.ts';
import type { Outline } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { isListed, isTerm, mentionOf, type Finder, type Mention } from './terms.ts';

/** "In vielen Ländern": as an answer, or beside one, the noun would stand in a form of its own. */
const IS_DATIVE = /(?:^| )(?:aus|bei|den|in|mit|nach|von|zu|\p{L}+en) $/iu;

/** "Treaty" in "Treaty of Versailles" is only a piece of a name. */
function isWhole({ before, term, after }: Mention, language: Language) {
  const { capitals } = language;
  if (capitals === 'nouns' && /e?[lr]?n$/.test(term) && IS_DATIVE.test(before)) return false;
  if (/[(（][^)）]*$/.test(before) || /^ (?:\p{Lu}|[$€£]?\d)/u.test(after)) return false;
  if (patternsOf(language).belongsToNoun?.test(after)) return false;
  if (!capitals) return true;
  if (!/(?:^|[\s"“„«'’])$/.test(before) || !/^(?:$|[\s.,;:"”“»])/.test(after)) return false;
  const isPiece =
    /\p{Lu}(?:\.|\p{L}*(?: of| de| di)?) $/u.test(before) || /^ (?:of|de|del|di|du) (?:the )?\p{Lu}/u.test(after);
  return capitals === 'nouns' || !/^\p{Lu}/u.test(term) || before === '' || !isPiece;
}

/** "Formation of rival alliances" tells too little to ask for one of its words. */
const nounsOfClause = (text: string) => (hasVerb(text) ? nounsIn(text) : []);

/** Words of a lower rank are known to everybody. Those of a higher one are worth learning where the text returns to them. */
const EVERYDAY_RANK = 5000;
/** A list may miss an everyday word, but seldom one of this length. */
const LEARNED_LENGTH = 8;

/** Finds the nouns that a student has to learn, those first to which the text returns. */
export function nounFinder({ language, sentences, writesSmall }: Outline): Finder {
  const uses = tally(sentences.flatMap(({ words }) => [...new Set(words.map(baseForm))]));
  // The subject of the whole text is guessed without thinking.
  const mostUses = Math.max(3, sentences.length / 8);

  function isWorthLearning(word: string) {
    const [rank, useCount] = [rankOf(word, language), uses.get(baseForm(word)) ?? 0];
    const isRare = rank === undefined && (language === ENGLISH || isUnspaced(word) || word.length >= LEARNED_LENGTH);
    return useCount <= mostUses && (isRare || ((rank ?? Infinity) > EVERYDAY_RANK && useCount > 1));
  }
  const usesOf = (noun: string) => Math.min(...wordsOf(noun).map((word) => uses.get(baseForm(word)) ?? 0));

  return {
    mentionsIn: (text) =>
      (language === ENGLISH ? nounsOfClause(text) : (text.match(patternsOf(language).nouns ?? /(?!)/) ?? []))
        .filter((noun) => !writesSmall(noun) || language.capitals !== 'nouns')
        .filter((noun) => language !== ENGLISH || !(isAboutPeople(noun) || / \S+ing$/.test(noun)))
        .filter(
          (noun) =>
            isTerm(noun, language) && !patternsOf(language).vague?.test(noun) && wordsOf(noun).some(isWorthLearning),
        )
        .sort((a, b) => usesOf(b) - usesOf(a))
        .flatMap((noun) => mentionOf(noun, text) ?? [])
        .filter((mention) => isWhole(mention, language) && !isListed(mention)),
  };
}
