// The words of a sentence that may be a term, and what bears them out.
import { rankOf } from '../text/commonWords.ts';
import { isAdjective, nounsIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { wordsOf } from '../text/words.ts';
import { claimsIn, IS_ONE, meaningBeside, newsIn } from './claims.ts';
import { inFull } from './inFull.ts';
import { MAX_SENTENCE_LENGTH } from './standalone.ts';
import { bareTerm, isTerm, mentionOf, termKey, type Mention } from './terms.ts';

/** How a text marks a term, and how much that counts. */
export const EVIDENCE = { glossary: 7, bold: 5, named: 4, subject: 2 };
type Evidence = keyof typeof EVIDENCE;

/** `text` is the sentence as it reads on its own, and `isNamed` tells that it introduces the term as a name. */
export type Candidate = {
  mention: Mention;
  text: string;
  sentence: Sentence;
  evidence: Evidence;
  meaning?: string;
  isNamed: boolean;
};

/** Where nouns have capitals, so has the adverb with which a sentence opens: "Damit ist die Aufnahme …" */
const NOUN_ENDING =
  /(?:ung|heit|keit|schaft|t[äa]t|ion|ismus|ese|ose|ase|ik|ie|nis|tum|um|us|or|loge|kunde|stoff|zelle)(?:e?n|s)?$/u;

/** "Die sogenannte Sala terrena" has a name of two words, the second of which is no German one. */
const isCutShort = ({ after }: Mention, language: Language) => {
  const next = language.capitals === 'nouns' && /^ (\p{Ll}{4,})/u.exec(after)?.[1];
  return !!next && !/(?:e[mnrst]?|t)$/.test(next) && rankOf(next, language) === undefined;
};

/** "The cell **hyperpolarizes**" has a verb in bold. */
const mayNameThing = (words: string) => !/\p{Ll}e[ds]$/u.test(words) || nounsIn(words).length > 0;

/** Of "die **absolute** Luftfeuchtigkeit", the writer stresses the half that differs. */
function withItsNoun(words: string, text: string, language: Language) {
  const next = text.slice(text.indexOf(words) + words.length);
  const noun =
    language === ENGLISH
      ? isAdjective(words) && /^ \p{Ll}{3,}/u.exec(next)?.[0]
      : language.capitals === 'nouns' && /^\p{Ll}+e[nrs]?$/u.test(words) && /^ \p{Lu}[\p{L}-]+/u.exec(next)?.[0];
  return noun && (language !== ENGLISH || nounsIn(noun).length > 0) ? words + noun : words;
}

function namesNoun(term: string, text: string, { language, writesLarge }: Outline) {
  if (language.capitals !== 'nouns' || !text.startsWith(term)) return true;
  const last = wordsOf(term).at(-1) ?? '';
  return writesLarge(last) || NOUN_ENDING.test(last);
}

export function candidatesIn(sentence: Sentence, outline: Outline): Candidate[] {
  const { language } = outline;
  const { entry } = sentence;
  if ((entry && !entry.isBare) || sentence.isStep || sentence.text.length > MAX_SENTENCE_LENGTH) return [];
  const text = entry?.meaning ?? inFull(sentence, outline);
  const claims = claimsIn(text, language, sentence.bold).filter(
    ({ term }) =>
      (sentence.bold.length > 0 || !language.vague?.test(term.split(/ (?:de|del|du|of|von) /)[0] ?? '')) &&
      namesNoun(term, text, outline),
  );
  const candidateFor = (evidence: Evidence, words: string): Candidate | [] => {
    const term = bareTerm(words);
    const mention = isTerm(term, language) ? mentionOf(term, text) : undefined;
    if (!mention || isCutShort(mention, language)) return [];
    if (language.capitals === 'nouns' && !/\p{Lu}/u.test(term)) return [];
    const claim = claims.find(({ term: claimed, meaning }) => meaning && termKey(claimed) === termKey(term));
    const meaning = claim?.meaning ?? (evidence === 'bold' ? meaningBeside(mention, language) : undefined);
    const isNamed = claims.some(({ term: claimed, isPlain }) => !isPlain && claimed.includes(mention.term));
    return { mention, text, sentence, evidence, meaning, isNamed };
  };

  const marked = sentence.bold.filter((words) => language !== ENGLISH || mayNameThing(words));
  const bold = (entry ? [] : marked).flatMap((words) => candidateFor('bold', withItsNoun(words, text, language)));
  // The writer's own marks say best where a term begins and ends.
  const overlapsBold = (term: string) =>
    bold.some(({ mention }) => mention.term.includes(term) || term.includes(mention.term));
  const introduced = claims
    .filter(({ term }) => !overlapsBold(term))
    .flatMap(({ term, isPlain }) => candidateFor(isPlain ? 'subject' : 'named', term));
  return [...bold, ...introduced];
}

const FEWEST_USES = 3;
/** A short text hasn't the room to return to its terms. */
const SENTENCES_PER_USE = 10;

const isInHeading = (term: string, { heading }: Sentence) =>
  ` ${termKey(heading ?? '')} `.includes(` ${termKey(term)} `);

/** What few know by its word is explained because readers need it. */
const isLearned = ({ before, term }: Mention, language: Language) =>
  !(before !== '' && language.capitals === 'names' && /^\p{Lu}/u.test(term)) &&
  rankOf(wordsOf(term).at(-1) ?? '', language) === undefined;

/** "Inferior to the notch is …" */
const HAS_PLACE = / (?:to|in|on|at|from|with|within|between) /;
/** "… known as Frigg's Distaff or Freyja's distaff" */
const GIVES_MORE_NAMES = /^\p{Lu}[^,.]* or (?:the )?\p{Lu}/u;
/** "An X is a …" speaks of X in general. "The X is a …" may speak of the one at hand. */
const MEANS_ANY = /(?:^|, )(?:an?|eine?|une?|una?|uma?) $/i;
/** "A more complex process", "the most ideal foundation" */
const COMPARES =
  /(?<!\p{L})(?:more|most|less|least|main|ideal|normal|plus|moins|más|menos|mehr|weniger|meist\p{L}*|größt\p{L}*|häufigst\p{L}*)(?!\p{L})/iu;
/** "The inner bone of the forearm", while "a nocturnal animal" could be any. */
const FEWEST_NEWS_OF_ONE = 3;
const FEWEST_NEWS_OF_KIND = 6;
/** "Un ejemplo es el roble" has them turned round. */
const IS_ANY =
  /^(?:In [^,]+, )?(?:(?:usually|often|generally) )?(?:an?|any\w*|one|something|when|where|eine?|jede[rs]?|une?|tout|una?|cualquier|uma?) /i;

/**
 * Whether a term has a second witness. Any text has an "X is a …" for many things, so there the text has to return to X,
 * and the sentence to speak of X in general or to tell it from others of its kind.
 */
export function isBorneOut(candidate: Candidate, uses: number[], outline: Outline) {
  const { mention, sentence, evidence, meaning, isNamed } = candidate;
  const { before, term, after } = mention;
  const { language } = outline;
  if (evidence === 'subject') {
    const isSubject =
      uses.length >= Math.min(FEWEST_USES, 1 + Math.floor(outline.sentences.length / SENTENCES_PER_USE)) ||
      isInHeading(term, sentence) ||
      (language.takesUp?.test(sentence.text) ?? false) ||
      isLearned(mention, language);
    if (!meaning || HAS_PLACE.test(term)) return false;
    // Later on, a text tells more of its subject than what that is.
    const isAhead =
      uses.indexOf(sentence.position) < Math.max(2, uses.length / 3) ||
      termKey(sentence.heading ?? '') === termKey(term);
    const opensText = sentence === outline.sentences[0] && uses.length >= FEWEST_USES;
    const fewestNews = opensText || IS_ONE.test(meaning) ? FEWEST_NEWS_OF_ONE : FEWEST_NEWS_OF_KIND;
    const tellsEnough = !COMPARES.test(meaning) && newsIn(meaning, term, language.smallWords) >= fewestNews;
    if ((opensText || (outline.marksTerm(term) && isAhead)) && tellsEnough) return true;
    if (!isSubject) return false;
    return (MEANS_ANY.test(before) && IS_ANY.test(meaning)) || (language.difference?.test(meaning) ?? false);
  }
  if (evidence !== 'bold') return !GIVES_MORE_NAMES.test(term + after);
  if (outline.stressesInBold && !/\p{Ll} (?:de )?\p{Lu}/u.test(term)) return meaning !== undefined;
  if (before === '' && /^(?::| [-–—=→] |,(?! (?:an?|the|or) ))/.test(after)) return false;
  return (language.beforeNoun?.test(before) ?? true) || isNamed;
}
