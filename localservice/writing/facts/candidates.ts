// The words of a sentence that may be a term, and what speaks for it.
import { rankOf } from '../text/commonWords.ts';
import { nounsIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { wordsOf } from '../text/words.ts';
import { claimsIn, meaningBeside } from './claims.ts';
import { isGivenAsName, namedIn, subjectOf } from './definitions.ts';
import { inFull } from './inFull.ts';
import { MAX_SENTENCE_LENGTH } from './standalone.ts';
import { isEveryday, isInHeading, isRealSubject, recurs } from './subjects.ts';
import { bareTerm, isTerm, mentionOf, type Mention } from './terms.ts';

/** What suggests that some words are a term, and how much that counts. */
export const EVIDENCE = { glossary: 7, bold: 5, named: 4, heading: 4, listed: 3, subject: 2 };
type Evidence = keyof typeof EVIDENCE;

/** `text` is the sentence as it reads on its own. */
export type Candidate = { mention: Mention; text: string; sentence: Sentence; evidence: Evidence };

/** Whether the writer shows that the words are a term, so that a meaning may stand beside them in passing. */
export const isMarked = (evidence: Evidence) => evidence === 'bold' || evidence === 'named' || evidence === 'listed';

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

function namesNoun(term: string, text: string, { language, writesLarge, writesSmall }: Outline) {
  if (!text.startsWith(term)) return true;
  const words = wordsOf(term);
  if (language.capitals === 'names') return writesLarge(words[0] ?? '') && !writesSmall(words[0] ?? '');
  return language.capitals !== 'nouns' || writesLarge(words.at(-1) ?? '') || NOUN_ENDING.test(words.at(-1) ?? '');
}

export function candidatesIn(sentence: Sentence, outline: Outline): Candidate[] {
  const { language } = outline;
  if (sentence.entry || sentence.isStep || sentence.text.length > MAX_SENTENCE_LENGTH) return [];
  const text = inFull(sentence, outline);
  const found = (evidence: Evidence, terms: (string | null | undefined)[]) =>
    terms.flatMap((words) => {
      const term = bareTerm(words ?? '');
      const mention = isTerm(term, language) && mentionOf(term, text);
      return mention && !isCutShort(mention, language) ? { mention, text, sentence, evidence } : [];
    });

  const bold = found('bold', language === ENGLISH ? sentence.bold.filter(mayNameThing) : sentence.bold);
  const claims = claimsIn(text, language).filter(
    ({ term }) => !language.vague?.test(term) && namesNoun(term, text, outline),
  );
  const guessed =
    language === ENGLISH
      ? [
          ...found('named', namedIn(text)),
          ...found('heading', [sentence.heading]),
          ...found('subject', [subjectOf(text)]),
          ...found('listed', sentence.isListed ? nounsIn(text).filter((noun) => text.startsWith(noun)) : []),
        ]
      : claims.flatMap(({ term, isPlain }) => found(isPlain ? 'subject' : 'named', [term]));
  // The writer's own marks say best where a term begins and ends.
  const overlapsBold = ({ mention: { term } }: Candidate) =>
    bold.some(({ mention }) => mention.term.includes(term) || term.includes(mention.term));
  return [...bold, ...guessed.filter((candidate) => !overlapsBold(candidate))];
}

export const ARTICLE_LENGTH = 'Eine '.length;

export function isNamed({ mention, text }: Candidate, { language }: Outline) {
  if (language === ENGLISH && isGivenAsName(mention)) return true;
  const named = language === ENGLISH ? namedIn(text) : claimsIn(text, language).map((claim) => claim.term);
  return named.some((words) => words.includes(mention.term));
}

const ENOUGH_USES = 3;
/** "La forma del cristal": one of many, and no term of its own. */
const OF_ANOTHER = / (?:del|du|des|dell[aeo]|do|da|dos|das|de l(?:[ao]s?|es?) ?|de l['’])/;

/** "The façade is the side that …" tells of one façade, unless the text is about them. */
const IDENTIFIES = /^ (?:ist|est|es|è|é) (?:(?:d(?:er|ie|as)|l[ae]|el|il|lo|[oa]) |l['’])/;
const isRare = (term: string, language: Language) =>
  [term, term.replace(/(?:e[nrs]?|n|s)$/, '')].every((word) => rankOf(word, language) === undefined);
/** "The texts are entries that …" tells of those at hand. */
const isAboutThose = ({ before, term, after }: Mention, language: Language) =>
  /^(?:Die|Les|L[ao]s) $/.test(before) && /^ (?:sind|sont|son) /.test(after) && !isRare(term, language);

/** Whether weaker evidence than the writer's own mark is borne out by the text. */
export function isBorneOut(candidate: Candidate, uses: number[], outline: Outline) {
  const { mention, sentence, evidence } = candidate;
  const { before, term, after } = mention;
  const { language } = outline;
  switch (evidence) {
    case 'subject':
      if (language === ENGLISH) return isRealSubject(mention, sentence, uses);
      return (
        (isInHeading(term, sentence) ||
          (!isAboutThose(mention, language) && (!IDENTIFIES.test(after) || uses.length >= ENOUGH_USES))) &&
        (!OF_ANOTHER.test(term) || /^\p{Lu}/u.test(term) || uses.length >= ENOUGH_USES) &&
        recurs(term, sentence, uses, language)
      );
    case 'heading':
      // Under "Taxation", the "policies" of "Taxation policies vary" are no verb.
      return !isEveryday(term) && !/^ \p{Ll}{3,}s (?!(?:an?|the|of|in|to|from|with|by|that|when|as) )/u.test(after);
    case 'listed':
      // "Blood leaves the heart" explains no word.
      return term.includes(' ') || rankOf(term, ENGLISH) === undefined;
    case 'bold':
      if (outline.stressesInBold && !/\p{Ll} (?:de )?\p{Lu}/u.test(term))
        return meaningBeside(mention, language) !== undefined;
      if (before === '' && /^(?::|,(?! (?:an?|the|or) ))/.test(after)) return false;
      return (language.beforeNoun?.test(before) ?? true) || isNamed(candidate, outline);
    default:
      return true;
  }
}
