import { lookUp } from '../../studying/marking/wordnet.ts';
import { inTextOrder, type Fact } from '../facts/fact.ts';
import { formKey, termKey } from '../facts/terms.ts';
import { peopleIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { asksQuestion } from '../text/sentences.ts';
import { fold, wordsOf } from '../text/words.ts';
import { genusBefore, genusOf, headWordOf, kindOf, kinship, meanOneKind, OF_ONE_KIND, saidToBe } from './kinds.ts';

/** Facts this far before and after are looked at: near enough to tempt, and no search of the whole text. */
const NEIGHBOURS = 25;
/** Enough to find three of a fair length among them. */
const MOST_RIVALS = 20;

const FULL_NAME = /^\p{Lu}\S*(?: (?:de |von |van )?\p{Lu}\S*)+$/u;
/** In a list of vocabulary each word fits beside the others. */
const MOST_WORDS_OF_TRANSLATION = 3;

function sortOf(fact: Fact, language: Language) {
  const term = fact.term.replace(/ \(.*\)$/, '');
  const head = headWordOf(term, language);
  // Elsewhere, the English tagger knows people by their full names alone.
  const isPerson = (language === ENGLISH || FULL_NAME.test(fact.term)) && peopleIn(fact.term)[0] === fact.term;
  const isInside = (fact.gap ?? (fact.kind === 'definition' ? fact.mention : undefined))?.before;
  // "Bohr radius" is no name, and neither is "DNA".
  const hasNamesCapital = /^\p{Lu}.*\p{Ll}/u.test(head) && (!!isInside || !term.startsWith(head));
  const isName = fact.kind === 'name' || (language.capitals === 'names' && hasNamesCapital);
  return (
    fact.sentence.entry?.field?.name ??
    (asksQuestion(fact.term)
      ? 'question'
      : /^\d/.test(fact.term)
        ? 'number'
        : isPerson
          ? 'person'
          : isName
            ? 'name'
            : 'term')
  );
}

function traitsOf(fact: Fact, language: Language) {
  const key = formKey(fact.term);
  const words = key.split(' ');
  const name = termKey(fact.term).replaceAll(' ', '_');
  // A German noun tells its number by its verb.
  const isPlural =
    language.capitals === 'nouns'
      ? /^ (?:sind|waren|werden|haben) /.test((fact.kind === 'definition' ? fact.mention : fact.gap)?.after ?? '')
      : /[^sui]s$/.test(fact.term);
  const meaning = fact.kind === 'definition' ? fact.meaning.text : undefined;
  const isTranslation = !!fact.sentence.entry && wordsOf(meaning ?? '').length <= MOST_WORDS_OF_TRANSLATION;
  const genus = meaning === undefined || isTranslation ? undefined : genusOf(meaning, language);
  const clueKind = genus ?? (language === ENGLISH && fact.gap ? genusBefore(fact.gap.before) : undefined);
  return {
    fact,
    key: ` ${key} `,
    words,
    name,
    nameKey: nameKey(fact.term),
    initials: initialsOf(fact.term),
    joinsNouns: language.capitals === 'nouns',
    synonyms: language === ENGLISH ? lookUp(name, ['noun']).alike : new Set([name]),
    sort: sortOf(fact, language),
    // A formula has no words of its own.
    meaning: meaning && ` ${wordsOf(meaning).map(fold).join(' ') || meaning} `,
    genus,
    broader: isTranslation
      ? ''
      : ` ${saidToBe(meaning ?? '')
          .map(formKey)
          .join(' ')} `,
    isTranslation,
    kind: kindOf(fact.term, language),
    meantKind: clueKind === undefined ? undefined : kindOf(clueKind, language),
    isPlural,
    looks: [fact.sentence.heading, isPlural ? 'many' : 'one', words.length, words.at(-1), genus],
  };
}

type Traits = ReturnType<typeof traitsOf>;

/** Among people, "President Nixon" stands out beside "Johnson". */
const haveSameForm = (a: Traits, b: Traits) => a.sort !== 'person' || a.words.length > 1 === b.words.length > 1;

const isTermOrName = ({ sort }: Traits) => sort === 'term' || sort === 'name';
const isExplained = ({ fact }: Traits) => fact.kind === 'definition';

/** Among terms with their meanings, the capital of "Type I error" makes no name of it. */
const areAlike = (a: Traits, b: Traits) =>
  haveSameForm(a, b) && (a.sort === b.sort || (isTermOrName(a) && isTermOrName(b) && isExplained(a) && isExplained(b)));

/** "Dominant alleles" and "recessive alleles", but not "capillary water" and "water gap" */
const haveSameNoun = (a: Traits, b: Traits) => a.kind.noun === b.kind.noun;

/** "Überschüssigen Elektronen" has its ending from a sentence. */
const IS_INFLECTED = /^\p{Ll}+e[mnrs] \p{Lu}/u;

/** A word that the text doesn't explain may be anything, unless it looks like the right one. */
const isFit = (own: Traits, { fact, kind }: Traits) =>
  !IS_INFLECTED.test(fact.term) &&
  ('kin' in own.fact ||
    !('kin' in fact) ||
    (!own.kind.isOpaque && !kind.isOpaque && kinship(own.kind, kind) >= OF_ONE_KIND) ||
    (kind.ending >= 0 && kind.ending === own.kind.ending));

/** How far the words themselves leave it open that the other is the right term. */
function likenessOfTerms({ kind, meantKind }: Traits, other: Traits) {
  const likeRight = kinship(other.kind, kind);
  // A word that nobody knows may be anything. Any other has to be what the clue says.
  if (!meantKind || other.kind.isOpaque) return likeRight;
  return Math.max(
    kinship(other.kind, meantKind),
    kinship(kind, meantKind) >= OF_ONE_KIND || kind.isOpaque ? 0 : likeRight,
  );
}

/** How easily a reader of the one's meaning or sentence takes the other for the right term. */
function temptationOfTerm(right: Traits, other: Traits) {
  if (!isTermOrName(right) || haveSameNoun(right, other) || right.isTranslation) return OF_ONE_KIND;
  const likeness = likenessOfTerms(right, other);
  if (!right.genus || !right.meantKind) return likeness;
  // Where the text explains both, it says whether they are of one kind. Of a rare word that it doesn't, nobody knows.
  if (!other.genus || !other.meantKind) return right.kind.isOpaque || other.kind.isOpaque ? 0 : likeness;
  return meanOneKind(right.meantKind, other.meantKind) ? likeness : 0;
}

/** How easily a reader of the one's term takes the other's meaning for the right one. */
function temptationOfMeaning({ kind, meantKind, isTranslation }: Traits, other: Traits) {
  if (isTranslation || other.isTranslation) return isTranslation && other.isTranslation ? OF_ONE_KIND : 0;
  const likeRight = meantKind && other.meantKind ? kinship(other.meantKind, meantKind) : 0;
  // What a reader can't place may be anything, and is taken most easily for what is like it. Beyond English, no
  // dictionary tells what can be placed.
  if (kind.isOpaque || (kind.classes.length === 0 && !kind.isAdjective)) return OF_ONE_KIND + likeRight;
  return Math.max(likeRight, other.meantKind ? kinship(other.meantKind, kind) : 0);
}

const overlap = (a: string, b: string) => a.includes(b) || b.includes(a);

/** The first consonants, which a name keeps in other forms and languages: "Altes" and "Alten", "Soudan" and "Sudan". */
const skeletonOf = (word: string) =>
  fold(word)
    .slice(0, 4)
    .replace(/(?<=.)[aeiou]/g, '');

/** The same for "Parlamento Escocés" and "Parlamento de Escocia", or for "French Sudan" and "Soudan français". */
export const nameKey = (term: string) => {
  const words = wordsOf(term).filter((word) => word.length > 2);
  return words.length > 1 ? words.map(skeletonOf).sort().join(' ') : term;
};

/** "FTC" */
const initialsOf = (term: string) => Array.from(term.matchAll(/(?<!\p{L})\p{Lu}/gu), ([letter]) => letter).join('');
const isShortFor = ({ fact }: Traits, { initials }: Traits) => fact.term.length > 1 && fact.term === initials;

const OTHER_NAME =
  /^["”»“]?,? ?(?:\(|\/|=|or |oder |bzw\. |ou |o |(?:also )?(?:called|known as) |auch |aussi |también )[^.;-]{0,12}$/u;

/** "Mycosis" and "mycoses" */
function areForms(a: string, b: string) {
  const shared = Math.max(5, a.length - 2, b.length - 2);
  return a.slice(0, shared) === b.slice(0, shared);
}

/** "A time slice or quantum" */
function isOtherNameOf(a: Traits, b: Traits) {
  const text = a.fact.sentence.text.toLowerCase();
  const [start, other] = [a, b].map(({ fact }) => text.indexOf(fact.term.toLowerCase())) as [number, number];
  return start >= 0 && other > start && OTHER_NAME.test(text.slice(start + a.fact.term.length, other));
}

/** A "Seitenmoräne" is a "Moräne". */
const isCompoundOf = (a: Traits, b: Traits) =>
  a.joinsNouns && b.words.length === 1 && b.name.length > 3 && a.key !== b.key && a.key.endsWith(b.key.slice(1));

/** An anode is an electrode, so that what holds for electrodes holds for it. */
const isKindOf = (a: Traits, b: Traits) => a.broader.includes(b.key) || isCompoundOf(a, b);

/** "Blackbody" is no wrong answer where "perfect blackbody" is the right one, and neither is what means as much or more. */
const mayBeRightToo = (a: Traits, b: Traits) =>
  overlap(a.key, b.key) ||
  isShortFor(a, b) ||
  isShortFor(b, a) ||
  a.nameKey === b.nameKey ||
  areForms(a.name, b.name) ||
  a.synonyms.has(b.name) ||
  (a.sort === 'person' && b.sort === 'person' && a.words.at(-1) === b.words.at(-1)) ||
  isKindOf(a, b) ||
  isKindOf(b, a) ||
  isOtherNameOf(a, b) ||
  isOtherNameOf(b, a) ||
  (a.meaning !== undefined && b.meaning !== undefined && overlap(a.meaning, b.meaning));

function likeness(a: Traits, b: Traits) {
  const distance = Math.abs(a.fact.sentence.position - b.fact.sentence.position);
  // What the text uses once may be any odd word, and what it explains is known to mean something else.
  const weight = 'uses' in b.fact ? (b.fact.uses < 2 ? -1 : 0) : b.fact.kind === 'definition' ? 2 : 1;
  return a.looks.filter((look, index) => look && look === b.looks[index]).length + 1 / (1 + distance) + weight;
}

/**
 * For each of the facts, others that are surely wrong in its place, the most tempting ones first. Spare ones are taken
 * for options only.
 */
export function rivalsAmong(facts: Fact[], spare: Fact[], language: Language) {
  const known = inTextOrder([...facts, ...spare]);
  const all = known.map((fact) => traitsOf(fact, language));
  const placeOf = new Map(known.map((fact, place) => [fact, place]));
  const isSpare = new Set(spare);

  return (fact: Fact): Rivals => {
    const place = placeOf.get(fact) ?? 0;
    const own = all[place] ?? traitsOf(fact, language);
    const alike = all
      .slice(Math.max(0, place - NEIGHBOURS), place + NEIGHBOURS)
      .filter((other) => areAlike(own, other) && !mayBeRightToo(own, other) && isFit(own, other))
      .map((other) => ({ other, likeness: likeness(own, other) }))
      .sort((a, b) => b.likeness - a.likeness)
      .map(({ other }) => other);
    const isOfNumber = (other: Traits) => other.isPlural === own.isPlural;
    const rivalsBy = (temptation: (other: Traits) => number, others: Traits[]) =>
      others
        .map((other) => ({ fact: other.fact, temptation: temptation(other) }))
        .sort((a, b) => b.temptation - a.temptation)
        .slice(0, MOST_RIVALS)
        .map(({ fact, temptation }) => ({ fact, isAkin: temptation >= OF_ONE_KIND }));
    return {
      isName: own.sort !== 'term' && !own.kind.isOpaque,
      terms: rivalsBy((other) => temptationOfTerm(own, other), alike.filter(isOfNumber)),
      // "Those who …" may stand among meanings of one thing each, but not be the only one of several. What the text
      // tells of a spare term may be no meaning.
      meanings: rivalsBy(
        (other) => (isOfNumber(other) && !isSpare.has(other.fact) ? temptationOfMeaning(own, other) : -1),
        alike.some(isOfNumber) ? alike : [],
      ),
    };
  };
}

/** `isAkin`: nobody rules it out at a glance. */
export type Rival = { fact: Fact; isAkin: boolean };
export type Rivals = { isName: boolean; terms: Rival[]; meanings: Rival[] };
