import { fold } from '../../../ground/language/words.ts';
import { attempt, Declined } from '../declined.ts';
import { contains, lettersOf, numeral, type Expression, type Operation } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import type { Problem, ProblemOf, Statistic } from '../problem.ts';
import { inSigns, readExpression } from '../questions/formulas.ts';
import { formulaOf } from '../substances/readSubstances.ts';
import { relativeQuantities, variedQuantities } from './quantities.ts';

const LINK =
  /^(?:(?:of|for|with|by|durch|en|the|von|für|mit|bei|der|die|das|de|du|la|le|les|el|para|con|pour|avec|d'|l')(?!\p{L}) *)+/iu;

const STATISTICS: [names: RegExp, ask: Statistic][] = [
  [/^(?:mean|average|mittelwert|durchschnitt|media|promedio|moyenne)$/i, 'mean'],
  [/^(?:median|zentralwert|mediana|m[eé]diane)$/i, 'median'],
  [/^(?:mode|modus|modalwert|moda)$/i, 'mode'],
  [/^(?:range|spannweite|rango|[eé]tendue)$/i, 'range'],
];
const DIVISORS: [names: RegExp, ask: 'greatest common divisor' | 'least common multiple'][] = [
  [/^(?:gcd|gcf|hcf|(?:greatest|highest) common (?:divisor|factor)|ggt|mcd|pgcd)$/i, 'greatest common divisor'],
  [/^(?:lcm|(?:least|lowest) common multiple|kgv|mcm|ppcm)$/i, 'least common multiple'],
];
const OPERATIONS: [names: RegExp, kind: 'plus' | 'minus' | 'times' | 'divided'][] = [
  [/^(?:plus|add(?:ed|ing)?|addier\w*|sum\w+|m[aá]s|addition\w+|ajout\w+)$/i, 'plus'],
  [/^(?:minus|subtract(?:ed|ing)?|subtrahier\w*|rest(?:o|as?|ando|amos)|menos|moins|soustra\w+)$/i, 'minus'],
  [/^(?:times|mal|multipl\w+|por|fois)$/i, 'times'],
  [/^(?:divid\w+|geteilt|dividier\w*|divis\w+)$/i, 'divided'],
];
/** Numbers, fractions and powers with one sign between them. */
const isSum = (expression: Expression): expression is Operation =>
  ['plus', 'minus', 'times', 'divided', 'over'].includes(expression.kind) &&
  'left' in expression &&
  ![expression.left, expression.right].some((side) =>
    contains(side, 'plus', 'minus', 'times', 'beside', 'divided', 'of'),
  ) &&
  !(expression.kind === 'over' && [expression.left, expression.right].some((side) => side.kind !== 'number'));

