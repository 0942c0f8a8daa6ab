// What else may stand beside the right answer: other terms and meanings of the text, and for English also the dictionary's.
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { peopleIn } from '../../language/tagger.ts';
import { domainOf } from '../../language/wordnet.ts';
import { wordsOf } from '../../language/words.ts';
import type { Digest } from '../facts/digest.ts';
import { inTextOrder, type Definition, type Fact } from '../facts/fact.ts';
import { asksQuestion } from '../text/sentences.ts';
import { akinFinder, type Akin } from './akin.ts';
import { sisterFinder, type Sister } from './dictionary.ts';
import { headWordOf } from './number.ts';
import { tellsOfPerson } from './questions.ts';
import { kindFinder, mayBeRightToo, namesOf } from './sameThing.ts';
import { profileOf, temptationOf } from './tempting.ts';

/** Facts this far before and after are looked at: near enough to tempt, and no search of the whole text. */
const NEIGHBOURS = 40;

/** `temptation` tells how easily it is taken for the right one, and `isOtherNumber` that it isn't one of several things, as the right one is. */
export type Option = { text: string; temptation: number; isOtherNumber?: boolean };
export type Rivals = {
  terms: Option[];
  meanings: { fact: Definition; temptation: number }[];
  /** Of a table's other rows. */
  subjects: string[];
  /** Whether the text lists all of its terms. */
  isGlossary: boolean;
};

const FULL_NAME = /^\p{Lu}\S*(?: (?:de |von |van )?\p{Lu}\S*)+$/u;

/** Elsewhere, the English tagger knows people by their full names alone. */
const isPerson = (term: string, meaning: string, language: Language) =>
  ((language === ENGLISH || FULL_NAME.test(term)) && peopleIn(term)[0] === term) ||
  (language === ENGLISH && tellsOfPerson(term, meaning));

function sortOf(fact: Fact, language: Language) {
  const term = fact.term.replace(/ \(.*\)$/, '');
  const head = headWordOf(term, language);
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
        : isPerson(fact.term, fact.kind === 'definition' ? fact.meaning.text : '', language)
          ? 'person'
          : isName
            ? 'name'
            : 'term')
  );
}

/** A German noun tells its number by its verb. */
const isPlural = (fact: Fact, { capitals }: Language) =>
  capitals === 'nouns'
    ? /^ (?:sind|waren|werden|haben) /.test((fact.kind === 'definition' ? fact.mention : fact.gap)?.after ?? '')
    : /[^sui]s$/.test(fact.term);

const toldOf = (fact: Fact) =>
  fact.kind === 'definition' ? fact.meaning.text : `${fact.gap.before} ${fact.gap.after}`;

function traitsOf(fact: Fact, language: Language) {
  const known = {
    term: fact.term,
    told: toldOf(fact),
    worth: fact.weight,
    isExplained: !('uses' in fact),
    position: fact.sentence.position,
    topical: 0,
    isAkin: false,
  };
  return {
    fact,
    sort: sortOf(fact, language),
    isAdjective: isAdjective(fact.term, language),
    names: namesOf(
      {
        term: fact.term,
        meaning: fact.kind === 'definition' ? fact.meaning.text : undefined,
        sentence: fact.kind === 'term' ? Object.values(fact.gap).join('') : fact.sentence.text,
      },
      language,
    ),
    profile: profileOf(known, language),
  };
}

type Traits = ReturnType<typeof traitsOf>;

function traitsOfSister({ term, told, topical, isTaught, isNamed }: Sister, language: Language) {
  const known = { term, told, topical, worth: 0, isExplained: isNamed, isAkin: isTaught };
  return {
    names: namesOf({ term, meaning: told || undefined }, language),
    profile: profileOf(known, language),
  };
}

function traitsOfAkin({ term, sentence }: Akin, language: Language) {
  const known = {
    term,
    told: sentence.text,
    worth: 0,
    isExplained: sentence.entry?.term.includes(term) === true,
    isAkin: true,
    position: sentence.position,
    topical: 0,
  };
  return {
    names: namesOf({ term, sentence: sentence.text }, language),
    profile: profileOf(known, language),
  };
}

const isTermOrName = ({ sort }: Traits) => sort === 'term' || sort === 'name';
const isExplained = ({ fact }: Traits) => fact.kind === 'definition';
const isDetail = ({ fact }: Traits) => 'uses' in fact;
const lastWord = ({ fact }: Traits) => wordsOf(fact.term).at(-1);

const ADJECTIVE = /^\p{L}+(?:ic|al|ous|ive|[ai]ble)$/u;

