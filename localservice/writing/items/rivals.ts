import type { Fact } from '../facts/fact.ts';
import { formKey } from '../facts/terms.ts';
import { peopleIn } from '../text/grammar.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { fold, wordsOf } from '../text/words.ts';

/** Facts this far before and after are looked at: near enough to tempt, and no search of the whole text. */
const NEIGHBOURS = 25;
const MOST_RIVALS = 10;

const FULL_NAME = /^\p{Lu}\S*(?: (?:de |von |van )?\p{Lu}\S*)+$/u;

function traitsOf(fact: Fact, language: Language) {
  const key = formKey(fact.term);
  const words = key.split(' ');
  const isPlural = /[^sui]s$/.test(fact.term);
  const isProper = /.\p{Lu}/u.test(fact.term);
  // Elsewhere, the English tagger knows people by their full names alone.
  const isPerson = (language === ENGLISH || FULL_NAME.test(fact.term)) && peopleIn(fact.term)[0] === fact.term;
  const isInside = (fact.gap ?? (fact.kind === 'definition' ? fact.mention : undefined))?.before;
  const hasNamesCapital = isProper || (!!isInside && /^\p{Lu}/u.test(fact.term));
  const isName = fact.kind === 'name' || (language.capitals === 'names' && hasNamesCapital);
  return {
    fact,
    key: ` ${key} `,
    sort:
      fact.sentence.entry?.field?.name ??
      (/^\d/.test(fact.term) ? 'number' : isPerson ? 'person' : isName ? 'name' : 'term'),
    // A formula has no words of its own.
    meaning:
      fact.kind === 'definition'
        ? ` ${wordsOf(fact.meaning.text).map(fold).join(' ') || fact.meaning.text} `
        : undefined,
    looks: [fact.sentence.heading, isPlural, isProper, fact.kind === 'noun', words.length, words.at(-1)],
  };
}

type Traits = ReturnType<typeof traitsOf>;

const isTerm = ({ fact, sort }: Traits) =>
  (fact.kind === 'definition' || fact.kind === 'term') && (sort === 'name' || sort === 'term');
/** Terms tempt beside each other, also where one of them is a name. Any other noun would stand out beside a name. */
const areOfOneKind = (a: Traits, b: Traits) => a.sort === b.sort || (isTerm(a) && isTerm(b));

const overlap = (a: string, b: string) => a.includes(b) || b.includes(a);

/** The same for "Altes Ägypten" and "Alten Ägypten", or for "Parlamento Escocés" and "Parlamento de Escocia". */
export const nameKey = (term: string) => {
  const words = wordsOf(term).filter((word) => word.length > 2);
  return words.length > 1 ? words.map((word) => fold(word).slice(0, 4)).join(' ') : term;
};

/** "FTC" */
const initialsOf = (term: string) => Array.from(term.matchAll(/(?<!\p{L})\p{Lu}/gu), ([letter]) => letter).join('');
const isShortFor = (short: string, term: string) => short.length > 1 && short === initialsOf(term);

/** "Blackbody" is no wrong answer where "perfect blackbody" is the right one, and neither is what means as much or more. */
const mayBeRightToo = (a: Traits, b: Traits) =>
  overlap(a.key, b.key) ||
  isShortFor(a.fact.term, b.fact.term) ||
  isShortFor(b.fact.term, a.fact.term) ||
  nameKey(a.fact.term) === nameKey(b.fact.term) ||
  (a.meaning !== undefined && b.meaning !== undefined && overlap(a.meaning, b.meaning));

function likeness(a: Traits, b: Traits) {
  const distance = Math.abs(a.fact.sentence.position - b.fact.sentence.position);
  // What the text uses once may be any odd word.
  const weight = 'uses' in b.fact ? (b.fact.uses < 2 ? -1 : 0) : isTerm(a) ? 2 : 0;
  return a.looks.filter((look, index) => look === b.looks[index]).length + 1 / (1 + distance) + weight;
}

/** For each of the facts, those that are most easily taken for it and surely wrong. */
export function rivalsAmong(facts: Fact[], language: Language) {
  const all = facts.map((fact) => traitsOf(fact, language));
  const placeOf = new Map(facts.map((fact, place) => [fact, place]));

  return (fact: Fact) => {
    const place = placeOf.get(fact) ?? 0;
    const own = traitsOf(fact, language);
    const near = all
      .slice(Math.max(0, place - NEIGHBOURS), place + NEIGHBOURS)
      .filter((other) => !mayBeRightToo(own, other));
    const alike = near.filter((other) => areOfOneKind(own, other));
    // Two options are the toss of a coin.
    const isPlain = own.sort === 'name' || own.sort === 'term';
    return (alike.length > 1 || !isPlain ? alike : near.filter(({ sort }) => sort === 'name' || sort === 'term'))
      .map((other) => ({ fact: other.fact, likeness: likeness(own, other) }))
      .sort((a, b) => b.likeness - a.likeness)
      .slice(0, MOST_RIVALS)
      .map((rival) => rival.fact);
  };
}