/** "Instead of adding" */
const REPLACED =
  /,? (?:instead of|rather than|statt|anstatt|en vez de|en lugar de|au lieu d[e'’]|[aà] la place d[eu'’]) ?(?:the |le |el |l'|de |un )?\p{L}+$/iu;
const SOMEBODY =
  /^(?:(?:i|we|you|ich|man|wir|on|je|j'|nous|l[eo]s|lo|las|ich sie|on les) ?(?=\p{L}{3})|(?:it is|it's|es ist|an?|un|eine?) )+|(?: (?:them|it|the numbers|sie|die zahlen|los números|les nombres))$/giu;

const SECOND =
  /^(?:(?:second|2nd)(?: derivative)?|zweite(?: ableitung)?|segunda(?: derivada)?|(?:d[eé]riv[eé]e )?seconde)$/i;
/** "The gradient at x = 1" and "-2 in die Ableitung" */
const VALUE_AT =
  /^(?:its |the |la |die |der |le |el )?(?:value|slope|gradient|derivative|wert|steigung|ableitung|valeur|pente|d[eé]riv[eé]e|valor|pendiente|derivada) (?=(?:at|an|en|bei|in|f[uü]r|para|pour) )/i;
const PUT_IN =
  /^(?:set[zs]?e?|put|mets|remplace|pon)? ?(?:mal )?(?:x ?= ?)?(-?\d+(?:[.,]\d+)?) (?:in die ableitung|into the derivative|dans la d[eé]riv[eé]e|en la derivada)(?: ein(?:setzen)?)?$/i;
const PLACE = /^(?:(?:at|an der stelle|en|bei|in|f[uü]r|para|pour)? ?x ?= ?|f['’′]\()(-?\d+(?:[.,]\d+)?)\)?$/i;

export const MORE = new Set(
  'add added adding another also too extra more well aswell noch dazu dazukommt dazunehme hinzu hinzufuge hinzukommt ajoute ajoutait rajoute aussi plus anado anade anadimos agrego tambien otro'.split(
    ' ',
  ),
);
const FEWER = new Set(
  'without out missing remove drop ohne weglasse fehlt sans enleve retire sin quito falta'.split(' '),
);
const AROUND_NUMBER = new Set(
  'a an the one i we you there is if with avec con leave as get got score en ich bekomme j obtiens saco die den eine einen ein die der ich wir man mit wenn un une le la on j je y el una hay si es'.split(
    ' ',
  ),
);

/** "If I add a 6?" or "without the 8" */
function changedList(numbers: string[], change: string) {
  const [number, another] = change.match(/-?\d+(?:[.,]\d+)?/g) ?? [];
  const words = (change.match(/\p{L}+/gu) ?? []).map(fold);
  const telling = words.filter((word) => !AROUND_NUMBER.has(word));
  if (!number || another || telling.length === 0) return undefined;
  const plain = number.replace(',', '.');
  // "If I add 5" may mean to each of them.
  const isOneMore = /(?:an?|another|also|more|eine?n?|noch|une?|aussi|también|otro|die|den|el) -?\d/i.test(change);
  if (telling.every((word) => MORE.has(word))) return isOneMore ? [...numbers, plain] : undefined;
  const at = numbers.indexOf(plain);
  return telling.every((word) => FEWER.has(word)) && at >= 0 && numbers.length > 2
    ? numbers.toSpliced(at, 1)
    : undefined;
}

const named = <Ask>(names: [RegExp, Ask][], text: string) => names.find(([name]) => name.test(text))?.[1];

/** The same task with another formula, substance or letter, or about another property of the same numbers. */
export function changedTask(problem: Problem, change: string): Problem | undefined {
  const text = change.replace(LINK, '');
  switch (problem.task) {
    case 'quantity':
      return relativeQuantities(problem, change) ?? variedQuantities(problem, change);
    case 'statistic': {
      const ask = named(STATISTICS, text);
      const numbers = changedList(problem.numbers, change);
      return ask ? { ...problem, ask } : numbers && { ...problem, numbers };
    }
    case 'calculate': {
      const { expression, rule, unit } = problem;
      const operation = named(OPERATIONS, change.replace(REPLACED, '').replace(SOMEBODY, '').replace(LINK, ''));
      return operation && isSum(expression) && operation !== expression.kind && !rule && !unit
        ? { ...problem, expression: { ...expression, kind: operation } }
        : undefined;
    }
    case 'divisors': {
      const ask = problem.ask === 'prime factors' ? undefined : named(DIVISORS, text);
      return ask && { ...problem, ask };
    }
    case 'molarMass': {
      const formula = formulaOf(text.replace(/[₀-₉]/g, (digit) => digit.normalize('NFKC')));
      return formula ? { ...problem, formula } : undefined;
    }
    case 'solve': {
      const { left, right } = problem.equation;
      // "x² = 49", and 100?
      const isPower = left.kind === 'letter' || (left.kind === 'power' && left.left.kind === 'letter');
      if (isPower && right.kind === 'number' && /^\d+$/.test(text))
        return { ...problem, equation: { left, right: numeral(BigInt(text)) } };
      const isUnknown = lettersOf(problem.equation.left, problem.equation.right).includes(text);
      return isUnknown && text !== problem.letter ? { ...problem, letter: text } : undefined;
    }
    case 'differentiate': {
      if (SECOND.test(text)) return { ...problem, isSecond: true };
      const place = (PLACE.exec(change.replace(VALUE_AT, '')) ?? PUT_IN.exec(change))?.[1]?.replace(',', '.');
      return place ? { ...problem, at: parse(place) } : otherFormula(problem, text);
    }
    case 'simplify':
      return withAdded(problem, change) ?? otherFormula(problem, text);
    case 'expand':
      // In "x + 3 squared" the brackets are missing.
      return text.includes('(') ? otherFormula(problem, text) : undefined;
    case 'factor':
    case 'integrate':
    case 'parabola':
      return otherFormula(problem, text);
    default:
      return undefined;
  }
}

const ADDED =
  /^(?:with |mit |avec |con )?(?:(?:if )?i add |wenn ich |si j'ajoute |si añado |add |\+ ?)?(.+?)(?: added| more| dazu(?: addiere|kommt)?| addiere| de plus| en plus| más)?$/i;

/** "With 5x added" */
function withAdded(problem: ProblemOf<'simplify' | 'expand' | 'factor'>, change: string): Problem | undefined {
  const [, term = change] = ADDED.exec(change) ?? [];
  const added = term === change ? undefined : attempt(() => readExpression(inSigns(term.replace(/^\+ ?/, ''))));
  if (
    !added ||
    added instanceof Declined ||
    !lettersOf(added).every((each) => lettersOf(problem.expression).includes(each))
  )
    return undefined;
  return {
    ...problem,
    expression: { kind: 'plus', left: problem.expression, right: { kind: 'brackets', inner: added } },
  };
}

type WithFormula = ProblemOf<'simplify' | 'expand' | 'factor' | 'differentiate' | 'integrate' | 'parabola'>;

function otherFormula(problem: WithFormula, text: string): Problem | undefined {
  const isFunction = problem.task === 'differentiate' || problem.task === 'integrate';
  const expression = attempt(() => readExpression(inSigns(text), { isFunction }));
  if (expression instanceof Declined || !/[\d+*/^(²³⁴-⁹]/.test(text)) return undefined;
  const letters = lettersOf(expression).filter((letter) => letter !== 'e');
  if (letters.length === 0) return undefined;
  if ('letter' in problem) return letters.length === 1 ? { ...problem, expression, letter: letters[0]! } : undefined;
  return { ...problem, expression };
}
