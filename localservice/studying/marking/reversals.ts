// Notices answers that say the model answer the wrong way round.
import { clauseWordsOf } from '../../language/clauseWords.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { areSisters } from '../../language/wordnet.ts';
import type { Texts } from './agreement.ts';
import { createReader, type Clause, type Place } from './clauses.ts';
import { isKin, type Compare } from './kinship.ts';
import { besides, createPlaces, isVerb, placesIn } from './places.ts';
import type { Term } from './statements.ts';
import { unitOf } from './units.ts';

/** What two parties gain from changing places, for each word that is said of them. */
const LEAST_GAIN = 0.5;
const MOST_PAIRS = 10_000;

/** A party of the answer, and where the model answer names it. */
type Party = { place: Place; own: Place; isOnly: boolean };

const isClear = ({ term }: Place) => term.stance !== 'unclear';

/** "Cells" of "What do red blood cells do?" */
function topicOf(asked: Term[]): Term | undefined {
  const isNoun = ({ isSmall, part }: Term) => !isSmall && part === 'noun';
  const terms = asked.filter(({ root }) => !root.includes('_'));
  const first = terms.findIndex(isNoun);
  const end = terms.findIndex((term, at) => at > first && !isNoun(term));
  return terms.slice(0, end < 0 ? undefined : end).findLast(isNoun);
}

/**
 * An answer is reversed where one of its words fits best in a place at which the model answer says the opposite, or where
 * two parties fit better in each other's place: "water leaves the cell" for "enters", and "Napoleon defeated the British".
 */
