// Compares formulas by their value, however they are written: "pi*r^2" for "$A = \pi r^2$", or "I = V/R" for "$V = IR$".
import { isClose, pointsFor, valueAt, type Point } from '../solving/checking/measure.ts';
import { attempt, Declined } from '../solving/declined.ts';
import { lettersOf, nodesOf, type Expression } from '../solving/notation/expression.ts';
import { parse } from '../solving/notation/parse.ts';
import { withSameLetters } from './formulaNames.ts';
import { POINT } from './formulasIn.ts';

/** "A = b = c" has three sides, and "x + 1" has one. */
type Formula = { sides: Expression[]; sign: string };

const SPELLINGS: [RegExp, string][] = [
  [/\\(?:left|right|displaystyle|mathrm|mathbf|vec|text|operatorname)(?![a-z])|\\[,;:! ]|\$|~/g, ' '],
  [/ⁿ/g, '^n'],
  [/ᵗ/g, '^t'],
  [/ˣ/g, '^x'],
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
  // "aₙ =" names what the number n gives.
  [/^[a-z](?:_?\{?n\}?|ₙ)\s*=(?=.*n)/i, ' '],
  [/(\w)\s*:\s*(?=\w)/g, '$1/'],
  // "x1 = 2 x2 = 3"
  [/(=\s*-?\d+)\s+(?=[a-z]\d?\s*=)/gi, '$1 ; '],
  [/(?<!\\)pi(?=[a-z]{0,2}(?![a-z]))|π/gi, '\\pi '],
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
  // "(a+b)² = a² + 2ab + b²" holds whatever the letters are, so the right side alone tells it.
  if (model.sides.length > 1 && isTrue(model)) return isTrue(given) && sameValue(lastOf(model), lastOf(given));
  const [result, other] = [resultOf(model), resultOf(given)];
  // "S = πr²" for "A = πr²": another name for the same thing, unless the model calls something else so.
  const isSameResult = !result || !other || result === other || !letters.includes(other);
  // "12/3 = 4" gives no more than its value.
  const isBare = model.sides.length === 1 || given.sides.length === 1 || isTrue(given);
  const areNamed = (model.sides.length === 1 || result) && (given.sides.length === 1 || other || isTrue(given));
  if ((isBare || (result && other)) && areNamed && isSameResult && sameValue(lastOf(model), lastOf(given))) return true;
  return !isBare && sameEquation(model, given);
}

/** "sin 30° = 1/2" */
const isTrue = ({ sides }: Formula) => sides.every((side) => sameValue(side, sides[0]!));

const MAX_NODES = 200;

/** What a change is written as: "v₂ − v₁", "v − v₀" or "Δv". */
const [START, END] = ['(?<=(?:^|[({=])\\s*)', '(?=\\s*(?:[)}=]|$))'];
const index = (signs: string) => `(?:_?[${signs}]|_\\{[${signs}]\\})`;
const change = (from: string, to: string) =>
  new RegExp(`${START}([a-zα-ω])${index(to)}\\s*[-−]\\s*\\1${index(from)}${END}`, 'gi');
const CHANGES: [RegExp, string][] = [
  [change('1₁0₀ia', '2₂fe'), 'Δ$1'],
  [change('2₂', '1₁'), '(-Δ$1)'],
  [new RegExp(`${START}v\\s*[-−]\\s*(?:u|v${index('0₀')})${END}`, 'g'), 'Δv'],
  [/\\frac\s*\{d([a-z])\}\s*\{d([a-z])\}|\bd([a-z])\/d([a-z])\b/g, '(Δ$1$3)/(Δ$2$4)'],
];
const withChanges = (formula: string) =>
  CHANGES.reduce((result, [pattern, sign]) => result.replace(pattern, sign), formula);

function compare(model: string, typed: string): boolean | undefined {
  const [models, givens] = [readingsOf(model), readingsOf(typed)];
  if (models.length === 0 || givens.length === 0) return undefined;
  const isLong = (formulas: Formula[]) => formulas.flatMap(({ sides }) => sides.flatMap(nodesOf)).length > MAX_NODES;
  if ([...models, ...givens].some(isLong)) return undefined;
  return models.some((formulas) => {
    const letters = formulas.flatMap(lettersIn);
    return givens.some(
      (given) =>
        formulas.every((formula) => given.some((other) => same(formula, other, letters))) &&
        given.every((other) => formulas.some((formula) => same(formula, other, letters))),
    );
  });
}

function compareInLetters(model: string, typed: string): boolean | undefined {
  const { model: wanted, typed: ways, isGuess } = withSameLetters(model, typed);
  const outcomes = ways.map((way) => compare(wanted, way));
  // Where words can be anything, the formula may say the same or not.
  if (isGuess) return (outcomes.length > 0 && outcomes.every(Boolean)) || undefined;
  return outcomes.includes(true) || outcomes.find((outcome) => outcome !== undefined);
}

/** Whoever types a formula may leave out what goes without saying, and write other signs. */
function waysToRead(model: string, typed: string): [string, string][] {
  const ways: [string, string][] = [
    [model, typed],
    [withChanges(model), withChanges(typed)],
  ];
  if (!/x(?!p)/i.test(model)) ways.push([model, typed.replace(/(?<=[\w)])\s*[xX]\s*(?=[\w(\\])/g, '*')]);
  if (model.includes('\\pi')) ways.push([model, typed.replace(/(?<![\d.,])3[.,]14\d*/g, '\\pi ')]);
  // Any constant may be added to an integral.
  if (!/C/.test(typed)) ways.push([model.replace(/\s*\+\s*C\s*$/, ''), typed]);
  return ways.filter((way, index) => index === 0 || way.join() !== ways[0]!.join());
}

/** Whether two formulas say the same. Nothing, if one of them can't be read. */
export function sameFormula(model: string, typed: string): boolean | undefined {
  const outcomes = waysToRead(respelt(model), respelt(typed)).map((way) => compareInLetters(...way));
  return outcomes.includes(true) || outcomes.find((outcome) => outcome !== undefined);
}
