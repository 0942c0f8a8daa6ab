import { rankOf } from '../../language/commonWords.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { hasVerb, nounsIn, peopleIn } from '../../language/tagger.ts';
import { wordsOf } from '../../language/words.ts';
// What of a text is worth a question: less than it tells, since a question is read without it.
import { isShort } from '../facts/bars.ts';
import type { Digest } from '../facts/digest.ts';
import { byWeight, distinctBy, inTextOrder, type Detail, type Fact } from '../facts/fact.ts';
import { gapAt } from '../facts/gaps.ts';
import type { KeySentence } from '../facts/keySentences.ts';
import { bareTerm, isTerm, mentionOf, termKey, type Mention } from '../facts/terms.ts';
import { yearFinder } from '../facts/years.ts';
import { patternsOf } from '../text/patterns.ts';
import { definesTerm, pointsBack, tellsOfTerm } from './questions.ts';

const IS_ARTICLE = /^(?:(?:an?|the|der|die|das|eine?|les?|la|une?|el|l[ao]s|una?) |l['’])?$/i;

/** "Most spirochetes are …", "Viele Einwohner …": what holds for some of them is no way to tell them. */
const SOME =
  /(?:^| )(?:most|many|some|several|few|certain|other|die meisten|viele|einige|manche|andere|la plupart des|certaine?s|plusieurs|beaucoup de|la mayoría de l[ao]s|much[ao]s|algun[ao]s|otr[ao]s) $/iu;
/** "X is also …" adds to what the reader knows of X. */
const ADDS = /^ \p{L}+ (?:also|auch|aussi|également|también) /u;
/** "The slope of the frontier": the term goes on. */
const GOES_ON = /^ (?:of (?:the|an?) |des |der |du |de la |del |de los )/;

/** Whether the gap takes all of its term, and the sentence speaks of that rather than of something with it. */
function isPointOf({ before, term, after }: Mention, language: Language) {
  if (SOME.test(before) || ADDS.test(after) || (IS_ARTICLE.test(before) && GOES_ON.test(after))) return false;
  if (IS_ARTICLE.test(before) && !tellsOfTerm({ before, term, after }, language)) return false;
  const next = /^ \p{L}+/u.exec(after)?.[0];
  if (!next) return true;
  if (language.capitals === 'nouns') return !(/(?:^| )\p{Ll}[^ ]*$/u.test(term) && /^ \p{Lu}/u.test(next));
  if (language !== ENGLISH) return true;
  // "Balance new features with …" and "Refactor code to …" name what to do.
  if (before === '' && (next === ' to' || !hasVerb(`It${after}`))) return false;
  // "A negotiable document": what is meant follows. Where the sentence opens with its term, a verb may look like a noun.
  const nouns = nounsIn(before + term + after);
  return !nouns.some((noun) => noun.startsWith(next.trim()) || (before !== '' && noun.includes(term + next)));
}

/** "A country in the west of Africa" may be any of them. */
const IS_ANY_PLACE =
  /^(?:an?|eine?|une?|una?) (?:\p{L}+ )?(?:country|state|city|town|village|island|river|land|staat|stadt|dorf|insel|fluss|pays|état|ville|île|fleuve|país|estado|ciudad|isla|río) (?:in|im|on|of|an|en|d[eu]|des|au|à) [^,]{1,40}$/iu;

/** "See social surplus" */
const POINTS_ELSEWHERE = /^(?:see|siehe|voir|v[ée]ase|ver) (?:also |auch |aussi |también )?\p{L}/iu;

/** "The main organs of this system" */
const POINTS_AT_TEXT = /^[^,;.]{0,40}(?<!\p{L})(?:this|these|dies(?:e[mnrs]?)?|cet(?:te)?|est[ae]s?|estos)(?= \p{L})/iu;

/** An address, a picture's link, or a letter out of a formula. */
const IS_DEBRIS = /@|https?:|!\\?\[|[\u{1d400}-\u{1d7ff}]/u;
/** "If a phosphate is found there, they are called …" lost what it speaks of. */
function lacksPlural({ before }: Mention) {
  const [told] = /^.*(?=\bthey (?:are|were) (?:\w+ )?(?:called|known|named|termed) )/i.exec(before) ?? [];
  return told !== undefined && !nounsIn(told).some((noun) => /s$|people|children/.test(noun));
}

const hasWords = (text: string) => /\p{L}{3}|\p{sc=Han}/u.test(text);

/** Where a text explains most of its terms in words, a bare figure beside one of them is no meaning. */
function meaningTest(facts: Fact[]) {
  const definitions = facts.filter((fact) => fact.kind === 'definition');
  const told = definitions.filter(({ meaning }) => hasWords(meaning.text));
  return (meaning: string) => hasWords(meaning) || told.length < definitions.length / 2;
}

/** "Die Filterblasentheorie besagt, dass …" below the heading "Filterblasentheorie" */
function headedTerm({ sentence, text, weight }: KeySentence, { language }: Digest): Fact | [] {
  const heading = bareTerm(sentence.heading ?? '');
  const mention = heading && isTerm(heading, language) ? mentionOf(heading, text) : undefined;
  const gap = mention && IS_ARTICLE.test(mention.before) ? gapAt(mention, language) : undefined;
  return gap && definesTerm(gap, language)
    ? { kind: 'term', term: gap.term, gap, sentence, weight, isExplained: true }
    : [];
}

/** A longer sentence tells of more than one thing. */
const MOST_WORDS_OF_EVENT = 24;
const OPENS_WITH_DATE = /^.{0,12}$/;
/** What had come about by then began at another time. */
const IS_VAGUE =
  /(?:^|\p{L} |, )(?:after|before|by|until|around|nach|vor|bis|um|gegen|après|avant|vers|hasta|hacia) $/iu;

const YEAR = /(?<!\d)1\d{3}(?!\d)/;
const SHARE_OF_DATED = 0.1;

/** In a text on gorillas, the year of a treaty is no point. */
const tellsOfPast = (digest: Digest) =>
  isShort(digest) ||
  digest.sentences.filter(({ text }) => YEAR.test(text)).length >= digest.sentences.length * SHARE_OF_DATED;

/** "Im Jahr 1871 gründete Carl Benz ein kleines Unternehmen." */
function datedEvent({ sentence, text, weight }: KeySentence, { language }: Digest): Detail | [] {
  const [mention] = yearFinder.mentionsIn(text);
  const gap = mention && gapAt(mention, language);
  const figures = text.match(/\d+/g) ?? [];
  const years = figures.filter((figure) => figure.length > 2);
  if (!gap || years.length > 1 || figures.length > 2 || wordsOf(text).length > MOST_WORDS_OF_EVENT) return [];
  if (language === ENGLISH ? !hasVerb(text) : pointsBack(text, language)) return [];
  // "… un film réalisé en 1927" is no sentence.
  const { finite } = patternsOf(language);
  if (language.capitals === 'names' && finite && !OPENS_WITH_DATE.test(gap.before) && !finite.test(text)) return [];
  // Without a name in it, nobody knows of what it speaks.
  const isNamed = wordsOf(gap.before + gap.after).some(
    (word, index) => index > 0 && /^\p{Lu}\p{Ll}/u.test(word) && rankOf(word, language) === undefined,
  );
  if (!isNamed || IS_VAGUE.test(gap.before) || Number.parseInt(gap.term) >= RECENT) return [];
  return { kind: 'year', term: gap.term, gap, sentence, weight, kin: [], isEvent: true, uses: 1 };
}

/** A text that explains fewer terms than this is also asked for what stands below its headings. */
const FEW_FACTS = 6;
/** One that has less than this to ask for is asked when something happened. */
const FEWEST_FACTS = 3;
/** What happened since is rather news than history. */
const RECENT = 1990;

export function askedFacts(digest: Digest): Fact[] {
  const { facts, keySentences, language } = digest;
  const isMeaning = meaningTest(facts);
  const fair = facts.filter((fact) => {
    if (IS_DEBRIS.test(fact.term) || (fact.kind === 'definition' && IS_DEBRIS.test(fact.meaning.text))) return false;
    if (fact.kind === 'definition')
      return (
        isMeaning(fact.meaning.text) &&
        ![IS_ANY_PLACE, POINTS_ELSEWHERE, POINTS_AT_TEXT].some((each) => each.test(fact.meaning.text))
      );
    // Who did something is worth knowing. Where it was is anyone's guess.
    const isWho = fact.kind === 'name' && fact.isEvent && peopleIn(fact.term)[0] === fact.term;
    if (language === ENGLISH && lacksPlural(fact.gap)) return false;
    return (fact.kind === 'term' || isWho) && isPointOf(fact.gap, language);
  });
  const missing = FEW_FACTS - fair.length;
  if (missing <= 0) return fair;

  const known = new Set(fair.map(({ sentence }) => sentence));
  const free = byWeight(keySentences).filter(({ sentence }) => !known.has(sentence));
  const headed = free
    .flatMap((key) => headedTerm(key, digest))
    .filter((fact) => fact.kind === 'term' && isPointOf(fact.gap, language));
  const terms = distinctBy([...fair, ...headed], ({ term }) => termKey(term));
  const dated = tellsOfPast(digest) ? free.flatMap((key) => datedEvent(key, digest)) : [];
  const events = distinctBy(dated, ({ term }) => term).slice(0, Math.max(0, FEWEST_FACTS - terms.length));
  return inTextOrder(distinctBy([...terms, ...events], ({ sentence }) => sentence));
}