export function judgeReversal(
  { asked, model, given }: Texts,
  compare: Compare,
  language: Language,
): 'wrong' | 'probably wrong' | undefined {
  const topic = topicOf(asked);
  // Where the model answer names the topic, or tells two apart, "it" is something else.
  const isNamed = !topic || topic.root === 'difference' || model.some((term) => compare(term, topic) === 'same');
  const read = createReader(language, compare, isNamed ? undefined : topic);
  const told = read(model);
  const { theirs, sign, fit, haveOtherSubjects } = createPlaces(told, compare, language);

  /** "Air" says that air is heavier, if that was asked. */
  function completed(clauses: Clause[]) {
    const [clause, another] = clauses;
    const isKnown = ({ term }: Place) => theirs.some((other) => isKin(compare(term, other.term)));
    const isName = clause?.isName && !another && clause.places.every(isKnown);
    return isName && told.some(({ rival }) => rival.length > 0)
      ? read([...asked, ...given].map((term) => ({ ...term, clause: 0 })))
      : clauses;
  }
  const typed = read(given);
  const said = completed(typed);
  const mine = placesIn(said);
  // Of an essay, word by word would take seconds.
  if (mine.length * theirs.length > MOST_PAIRS) return undefined;

  /** "Protons" for "neutrons" */
  const isAnother = ({ term: a }: Place, { term: b }: Place) =>
    language === ENGLISH &&
    a.part === 'noun' &&
    b.part === 'noun' &&
    !theirs.some(({ term }) => isKin(compare(a, term))) &&
    !mine.some(({ term }) => isKin(compare(term, b))) &&
    !unitOf(a.text) &&
    areSisters(a.root, b.root);

  /** How well words of the answer fit where the model answer says the same, or the opposite. */
  const fitsOf = (place: Place, isMeant: (other: Place) => boolean) =>
    theirs.filter((other) => isMeant(other) && !haveOtherSubjects(place, other)).map((other) => fit(place, other));
  /** What another word says better can't be denied by this one. */
  const isSaidBetter = (place: Place, other: Place) =>
    mine.some(
      (each) =>
        each !== place &&
        isClear(each) &&
        sign(each, other) > 0 &&
        !haveOtherSubjects(each, other) &&
        fit(each, other) >= fit(place, other),
    );

  function isOpposed(place: Place) {
    if (!isClear(place)) return false;
    const own = fitsOf(place, (other) => sign(place, other) > 0);
    const opposite = fitsOf(
      place,
      (other) => isClear(other) && (sign(place, other) < 0 || isAnother(place, other)) && !isSaidBetter(place, other),
    );
    if (opposite.length === 0) return false;
    const isAlone = own.length === 0 && besides(place).length === 0;
    return isAlone || Math.max(...opposite) > Math.max(...(own.length > 0 ? own : [0]));
  }

  const by = clauseWordsOf(language)?.by;
  /** 1 where the first does something to the second, as far as the order of words tells. */
  function acts(a: Place, b: Place): number {
    const { places, isPassive } = a.clause;
    const distance = places.indexOf(b) - places.indexOf(a);
    if (distance < 0) return -acts(b, a);
    if (!isPassive) return !a.phrase.lead && !b.phrase.lead && distance > 1 ? 1 : 0;
    const isDoer = (place: Place) => !!by?.has(place.phrase.lead);
    return isDoer(b) && !a.phrase.lead ? -1 : isDoer(a) && !b.phrase.lead ? 1 : 0;
  }

  const parties = mine.flatMap((place): Party[] => {
    if (place.term.isSmall || place.term.root.includes('_')) return [];
    const [same, alike] = (['same', 'alike'] as const).map((kinship) =>
      theirs.filter((other) => compare(place.term, other.term) === kinship),
    ) as [Place[], Place[]];
    const owns = same.length > 0 ? same : alike;
    return owns.map((own) => ({ place, own, isOnly: owns.length === 1 }));
  });

  /** "In winter the fox turns white" is about both. */
  const isHead = ({ clause: { places }, phrase }: Place) =>
    [places[0], places.find((place) => !place.phrase.lead)].some((place) => place?.phrase === phrase);

  /** Each party heads a statement of its own: "Arteries lead away from the heart, veins lead to it." */
  function haveEachOthersStatement(a: Party, b: Party) {
    if (a.place.clause === b.place.clause || [a, b].some(({ own, isOnly }) => !isOnly || !isHead(own))) return false;
    const phrases = [a.place, b.place, a.own, b.own].flatMap(({ phrase }) => phrase.places);
    const fits = (one: Party, other: Party) => fit(one.place, other.own, phrases);
    const gain = fits(a, b) + fits(b, a) - fits(a, a) - fits(b, b);
    return gain > LEAST_GAIN * (besides(a.place).length + besides(b.place).length);
  }

  /** Both belong to one statement: "The tenant pays the landlord." */
  function haveEachOthersRole(a: Party, b: Party) {
    // The question has an order of its own.
    if (a.own.clause.rival.length > 0 || said !== typed) return false;
    if (a.place.clause !== b.place.clause || [a, b].some(({ place }) => isVerb(place))) return false;
    const leads = [a.place.phrase.lead, b.place.phrase.lead];
    const areLedApart = leads[0] !== leads[1];
    if (areLedApart && leads[0] === b.own.phrase.lead && leads[1] === a.own.phrase.lead) return true;
    const isTurned = acts(a.place, b.place) * acts(a.own, b.own) < 0;
    return isTurned && fit(a.place, b.own, [a.place, b.place, a.own, b.own]) > 0;
  }

  const haveChangedPlaces = (a: Party, b: Party) =>
    a.own !== b.own &&
    a.place !== b.place &&
    (a.own.clause === b.own.clause ? haveEachOthersRole(a, b) : haveEachOthersStatement(a, b));

  const isReversed =
    mine.some(isOpposed) || parties.some((a, index) => parties.slice(index + 1).some((b) => haveChangedPlaces(a, b)));
  if (!isReversed) return undefined;
  // Whoever says it in the model answer's words can't have meant anything else.
  const known = [...theirs.map(({ term }) => term), ...asked];
  const isOwnWord = ({ term }: Place) =>
    known.every((other) => !compare(term, other) || compare(term, other) === 'related');
  return mine.some(isOwnWord) ? 'probably wrong' : 'wrong';
}