/** "Holoblastic" is no name of a thing. Among German nouns, a small letter is an adjective's, and so is the end of "Ökonomisch". */
function isAdjective(term: string, language: Language) {
  if (language.capitals === 'nouns') return /(?:^| )(?:\p{Ll}[^ ]*|\p{L}{4,}(?:isch|lich))$/u.test(term);
  return language === ENGLISH && ADJECTIVE.test(term) && domainOf(term.toLowerCase()) === undefined;
}

function areAlike(a: Traits, b: Traits, mayMixPeople: boolean) {
  if (a.isAdjective !== b.isAdjective) return false;
  // Among people, "President Nixon" stands out beside "Johnson".
  if (a.sort === 'person' && b.sort === 'person') {
    const areExplained = isExplained(a) && isExplained(b);
    const haveOneForm = a.fact.term.includes(' ') === b.fact.term.includes(' ');
    return (areExplained || haveOneForm) && lastWord(a) !== lastWord(b);
  }
  // Among terms with their meanings, the capital of "Type I error" makes no name of it.
  const isThing = (each: Traits) => isTermOrName(each) || (mayMixPeople && each.sort === 'person');
  return a.sort === b.sort || (isThing(a) && isThing(b) && isExplained(a) && isExplained(b));
}

/** Where a table says the same of several rows, it tells none of them. */
const isToldOfOthers = (own: Traits, around: Traits[]) =>
  around.some((other) => other !== own && other.sort === own.sort && other.names.meaning === own.names.meaning);

/** "Compiler vs. Interpreter" are two things, and no rival of one. */
const IS_PAIR = / (?:vs\.?|versus|and|und|et|y|or|oder|ou|o|&|\/|→) /iu;

/** "Überschüssigen Elektronen" has its ending from a sentence. */
const IS_INFLECTED = /^\p{Ll}+e[mnrs] \p{Lu}/u;

/** Of so few terms, a person has to stand beside a ship. */
const HANDFUL = 5;

/**
 * For each of the facts, what is surely wrong in its place. Spare facts are taken for options only.
 */
export function rivalsAmong(facts: Fact[], { spareFacts, language, ...outline }: Digest) {
  const known = inTextOrder([...new Set([...facts, ...spareFacts])]).map((fact) => traitsOf(fact, language));
  const placeOf = new Map(known.map(({ fact }, place) => [fact, place]));
  const isGlossary = known.every(({ fact }) => fact.sentence.entry);
  const areFew = known.length <= HANDFUL;
  const findSisters = sisterFinder({ ...outline, language });
  const isKindOf = kindFinder(outline.sentences);
  const findAkin = akinFinder({ ...outline, language });

  return (fact: Fact): Rivals => {
    const place = placeOf.get(fact) ?? 0;
    const own = known[place] ?? traitsOf(fact, language);
    const around = known.slice(Math.max(0, place - NEIGHBOURS), place + NEIGHBOURS);
    const isWrong = ({ names }: Pick<Traits, 'names'>) =>
      !mayBeRightToo(own.names, names) && !isKindOf(own.names, names) && !isKindOf(names, own.names);
    const fromText = around.filter(
      (other) =>
        areAlike(own, other, areFew) &&
        !(isExplained(own) && isDetail(other)) &&
        isWrong(other) &&
        !IS_INFLECTED.test(other.fact.term),
    );
    const said = [toldOf(fact), fact.sentence.text, fact.sentence.heading].join(' ');
    const sisters = findSisters(own.names.bare, said, isPlural(fact, language)).map((sister) =>
      traitsOfSister(sister, language),
    );
    const akin = findAkin(own.names.bare, fact.sentence)
      .filter(
        ({ term, sentence: { entry } }) =>
          areFew || isPerson(term, entry?.meaning ?? '', language) === (own.sort === 'person'),
      )
      .map((other) => traitsOfAkin(other, language));
    const others = [...akin, ...sisters].filter(
      (other) => isWrong(other) && isAdjective(other.names.bare, language) === own.isAdjective,
    );
    const isPair = IS_PAIR.test(fact.term);
    return {
      terms: [...fromText, ...others]
        .filter(({ names }) => isPair || !IS_PAIR.test(names.term))
        .map(({ names, profile }) => ({
          text: names.term,
          temptation: temptationOf('term', own.profile, profile),
        })),
      meanings: fromText.flatMap(({ fact: other, profile }) =>
        other.kind === 'definition' ? { fact: other, temptation: temptationOf('meaning', own.profile, profile) } : [],
      ),
      subjects: isToldOfOthers(own, around)
        ? []
        : fromText.flatMap(({ fact: { sentence } }) =>
            sentence.heading === fact.sentence.heading ? (sentence.entry?.field?.subject ?? []) : [],
          ),
      isGlossary,
    };
  };
}
