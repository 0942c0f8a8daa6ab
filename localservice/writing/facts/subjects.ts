// "X is a …" has the form of a definition far more often than it is one.
import { rankOf } from '../text/commonWords.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import type { Sentence } from '../text/outline.ts';
import { fold, isAdverb, wordSet, wordsOf } from '../text/words.ts';
import { termKey, type Mention } from './terms.ts';

const EVERYDAY_NOUNS =
  wordSet(`analogy answer approach aim advantage alternative benefit case catch cause challenge choice
  conclusion consequence default difference difficulty disadvantage downside drawback effect example exception
  explanation fact factor feature focus following former goal idea issue key latter lesson method name number option
  outcome part point problem purpose question reason result rule law theory principle situation solution step task thing today topic trick
  truth type use value way word`);
export const VAGUE_OPENERS = wordSet(`final main major key important common typical good best
  simple simplest easiest biggest largest obvious similar different new old real actual possible likely current
  original first second third fourth fifth last next same other less more lower higher fewer whole entire single certain given several two three four using doing suppose
  assume say`);

/** "The reason", "a good example": words that any text uses to talk about its real subject. */
export function isEveryday(term: string) {
  const [head = ''] = termKey(term).split(/ (?:of|for|in|to) /);
  const words = head.split(' ');
  return EVERYDAY_NOUNS.has(words.at(-1) ?? '') && (words.length === 1 || /example|reason|way|thing/.test(head));
}

/** "Inside the capsule is …" */
const PLACE = /^(?:inside|outside|beneath|behind|beside|around|across|among|near|along|next to) /i;
const ANNOUNCED = /^["”]? (?:\(.*\) |of \S+ )?(?:(?:is|are|can be) defined|refers to|means)/;
/** "Newton's first law says that …", but not "The teacher says that …" */
const RULE = /\b(?:laws?|principle|theorem|theory|rule|hypothesis|postulate|axiom|doctrine|model|perspective)\b/i;
/** A text explains a term when it brings it up, not after pages of using it. */
const MOST_USES_BEFORE = 3;

/** A word that few use in everyday talk is explained because readers need it. */
const LEARNED_RANK = 4000;
const isLearned = (term: string, language: Language) =>
  wordsOf(term).some((word) => (rankOf(word, language) ?? Infinity) > LEARNED_RANK);

export const isInHeading = (term: string, { heading }: Sentence) =>
  ` ${termKey(heading ?? '')} `.includes(` ${termKey(term)} `);

const FEWEST_USES = 3;

/** Whether a text comes back to a term, has it in its heading, or has to explain it since few know it. */
export const recurs = (term: string, sentence: Sentence, uses: number[], language: Language) =>
  uses.length >= FEWEST_USES || isInHeading(term, sentence) || isLearned(term, language);

/** Nouns that stand for many: "Mammals are a class of …" */
const MANY = /^ are (?:\w+ )?an? (?:\w+ )?(?:class|collection|family|form|group|kind|network|set|series|system|type)\b/;

/** Whether the subject of an "is a" sentence, which nothing else marks as a term, is one. `uses` as `findUses` gives them. */
export function isRealSubject({ before, term, after }: Mention, sentence: Sentence, uses: number[]) {
  const [first = '', ...rest] = fold(term).split(' ');
  const article = /\b(an?|the) $/i.exec(before)?.[1]?.toLowerCase();
  const isOneOfAKind = article !== undefined && article !== 'the';
  if (PLACE.test(term)) return false;
  // "A solution is a mixture …" in a text about solutions.
  if (isEveryday(term)) return isOneOfAKind && rest.length === 0 && uses.length >= 4;
  if (/^(?:first|second|third|last|next)$/.test(first) && !/^(?:law|amendment)/.test(rest[0] ?? 'law')) return false;
  if ((rest.length > 0 && isAdverb(first)) || /(?<!\p{Lu}\p{L}+)['’]s /u.test(term)) return false;
  if (/^ (?:\([^()]*\) )?(?:says|states) that/.test(after)) return RULE.test(term);
  // "Less water means …" tells what follows from it.
  if (ANNOUNCED.test(after)) return !VAGUE_OPENERS.has(first);
  // "Women are a reflection of …" tells something of them, not what they are.
  if (/^ are (?:\w+ )?an? /.test(after) && !MANY.test(after)) return false;
  if (isInHeading(term, sentence)) return true;
  const isPhrase = / (?:of|for|in|to) \p{Ll}/u.test(term) || (rest.length > 0 && first.endsWith('ing'));
  if ((VAGUE_OPENERS.has(first) || isPhrase) && uses.length < 3) return false;
  if (isOneOfAKind) return true;
  // "The river is a …" and "Peter was a newcomer" are pieces of a story, but not "The Hanseatic League was a …".
  if (/^\p{Lu}\S* (?:\S+ )*\p{Lu}/u.test(term) || (before !== '' && /^\p{Lu}/u.test(term))) return true;
  const isRecurring = uses.length >= FEWEST_USES;
  if (/^ was /.test(after)) return isRecurring && !article;
  if (!isLearned(term, ENGLISH) || (article === 'the' && !isRecurring)) return false;
  return (uses[MOST_USES_BEFORE] ?? Infinity) >= sentence.position;
}
