// "Ice is less dense than water" gives something to each of its sides. So "water is denser" agrees with it.
import type { Language } from '../../writing/text/languages.ts';
import type { Texts } from './agreement.ts';
import { isKin, type Compare } from './kinship.ts';
import { hasOpposite } from './opposites.ts';
import type { Term } from './statements.ts';

type Degrees = { than: RegExp; more: RegExp; less: RegExp };
const DEGREES: Record<string, Degrees> = {
  en: {
    than: /^than$/,
    more: /^(?:more|higher|greater|larger|bigger)$/,
    less: /^(?:less|fewer|lower|smaller)$/,
  },
  de: {
    than: /^als$/,
    more: /^(?:mehr|(?:hoh|groß)er(?:e[nrs]?)?)$/,
    less: /^(?:weniger|(?:gering|niedrig|klein)er(?:e[nrs]?)?)$/,
  },
  fr: { than: /^(?:que$|qu')/, more: /^plus$/, less: /^(?:moins|petite?s?|faibles?|bas(?:se)?s?)$/ },
  es: { than: /^que$/, more: /^(?:mas|mayor(?:es)?)$/, less: /^(?:menos|menor(?:es)?|pequeñ[oa]s?|baj[oa]s?)$/ },
};
const COMPARATIVE = /(?<!^(?:rath|oth|eith))er(?:e[mnrs]?)?$/;
const AND = /^(?:and|und|et|y)$/;

type Comparison = {
  side: Term[];
  /** What stands after "than", if there is any. */
  other: Term[];
  measured: Term[];
  /** "Less dense" or "not dense". */
  isLess: boolean;
  terms: Term[];
};

const telling = (terms: Term[]) => terms.filter(({ isSmall }) => !isSmall);
const holds = (terms: Term[], word: Term, compare: Compare) => terms.some((term) => isKin(compare(term, word)));

/** The words up to the next verb or small word: "faster" of "faster in solids", and "warm air" of "warm air rises". */
function opening(terms: Term[]) {
  const first = terms.findIndex(({ isSmall }) => !isSmall);
  const end = terms.findIndex(
    ({ isSmall, part }, index) => first >= 0 && index > first && (isSmall || (part === 'verb' && index > first + 1)),
  );
  return terms.slice(0, end < 0 ? undefined : end);
}

/** Reads a clause from its degree on. */
function readFrom(terms: Term[], degree: number, { more, less }: Degrees): Omit<Comparison, 'other'> {
  const behind = terms.slice(degree);
  const measure = opening(behind);
  const isLess = ({ text }: Term) => less.test(text);
  const signs = measure.filter(isLess).length + Number(measure.some(({ stance }) => stance === 'denied'));
  const side = telling([...terms.slice(0, degree), ...behind.slice(measure.length)]);
  return {
    // "They take in less" names nobody.
    side: side.every(({ part }) => part === 'verb') ? [] : side,
    measured: telling(measure).filter((term) => !isLess(term) && !more.test(term.text)),
    isLess: signs % 2 === 1,
    terms,
  };
}

const clausesOf = (terms: Term[]) => [...Map.groupBy(terms, ({ clause }) => clause).values()];

function comparisonsIn(terms: Term[], isDegree: (term: Term) => boolean, degrees: Degrees): Comparison[] {
  return clausesOf(terms).flatMap((clause): Comparison[] => {
    const than = clause.findIndex(
      ({ text }, index) => degrees.than.test(text) || (text === 'then' && clause[index - 1]?.isComparative),
    );
    const [head, tail] = than < 0 ? [clause, []] : [clause.slice(0, than), clause.slice(than)];
    if (than >= 0) {
      const known = head.findLastIndex(isDegree);
      // "Lighter than" measures too, though no table has it.
      const degree = known < 0 && COMPARATIVE.test(head.at(-1)?.text ?? '') ? head.length - 1 : known;
      const and = tail.findIndex(({ text }) => AND.test(text));
      const other = telling(tail.slice(1, and < 0 ? undefined : and));
      return degree < 0 || other.length === 0 ? [] : [{ ...readFrom(head, degree, degrees), other }];
    }
    // "Days are longer and nights shorter" says two things.
    const ands = [-1, ...clause.flatMap(({ text }, index) => (AND.test(text) ? index : [])), clause.length];
    return ands.slice(1).flatMap((end, index) => {
      const part = clause.slice(ands[index]! + 1, end);
      const degree = part.findIndex(isDegree);
      return degree < 0 ? [] : [{ ...readFrom(part, degree, degrees), other: [] }];
    });
  });
}

/** 1 for the side that the comparison begins with, -1 for the other. */
function sideOf(words: Term[], sides: [Term[], Term[]], compare: Compare) {
  const [first, second] = sides.map((side) => side.filter((word) => holds(words, word, compare)).length) as [
    number,
    number,
  ];
  // "Gravity on Earth" is the other side of "gravity on the Moon".
  if (second > 0) return first < sides[0].length ? -1 : 0;
  return first > 0 ? 1 : 0;
}

/** 1 where both measure alike, -1 where the one has more and the other less. */
function measuresAlike(model: Comparison, given: Comparison, compare: Compare) {
  const kinships = given.measured.flatMap((term) => model.measured.map((word) => compare(term, word)));
  const isOpposite = kinships.includes('opposite');
  if (!kinships.some(Boolean)) {
    // "The other has less" leaves out of what. But of another thing it would tell nothing.
    const isOther = [...given.side, ...given.measured].some((word) => !holds(telling(model.terms), word, compare));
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

  const verdicts = comparisonsIn(model, (term) => isDegree(term) || isDenied(term), degrees).flatMap((comparison) => {
    if (comparison.other.length === 0) return [];
    const side = subjectOf(comparison, model);
    const without = (words: Term[], others: Term[]) => words.filter((word) => !holds(others, word, compare));
    const sides: [Term[], Term[]] = [without(side, comparison.other), without(comparison.other, side)];
    // "Who has more inertia?" isn't answered by "the empty truck".
    const isName = telling(given).every((word) => holds([...side, ...comparison.other], word, compare));
    if (isName && sideOf(given, sides, compare) < 0 && sideOf(asked, sides, compare) === 0)
      return [{ isTurned: true, clauses: [] }];

    const whole = { ...comparison, terms: [...comparison.terms, ...comparison.other, ...side] };

    const isMeasured = (term: Term) =>
      isDegree(term) ||
      ((COMPARATIVE.test(term.text) || isDenied(term)) && comparison.measured.some((word) => compare(term, word)));
    return comparisonsIn(given, isMeasured, degrees).flatMap((other) => {
      const place =
        -sideOf(other.other, sides, compare) ||
        sideOf([...other.side, ...other.measured], sides, compare) ||
        sideOf(subjectOf(other, given), sides, compare);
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
