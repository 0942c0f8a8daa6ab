// Whether words tell what kind of thing something is, which is what makes "X is a …" a definition.
import { headedPhrase, namesThing } from '../text/grammar.ts';
import { baseForm, contentWords, isAdverb, wordSet } from '../text/words.ts';

/** Words by which a writer judges a thing, compares it or counts it among others, instead of saying what it is. */
const JUDGING =
  wordSet(`additional analogous another comparable corresponding equivalent further other related similar such
  bad beautiful best brief certain classic clear common compelling critical crucial dangerous different difficult easy
  effective efficient essential excellent famous fascinating few former fundamental good great growing huge ideal
  important impressive integral interesting key last latter leading main major massive modern necessary nice
  notable only perfect popular possible powerful primary prominent recent remarkable same serious significant
  successful superb surprising tough tremendous typical unusual useful valuable vital well-known wonderful
  worst worthy`);
/** Nouns that stand for something else, or for what is said. */
const EMPTY_HEADS =
  wordSet(`first second third fourth fifth achievement advantage answer aspect benefit case cause challenge claim
  conclusion concern consequence contributor danger disadvantage drawback event example exception expression
  factor fact feat few finding focus follower goal hallmark honor illustration issue kind lot majority matter
  move name nickname one other phrase problem question reason reflection reminder result role sort starting step term
  testament threat title topic type variety victim way winner word`);
/** "A result in which people lose their trust" */
const OPENS_DIFFERENCE = /^(?:in|by|through) which /i;
/** "A word that stands for a noun" is what grammar defines. Elsewhere the sentence speaks of the term's own name. */
const PARTS_OF_SPEECH = wordSet('expression phrase word');
const HAS_CLAUSE = /(?:^|\s)(?:that|which|whose) /i;
/** "A member of the council" belongs to another thing, which it doesn't tell from the rest. */
const BELONGING = wordSet('characteristic component constituent element example feature member');
/** "A type of rock that …" goes on to say what it is. */
const KINDS = wordSet('class form group kind number one part piece process series set sort type variety way');

/** "the third", "the largest": its place among others, which a definition gives only if it means to be one. */
const RANKS = /^(?:Superlative|Comparative|Ordinal)$/;
const GRADING = /^(?:very|so|quite|rather|too|more|most|less|much|far|than)$/i;
/** The smallest of its sort may well be what a thing is, as with a unit or a layer. */
const OUTERMOST =
  /^(?:least|smallest|lowest|highest|outermost|innermost|simplest|widely|newly|fully|partly|partially|directly|usually|often|generally|typically|sometimes|commonly|not)$/i;

const FEWEST_WORDS_BEYOND_HEAD = 2;

/** "A mass of ice" may be many things. "A mass of ice that creeps downhill" is only one. */
export function tellsApart(phrase: string): boolean {
  if (/^(?:when|where|how|what|being|having|any|anything|something|one|each|those) /i.test(phrase)) return true;
  if (HAS_CLAUSE.test(phrase)) return true;
  const { modifiers, head, rest } = headedPhrase(phrase);
  // Of all parts, only one is the outermost.
  if (modifiers.some(({ text }) => /\p{L}{2}(?:most|est)$/u.test(text))) return true;
  if (/^of /i.test(rest) && KINDS.has(baseForm(head ?? ''))) return tellsApart(rest.slice('of '.length));
  return contentWords(rest).length > 0;
}

/**
 * `isMarked`: of a term that its writer marks, so that "the longest side of a right triangle" is meant to define it.
 * "A mass of ice that creeps downhill", but neither "a recent development" nor "an effective sculptor of rock".
 */
export function tellsKind(phrase: string, isMarked = false) {
  if (/^(?:when|where|how|what|being|having|any|anything|something|one that) /i.test(phrase)) return true;
  if (/^one of (?!(?:the )?(?:two|three|four) )/i.test(phrase)) return false;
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
  if (!head || GRADING.test(head) || isJudging) return false;
  if (BELONGING.has(baseForm(head)) && /^of /i.test(rest)) return false;
  const isKind = KINDS.has(baseForm(head)) && /^of /i.test(rest);
  const isPartOfSpeech = PARTS_OF_SPEECH.has(baseForm(head)) && HAS_CLAUSE.test(rest);
  const isExempt = isTheOne || isKind || isPartOfSpeech || OPENS_DIFFERENCE.test(rest);
  if (EMPTY_HEADS.has(baseForm(head)) && !isExempt) return false;
  return rest.split(' ').filter(Boolean).length + modifiers.length >= FEWEST_WORDS_BEYOND_HEAD && namesThing(phrase);
}
