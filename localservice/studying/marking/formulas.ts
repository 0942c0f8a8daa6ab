// Compares formulas by their value, however they are written: "pi*r^2" for "$A = \pi r^2$", or "I = V/R" for "$V = IR$".
import { isClose, pointsFor, valueAt, type Point } from '../../solving/checking/measure.ts';
import { attempt, Declined } from '../../solving/declined.ts';
import { lettersOf, nodesOf, substitute, type Expression } from '../../solving/notation/expression.ts';
import { parse } from '../../solving/notation/parse.ts';
import { withLettersForNames } from './formulaNames.ts';
import { POINT } from './formulasIn.ts';

/** "A = b = c" has three sides, and "x + 1" has one. */
type Formula = { sides: Expression[]; sign: string };

const SPELLINGS: [RegExp, string][] = [
  [/\\(?:left|right|displaystyle|mathrm|mathbf|vec|text|operatorname)(?![a-z])|\\[,;:! ]|\$|~/g, ' '],
  [/\\(?:approx|equiv)(?![a-z])|[≈≡]|:=|={2}/g, '='],
  [/<=|⩽|\\leq?(?![a-z])/g, '≤'],
  [/>=|⩾|\\geq?(?![a-z])/g, '≥'],
  [/\\lt(?![a-z])/g, '<'],
  [/\\gt(?![a-z])/g, '>'],
  [/\\pm(?![a-z])|\+\/?[-−]/g, '±'],
  [/\\mp(?![a-z])/g, '∓'],
  // "f(x) =", "y' =" and "dy/dx =" name the result.
  [/(?:^|(?<=[\s,;]))(?:[a-z]'*\([a-z]\)|[a-z]'+|d[a-z]?\/d[a-z])\s*=/gi, ' '],
  [/^\\frac\s*\{d[a-z]?\}\s*\{d[a-z]\}\s*=/i, ' '],
  [/(\w)\s*:\s*(?=\w)/g, '$1/'],
  // "x1 = 2 x2 = 3"
  [/(=\s*-?\d+)\s+(?=[a-z]\d?\s*=)/gi, '$1 ; '],
  [/(?<!\\)pi(?=[a-z]{0,2}(?![a-z]))/gi, '\\pi '],
  [/(√|\bsqrt ?)(\d+(?:\.\d+)?|[a-z])(?![\d.])/gi, '$1($2)'],
  [/\blog(?=\s*(?:[\d(]|[a-z](?![a-z])))/gi, 'log_{10}'],
  [/(\d(?:\.\d+)?)[eE]([-+]?\d+)(?!\d)/g, '$1*10^{$2}'],
];

const PERCENT = /(\d+)(?:[.,](\d+))?\s*\\?%/g;

const respelt = (text: string) =>
  SPELLINGS.reduce((result, [pattern, sign]) => result.replace(pattern, sign), text)
    .replace(PERCENT, (_, whole: string, decimals = '') => String(Number(`${whole}.${decimals}e-2`)))
    .trim()
    .replace(POINT, 'x = $1 ; y = $2');

/** "1,250" is more than a thousand to some, and little more than one to others. */
const decimalReadings = (text: string) => [text.replace(/(\d),(?=\d)/g, '$1.'), text];

/** A student means one of the ways in which "1/2mv" can be read. */
const fractionReadings = (text: string) => [
  text,
  text
    .replace(/\^\s*(-?[\d.]+\/[\d.]+)/g, '^($1)')
    .replace(/([\d.]+|[a-z])\/([\d.]+|[a-z])(?=\s?[a-zα-ω(√\\])/gi, '($1/$2)'),
  text.replace(/\/([^-+=()/*≤≥<>]+)/g, '/($1)'),
];

const bothSigns = (text: string) =>
  /[±∓]/.test(text)
    ? [text.replaceAll('±', '+').replaceAll('∓', '-'), text.replaceAll('±', '-').replaceAll('∓', '+')]
    : [text];

function formulaFrom(text: string): Formula | undefined {
  const sides = attempt(() => text.split(/[=<>≤≥]/).map(parse));
  return sides instanceof Declined ? undefined : { sides, sign: /[<>≤≥]/.exec(text)?.[0] ?? '=' };
}

/** The "y" of "2 y -3" is Spanish, and that of "y - 3" a letter. */
const BETWEEN_FORMULAS =
  /\s*(?:[;,]\s+|;|\b(?:and|or|und|oder|et|ou)\b(?=\s*[-\w]\s*(?:=|\d)|\s*[-\d])|(?<=\d\s+)[yoe](?=\s+(?:-?\d|\w\s*=)))\s*/i;

/** All that a text can mean: each reading is a list of formulas, such as the two solutions of an equation. */
function readingsOf(text: string): Formula[][] {
  const parts = text.split(BETWEEN_FORMULAS);
  const readings = decimalReadings('').flatMap((_, decimal) =>
    [0, 1, 2].map((fraction) =>
      parts
        .filter(Boolean)
        .flatMap(bothSigns)
        .map((part) => formulaFrom(fractionReadings(decimalReadings(part)[decimal] ?? '')[fraction] ?? '')),
    ),
  );
  return readings.flatMap((reading) => {
    const whole = reading.filter((formula) => formula !== undefined);
    return whole.length === reading.length && whole.length > 0 ? [whole] : [];
  });
}

const lastOf = ({ sides }: Formula) => sides.at(-1)!;
const lettersIn = ({ sides }: Formula) => lettersOf(...sides).filter((letter) => letter !== 'e');

/** The letter that the formula gives the value of. */
function resultOf({ sides: [first, ...others], sign }: Formula) {
  const isName = first && nodesOf(first).every(({ kind }) => kind === 'letter' || kind === 'beside');
  if (!isName || others.length === 0 || sign !== '=') return undefined;
  const [letters, inOthers] = [lettersOf(first), lettersOf(...others)];
  return letters.some((letter) => inOthers.includes(letter)) ? undefined : letters.join('');
}

/** A decimal with three digits also stands for the number that it was rounded from. */
function isRounded(decimal: Expression, exact: Expression) {
  const value = valueAt(exact, {});
  const [, digits = ''] = decimal.kind === 'number' ? (/^\d+\.(\d+)$/.exec(decimal.digits) ?? []) : [];
  const isEndless = !isClose(value * 1e6, Math.round(value * 1e6), 1e-3);
  return digits.length > 1 && isEndless && isClose(valueAt(decimal, {}), Number(value.toFixed(digits.length)));
}

function sameValue(a: Expression, b: Expression) {
  const letters = lettersOf(a, b);
  if (letters.length === 0 && (isRounded(a, b) || isRounded(b, a))) return true;
  const values = pointsFor(letters)
    .map((point) => [valueAt(a, point), valueAt(b, point)] as const)
    .filter((pair) => pair.every(Number.isFinite));
  return values.length > 2 && values.every(([one, other]) => isClose(one, other, 1e-6));
}

const gapOf = ({ sides }: Formula, point: Point) => valueAt(sides[0]!, point) - valueAt(sides.at(-1)!, point);

/** Where the formula holds, found along a letter in which it is a straight line, or one in the letter's square. */
function solutionsOf(formula: Formula, letters: string[]): { point: Point; letter: string }[] {
  return pointsFor(letters).flatMap((each) => {
    const point = Object.fromEntries(Object.entries(each).map(([letter, value]) => [letter, Math.abs(value) + 0.2]));
    for (const power of [1, 2, -1]) {
      for (const letter of letters) {
        const at = (value: number) => ({ ...point, [letter]: value ** (1 / power) });
        const [one, two, three] = [1, 2, 3].map((value) => gapOf(formula, at(value))) as [number, number, number];
        const root = 1 - one / (two - one);
        if (isClose(three - two, two - one) && root > 0 && isClose(gapOf(formula, at(root)), 0))
          return { point: at(root), letter };
      }
    }
    return [];
  });
}

function sameEquation(model: Formula, given: Formula) {
  const letters = lettersIn(model);
  if (lettersIn(given).join() !== letters.join()) return false;
  const solutions = solutionsOf(model, letters);
  return (
    solutions.length > 2 &&
    solutions.every(({ point, letter }) => {
      const besides = [0.5, 1.5, 3].map((factor) => ({ ...point, [letter]: point[letter]! * factor }));
      return isClose(gapOf(given, point), 0, 10) && besides.every((other) => !isClose(gapOf(given, other), 0));
    })
  );
}

function sameInequality(model: Formula, given: Formula) {
  const holds = ({ sides: [left, right], sign }: Formula, point: Point) => {
    const gap = valueAt(left!, point) - valueAt(right!, point);
    return isClose(gap, 0) ? '≤≥'.includes(sign) : gap < 0 === '<≤'.includes(sign);
  };
  const letters = lettersOf(...model.sides, ...given.sides);
  const marks = Array.from({ length: 201 }, (_, index) => (index - 100) / 4);
  const points = marks.map((mark, index) =>
    Object.fromEntries(letters.map((letter, at) => [letter, at === 0 ? mark : marks[(index * 7 * at) % 201]!])),
  );
  const isPlain = model.sides.length === 2 && given.sides.length === 2;
  return isPlain && points.every((point) => holds(model, point) === holds(given, point));
}

/** `letters` are those of all that the model says. */
function same(model: Formula, given: Formula, letters: string[]): boolean {
  if (model.sign !== '=' || given.sign !== '=') {
    return model.sign !== '=' && given.sign !== '=' && sameInequality(model, given);
  }
  const [result, other] = [resultOf(model), resultOf(given)];
  // "S = πr²" for "A = πr²": another name for the same thing, unless the model calls something else so.
  const isSameResult = !result || !other || result === other || !letters.includes(other);
  const isBare = model.sides.length === 1 || given.sides.length === 1;
  const areNamed = (model.sides.length === 1 || result) && (given.sides.length === 1 || other || isTrue(given));
  if ((isBare || (result && other)) && areNamed && isSameResult && sameValue(lastOf(model), lastOf(given))) return true;
  return !isBare && sameEquation(model, given);
}

/** "sin 30° = 1/2" */
const isTrue = ({ sides }: Formula) => sides.every((side) => sameValue(side, sides[0]!));

/** What people call by several letters: a distance, a voltage, and a number of years. */
const OTHER_LETTERS: Record<string, string> = { s: 'd', d: 's', U: 'V', V: 'U', t: 'n', n: 't' };

/** On a phone, "V = IR" is easily typed "v = ir". */
function inLettersOf(model: Formula[], given: Formula[]): Formula[] {
  const [known = [], used = []] = [model, given].map((formulas) =>
    lettersOf(...formulas.flatMap(({ sides }) => sides)),
  );
  const turned = (letter: string) => (letter === letter.toLowerCase() ? letter.toUpperCase() : letter.toLowerCase());
  const isRound = model.some(({ sides }) => sides.some((side) => nodesOf(side).some(({ kind }) => kind === 'pi')));
  const values = used
    .filter((letter) => !known.includes(letter))
    .flatMap((letter): [string, Expression][] => {
      // A diameter, or the distance between two things.
      if (letter === 'd' && known.includes('r') && !used.includes('r')) return [[letter, parse(isRound ? '2r' : 'r')]];
      const name = [turned(letter), OTHER_LETTERS[letter]].find(
        (other) => other && known.includes(other) && !used.includes(other),
      );
      return name ? [[letter, { kind: 'letter', name }]] : [];
    });
  return given.map(({ sides, sign }) => ({
    sides: sides.map((side) => substitute(side, Object.fromEntries(values))),
    sign,
  }));
}

const MAX_NODES = 200;

/** Whether two formulas say the same. Nothing, if one of them can't be read. */
export function sameFormula(model: string, typed: string): boolean | undefined {
  const [wanted, written] = withLettersForNames(respelt(model), respelt(typed));
  const [models, givens] = [readingsOf(wanted), readingsOf(written)];
  if (models.length === 0 || givens.length === 0) return undefined;
  if (
    [...models, ...givens].some(
      (formulas) => formulas.flatMap(({ sides }) => sides.flatMap(nodesOf)).length > MAX_NODES,
    )
  )
    return undefined;
  return models.some((formulas) =>
    givens.some((each) => {
      const given = inLettersOf(formulas, each);
      const letters = formulas.flatMap(lettersIn);
      return (
        formulas.every((formula) => given.some((other) => same(formula, other, letters))) &&
        given.every((other) => formulas.some((formula) => same(formula, other, letters)))
      );
    }),
  );
}
