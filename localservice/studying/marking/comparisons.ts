// "Ice is less dense than water" gives something to each of its sides. So "water is denser" agrees with it.
import type { Language } from '../../language/languages/language.ts';
import { hasOpposite } from '../../language/opposites.ts';
import type { Texts } from './agreement.ts';
import { isKin, type Compare } from './kinship.ts';
import type { Term } from './statements.ts';

/** `at` are the words that begin a place or a time. */
type Degrees = { than: RegExp; more: RegExp; less: RegExp; at: RegExp };
const DEGREES: Record<string, Degrees> = {
  en: {
    than: /^than$/,
    more: /^(?:more|higher|greater|larger|bigger)$/,
    less: /^(?:less|fewer|lower|smaller)$/,
    at: /^(?:in|on|at)$/,
  },
  de: {
    than: /^als$/,
    more: /^(?:mehr|(?:hoh|groß|bess)er(?:e[nrs]?)?)$/,
    less: /^(?:weniger|(?:gering|niedrig|klein|tief|schlecht)er(?:e[nrs]?)?)$/,
    at: /^(?:in|im|an|am|auf|bei)$/,
  },
  fr: {
    than: /^(?:que$|qu')/,
    more: /^(?:plus|meilleure?s?)$/,
    less: /^(?:moins|pires?|petite?s?|faibles?|bas(?:se)?s?)$/,
    at: /^(?:en|dans|sur|aux?)$/,
  },
  es: {
    than: /^que$/,
    more: /^(?:mas|mayor(?:es)?|mejor(?:es)?)$/,
    less: /^(?:menos|menor(?:es)?|peor(?:es)?|pequeñ[oa]s?|baj[oa]s?)$/,
    at: /^en$/,
  },
};
const COMPARATIVE = /(?<!^(?:rath|oth|eith))er(?:e[mnrs]?)?$/;
const AND = /^(?:and|und|et|y)$/;

/** "On the large Moon" */
const REACH = 3;

type Comparison = {
  side: Term[];
  /** What stands after "than", if there is any. */
  other: Term[];
  /** Both sides are places or times, as in "faster in solids than in gases". */
  isOfPlaces?: boolean;
  measured: Term[];
  /** "Less dense" or "not dense". */
  isLess: boolean;
  terms: Term[];
};

/** "The French one" names nothing but the French. */
const telling = (terms: Term[]) => terms.filter(({ isSmall, root }) => !isSmall && !/_|^ones?$/.test(root));
const holds = (terms: Term[], word: Term, compare: Compare) => terms.some((term) => isKin(compare(term, word)));

/** The words up to the next verb or small word: "faster" of "faster in solids", and "warm air" of "warm air rises". */
function opening(terms: Term[]) {
  const first = terms.findIndex(({ isSmall }) => !isSmall);
  const end = terms.findIndex(
    ({ isSmall, part }, index) => first >= 0 && index > first && (isSmall || (part === 'verb' && index > first + 1)),
  );
  return terms.slice(0, end < 0 ? undefined : end);
}

const isPlace = (term: Term, terms: Term[], { at }: Degrees) =>
  terms
    .slice(0, terms.indexOf(term))
    .slice(-REACH)
    .some(({ text }) => at.test(text));

/** Reads a clause from its degree on. */
function readFrom(terms: Term[], degree: number, degrees: Degrees): Omit<Comparison, 'other'> {
  const behind = terms.slice(degree);
  const measure = opening(behind);
  const isLess = ({ text }: Term) => degrees.less.test(text);
  const signs = measure.filter(isLess).length + Number(measure.some(({ stance }) => stance === 'denied'));
  const [before, after] = [telling(terms.slice(0, degree)), telling(behind.slice(measure.length))];
  // "They take in less for their size" names nobody, but "less in winter" a time.
  const isNamed = before.some(({ part }) => part !== 'verb');
  return {
    side: isNamed ? [...before, ...after] : after.filter((term) => isPlace(term, terms, degrees)),
    measured: telling(measure).filter((term) => !isLess(term) && !degrees.more.test(term.text)),
    isLess: signs % 2 === 1,
    terms,
  };
}

const clausesOf = (terms: Term[]) => [...Map.groupBy(terms, ({ clause }) => clause).values()];

/** "Days are longer and nights shorter" says two things. */
function plainStatements(clause: Term[], isDegree: (term: Term) => boolean, degrees: Degrees): Comparison[] {
  const ands = [-1, ...clause.flatMap(({ text }, index) => (AND.test(text) ? index : [])), clause.length];
  return ands.slice(1).flatMap((end, index) => {
    const part = clause.slice(ands[index]! + 1, end);
    const degree = part.findIndex(isDegree);
    return degree < 0 ? [] : [{ ...readFrom(part, degree, degrees), other: [] }];
  });
}

function comparisonsIn(terms: Term[], isDegree: (term: Term) => boolean, degrees: Degrees): Comparison[] {
  return clausesOf(terms).flatMap((clause): Comparison[] => {
    const than = clause.findIndex(
      ({ text }, index) => degrees.than.test(text) || (text === 'then' && clause[index - 1]?.isComparative),
    );
    if (than < 0) return plainStatements(clause, isDegree, degrees);

    const [head, tail] = [clause.slice(0, than), clause.slice(than + 1)];
    const known = head.flatMap((term, index) => (isDegree(term) ? index : []));
    // "Lighter than" measures too, though no table has it.
    const found = known.length === 0 && COMPARATIVE.test(head.at(-1)?.text ?? '') ? [head.length - 1] : known;
    const last = found.at(-1);
    const end = tail.findIndex(({ text }) => AND.test(text));
    const other = telling(tail.slice(0, end < 0 ? undefined : end));
    if (last === undefined || other.length === 0) return [];

    const first = readFrom(head, last, degrees);
    // "More coal and more capital than France"
    const alike = found
      .map((degree) => readFrom(head, degree, degrees))
      .filter(({ isLess }) => isLess === first.isLess);
    const measured = alike.flatMap((each) => each.measured);
    const side = first.side.filter((term) => !measured.includes(term));
    return [{ ...first, side, measured, other, terms: clause, isOfPlaces: degrees.at.test(tail[0]!.text) }];
  });
}

/** 1 for the side that the comparison begins with, -1 for the other, and 0 where both are named. */
function sideOf(words: Term[], [first, second]: [Term[], Term[]], compare: Compare) {
  const countIn = (side: Term[]) => side.filter((word) => holds(words, word, compare)).length;
  // "Gravity on Earth" is the other side of "gravity on the Moon".
  if (countIn(second) > 0) return countIn(first) < first.length || first.length === 0 ? -1 : 0;
  return countIn(first) > 0 ? 1 : undefined;
}

/** 1 where both measure alike, -1 where the one has more and the other less. */
function measuresAlike(model: Comparison, given: Comparison, compare: Compare) {
  const kinships = given.measured.flatMap((term) => model.measured.map((word) => compare(term, word)));
  const isOpposite = kinships.includes('opposite');
  if (!kinships.some(Boolean)) {
    // "The other has less" leaves out of what. But of another thing it would tell nothing.
    const isOther = [...given.side, ...given.measured].some((word) => !holds(model.terms, word, compare));
    if (isOther || (model.measured.length > 0 && given.measured.length > 0)) return 0;
  }
  return (model.isLess === given.isLess) === isOpposite ? -1 : 1;
}

export type Compared = {
  /** Whether the answer says what the model's comparisons say, or turns them round. */
  verdict: 'said' | 'turned' | undefined;
  /** All that isn't compared. */
  rest: Pick<Texts, 'model' | 'given'>;
};

/** What the answer says of the two sides that the model compares. */
export function compareSides({ asked, model, given }: Texts, compare: Compare, language: Language): Compared {
  const degrees = DEGREES[language.code ?? ''];
  if (!degrees) return { verdict: undefined, rest: { model, given } };
  const isDegree = ({ text, isComparative }: Term) =>
    !!isComparative ||
    degrees.more.test(text) ||
    degrees.less.test(text) ||
    (COMPARATIVE.test(text) && hasOpposite(text, language));
  /** "It is less dense" speaks of what came before, or of what was asked. */
  const subjectOf = ({ side, terms }: Comparison, text: Term[]) => {
    const before = clausesOf(text.slice(0, text.indexOf(terms[0]!))).at(-1) ?? [];
    return [side, telling(opening(before)), telling(asked)].find(({ length }) => length > 0) ?? [];
  };
  const isDenied = ({ stance, part }: Term) => stance === 'denied' && part === 'adj';

  const comparisons = comparisonsIn(model, (term) => isDegree(term) || isDenied(term), degrees);
  // "And last longer" is said of the same two.
  for (const [index, comparison] of comparisons.entries())
    if (comparison.terms[0]?.isEcho) comparison.other = comparisons[index - 1]?.other ?? [];

  const verdicts = comparisons.flatMap((comparison) => {
    if (comparison.other.length === 0) return [];
    const side = subjectOf(comparison, model);
    const without = (words: Term[], others: Term[]) => words.filter((word) => !holds(others, word, compare));
    const { terms, other: second, isOfPlaces } = comparison;
    const first = isOfPlaces ? side.filter((term) => isPlace(term, terms, degrees)) : side;
    // "Higher there than in the outer core" compares the inner one that was asked about.
    const named = first.length > 0 ? first : asked;
    const sides: [Term[], Term[]] = [without(first, second), without(second, named)];
    // "Who has more inertia?" isn't answered by "the empty truck".
    const isName = !given.some(isDegree) && telling(given).every((word) => holds([...side, ...second], word, compare));
    const isAsked = sides[0].every((word) => holds(asked, word, compare));
    if (isName && sideOf(given, sides, compare) === -1 && !isAsked) return [{ isTurned: true, clauses: [] }];

    const whole = { ...comparison, terms: [...terms, ...side] };

    const isMeasured = (term: Term) =>
      isDegree(term) ||
      (term.part !== 'noun' &&
        (COMPARATIVE.test(term.text) || isDenied(term)) &&
        comparison.measured.some((word) => compare(term, word)));
    return comparisonsIn(given, isMeasured, degrees).flatMap((other) => {
      const opposite = sideOf(other.other, sides, compare);
      const place = opposite
        ? -opposite
        : (sideOf(
            other.other.length > 0 ? other.side : telling(other.terms).filter((term) => !isDegree(term)),
            sides,
            compare,
          ) ??
          sideOf(subjectOf(other, given), sides, compare) ??
          // Who says only what the two have in common means the first.
          Number(other.side.every((word) => holds(whole.terms, word, compare))));
      const verdict = place * measuresAlike(whole, other, compare);
      return verdict === 0
        ? []
        : [{ isTurned: verdict < 0, clauses: [comparison, other].map(({ terms }) => terms[0]!.clause) }];
    });
  });
  const [told, said] = [0, 1].map((index) => new Set(verdicts.map(({ clauses }) => clauses[index])));
  return {
    verdict: verdicts.length === 0 ? undefined : verdicts.every(({ isTurned }) => isTurned) ? 'turned' : 'said',
    rest: {
      model: model.filter(({ clause }) => !told!.has(clause)),
      given: given.filter(({ clause }) => !said!.has(clause)),
    },
  };
}
