import { isKin, type Compare } from './kinship.ts';
import type { Term } from './statements.ts';

const inClauseOf = (term: Term, terms: Term[]) =>
  terms.filter((other) => other !== term && other.clause === term.clause && !other.isSmall);

/** What an adjective belongs to: "the same element", or "the element is the same". */
function ownedBy(term: Term, terms: Term[]) {
  if (term.part !== 'adj') return [];
  const behind = terms.slice(terms.indexOf(term) + 1).filter(({ clause }) => clause === term.clause);
  const following = behind.slice(
    Math.max(
      0,
      behind.findIndex(({ part }) => part !== 'adj'),
    ),
  );
  const end = following.findIndex(({ part }) => part === 'adj' || part === 'verb');
  const owned = following.slice(0, end < 0 ? undefined : end).filter(({ isSmall }) => !isSmall);
  if (owned.length > 0) return owned;
  const subject = terms
    .slice(0, terms.indexOf(term))
    .findLast(({ clause, part, isSmall }) => clause === term.clause && part === 'noun' && !isSmall);
  return subject ? [subject] : [];
}

const placeAfter = (term: Term, terms: Term[]) =>
  terms.slice(terms.indexOf(term) + 1).find(({ clause, isSmall }) => clause === term.clause && !isSmall);

/**
 * Whether the answer says the opposite of the model of something that both speak of. "Sold here" contradicts "sold abroad",
 * but not "made here".
 */
export function isContradicted(model: Term[], given: Term[], compare: Compare): boolean {
  /** "To the heart" says nothing against "from the body". */
  function havePlacesApart(typed: Term, word: Term) {
    const prepositions = [typed, word].filter(({ part }) => part === 'preposition').length;
    if (prepositions < 2) return prepositions === 1;
    const [place, other] = [placeAfter(typed, given), placeAfter(word, model)];
    return !place || !other || !isKin(compare(place, other));
  }

  /** "More or fewer" leaves open which. */
  const isOpen = (typed: Term) =>
    given.some(
      (other) =>
        other.clause === typed.clause &&
        Math.abs(given.indexOf(other) - given.indexOf(typed)) <= 2 &&
        compare(other, typed) === 'opposite',
    );

  /** What both texts say of veins and of arteries is compared for each of them. */
  function haveOtherSubjects(typed: Term, word: Term) {
    const openings = (terms: Term[]) =>
      terms.filter((term) => term === terms.find(({ clause, isSmall }) => clause === term.clause && !isSmall));
    const subjectOf = ({ clause }: Term, terms: Term[]) => openings(terms).find((term) => term.clause === clause);
    const [subject, other] = [subjectOf(typed, given), subjectOf(word, model)];
    if (!subject || !other || compare(subject, other) === 'same') return false;
    const opens = (terms: Term[], term: Term) => openings(terms).some((opening) => compare(term, opening) === 'same');
    return opens(model, subject) && opens(given, other);
  }

  /** How much of what stands beside the one also stands beside the other, and not somewhere else. */
  function bond(typed: Term, word: Term) {
    if (havePlacesApart(typed, word) || haveOtherSubjects(typed, word)) return -Infinity;
    const owned = [ownedBy(typed, given), ownedBy(word, model)] as const;
    const areOwners = owned.every(({ length }) => length > 0);
    const [neighbours, besides] = areOwners ? owned : [inClauseOf(typed, given), inClauseOf(word, model)];
    const others = model.filter((term) => term !== word && !besides.includes(term));
    return neighbours.reduce((sum, neighbour) => {
      const isBeside = besides.some((term) => isKin(compare(neighbour, term)));
      const isElsewhere = others.some((term) => compare(neighbour, term) === 'same');
      return sum + Number(isBeside) - Number(isElsewhere);
    }, 0);
  }

  /** 1 where both say the same, -1 where one denies what the other says. */
  function verdict(typed: Term, word: Term) {
    const kinship = compare(typed, word);
    if (typed.stance === 'unclear' || word.stance === 'unclear' || !kinship || kinship === 'related') return 0;
    // "Not have" tells nothing without what it denies.
    const areOpposed = !typed.isSmall && !word.isSmall && typed.stance !== word.stance;
    const isOpposite = (kinship === 'opposite') !== areOpposed;
    // "Dense" and "density" are alike, but a low density isn't dense.
    if (isOpposite && kinship === 'alike' && typed.part !== word.part) return 0;
    return isOpposite ? -1 : 1;
  }

  return given.some((typed) => {
    const opposed =
      typed.isEcho || isOpen(typed) ? [] : model.filter((word) => !word.isEcho && verdict(typed, word) < 0);
    const agreed = model.filter((word) => verdict(typed, word) > 0);
    return opposed.some((word) => {
      const bondOfBoth = bond(typed, word);
      // "The last points to the first" says of the last what the model says of it.
      const others = given.filter((other) => other !== typed && verdict(other, word) > 0);
      const bondOfOthers = Math.max(
        ...agreed.map((other) => bond(typed, other)),
        ...others.map((other) => bond(other, word)),
      );
      if (bondOfBoth === -Infinity || bondOfOthers >= bondOfBoth) return false;
      return bondOfBoth > 0 || (inClauseOf(typed, given).length === 0 && others.length === 0);
    });
  });
}
