// Whether words tell what kind of thing something is, which is what makes "X is a …" a definition.
import { headedPhrase, namesThing } from '../text/grammar.ts';
import { baseForm, isAdverb, wordSet } from '../text/words.ts';

/** Words by which a writer judges a thing, or counts it among others, instead of saying what it is. */
const JUDGING =
  wordSet(`bad beautiful best brief certain classic clear common compelling critical crucial dangerous different difficult easy
  effective essential excellent famous fascinating few former fundamental good great growing huge ideal
  important impressive integral interesting key last latter leading main major massive modern necessary nice
  notable only perfect popular possible powerful primary prominent recent remarkable same serious significant
  successful superb surprising tough tremendous typical unusual useful valuable vital well-known wonderful
  worst worthy`);
/** Nouns that stand for something else, or for what is said. */
const EMPTY_HEADS =
  wordSet(`first second third fourth fifth advantage answer aspect benefit case cause challenge concern consequence contributor
  danger disadvantage drawback example exception factor feature few focus follower goal hallmark illustration issue
  kind lot majority matter one  other   problem question reason reflection reminder result  role
     starting  testament  threat topic type variety victim way winner`);
/** "A type of rock that …" goes on to say what it is. */
const KINDS = wordSet('kind type form piece set series number one part way process');

/** "the third", "the largest": its place among others, which a definition gives only if it means to be one. */
const RANKS = /^(?:Superlative|Comparative|Ordinal)$/;
const GRADING = /^(?:very|so|quite|rather|too|more|most|less)$/i;
/** The smallest of its sort may well be what a thing is, as with a unit or a layer. */
const OUTERMOST =
  /^(?:least|smallest|lowest|highest|outermost|innermost|simplest|widely|newly|fully|partly|partially|directly|usually|often|generally|typically|sometimes|commonly|not)$/i;

const FEWEST_WORDS_BEYOND_HEAD = 2;

/**
 * `isMarked`: of a term that its writer marks, so that "the longest side of a right triangle" is meant to define it.
 * "A mass of ice that creeps downhill", but neither "a recent development" nor "an effective sculptor of rock".
 */
export function tellsKind(phrase: string, isMarked = false) {
  if (/^(?:when|where|how|what|any|anything|something|one that) /i.test(phrase)) return true;
  const { modifiers, head, rest } = headedPhrase(phrase.replace(/^one of /i, ''));
  // "Able to support themselves", "a form so successful that …"
  if (modifiers.some(({ tags }) => tags.includes('Infinitive')) || /^(?:so|as|too) /i.test(rest)) return false;
  // "The main character" of a story is one, "a main character" any.
  const isTheOne = isMarked && /^the /i.test(phrase);
  const isJudging = modifiers.some(({ text, tags }) => {
    if (JUDGING.has(text.toLowerCase())) return !isTheOne;
    return (
      !OUTERMOST.test(text) &&
      (isAdverb(text) || GRADING.test(text) || (!isMarked && tags.some((tag) => RANKS.test(tag))))
    );
  });
  if (!head || isJudging) return false;
  if (!isTheOne && EMPTY_HEADS.has(baseForm(head)) && !(KINDS.has(baseForm(head)) && /^of /i.test(rest))) return false;
  return rest.split(' ').filter(Boolean).length + modifiers.length >= FEWEST_WORDS_BEYOND_HEAD && namesThing(phrase);
}
