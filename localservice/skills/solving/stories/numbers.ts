// Riddles about numbers that somebody thinks of.
import { whole } from '../algebra/rational.ts';
import { attempt, Declined } from '../declined.ts';
import { readEquation } from '../questions/formulas.ts';
import { systemOf } from '../questions/readProblem.ts';
import { storiesWith, withPureNumbers, written } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * Turns riddles about an unknown number into an equation for x, or into a system with two or three
 * unknowns. The patterns match the roles of the words, and their handlers write the equation as
 * text, which `readEquation` then reads. Steps such as "double it, add 7" go through `formulaFor`,
 * which follows the order of the story. Sums with a difference and consecutive numbers go through
 * `systemFrom`. Whatever doesn't fit gives undefined.
 */
const WORDS: Words = {
  number: [
    'number, a number, think of a number, thinks of a number, thinking of a number, number think of, number i think of, my number, the number, number did, think of, thinks of, numbers, integers, whole numbers, the numbers, natural numbers',
    'zahl, eine zahl, denke mir eine zahl, denke an eine zahl, denkt sich eine zahl, zahlen, ganzen zahlen, ganze zahlen, naturlichen zahlen, gesuchte zahl, meine zahl, denke, denkt',
    'numero, un numero, pienso en un numero, pienso un numero, pensado un numero, numeros, pienso, numeros naturales, numeros enteros',
    'nombre, un nombre, pense à un nombre, pense a un nombre, choisis un nombre, choisir un nombre, nombres, nombres entiers, entiers, pense, choisi',
  ],
  double: [
    'double, doubles, doubled, twice',
    'verdopple, verdopple sie, verdoppelt, verdoppelt sie, das doppelte, doppelte',
    'duplico, lo duplico, doble',
    'double, le double, je le double',
  ],
  triple: [
    'triple, triples, tripled, treble',
    'verdreifache, verdreifache sie, verdreifacht, dreifache',
    'triplico, lo triplico, triple',
    'triple, je le triple',
  ],
  halve: [
    'halve, halves, halved',
    'halbiere, halbiere sie, halbiert, halbieren',
    'divido por la mitad',
    'divise par deux',
  ],
  add: [
    'add, adds, added, increased by, plus',
    'addiere, addiert, addieren, dazu, zahle, vermehrt um, plus',
    'sumo, le sumo, suma, sumar, mas',
    'ajoute, ajouter, ajoutes, plus',
  ],
  subtract: [
    'subtract, subtracts, subtracted, take away, takes away, decreased by, minus',
    'subtrahiere, subtrahiert, subtrahieren, ziehe, vermindert um, minus',
    'resto, le resto, resta, restar, menos',
    'soustrais, soustraire, soustrait, enleve, moins',
  ],
  multiply: [
    'multiply, multiplies, multiplied by, multiply by, multiplies by, times',
    'multipliziere, multipliziere sie, multipliziert, multiplizieren, mal',
    'multiplico por, lo multiplico por, multiplica por, multiplico, por',
    'multiplie par, multiplier par, multiplie, fois',
  ],
  divide: [
    'divide, divides, divided',
    'dividiere, dividiere sie, dividiert, dividieren, teile, geteilt, teilt',
    'divido, divide, dividir',
    'divise, diviser',
  ],
  result: [
    'get, result, result is, answer, answer is, gives, obtains, gets, equals',
    'erhalte, erhalt, ergebnis, ergibt, bekomme, ist das ergebnis, ist gleich',
    'obtengo, resultado, da, obtiene, sale, el resultado es',
    'obtiens, resultat, trouve, obtient, donne',
  ],
  by: ['by, to, from, with, of, did', 'mit, durch, von, zu, um, davon, ab', 'por, entre, a, de', 'par, à, de, du'],
  sum: ['sum, sum of, add up to', 'summe, summe von, zusammen', 'suma, suma de, suman', 'somme, somme de, au total'],
  difference: ['difference, difference of, difference between', 'differenz', 'diferencia', 'difference'],
  consecutive: [
    'consecutive',
    'aufeinanderfolgenden, aufeinander folgenden, aufeinanderfolgender, aufeinanderfolgende',
    'consecutivos',
    'consecutifs',
  ],
};

/**
 * Only the steps that need a number of their own. `formulaFor` also uses this table to tell such
 * words from filler, so a role added here will wait for a count.
 */
const SIGNS: Record<string, string> = { add: '+', subtract: '-', multiply: '*', divide: '÷' };
/** "Subtract it from 10" and "divide 10 by it" turn the number round, and are none of these. */
const OP =
  '(double|triple|halve|(add|subtract) count|multiply by? count|divide by count|count (add|subtract)|by? count multiply|by count divide)';
/**
 * Filler that may stand between two steps. `formulaFor` skips these roles, since they change
 * nothing in the formula.
 */
const BETWEEN = '(by? (stop|and|then|one))*';

/** "x, double it, add 7" as "(x * 2) + 7" */
function formulaFor(story: Token[]) {
  // Each step puts all that came before in brackets, so the order of the story wins over the
  // precedence of the signs. "Add 3, double it" becomes `2 * ((x) + 3)`, not `2 * x + 3`.
  let formula = 'x';
  // The first half of a step, either the sign or its number, until the other half comes. Languages
  // differ in which is said first: "add 7", but "7 dazu".
  let waiting: Token | undefined;
  for (const token of story) {
    const { role } = token;
    if (role === 'double') formula = `2 * (${formula})`;
    else if (role === 'triple') formula = `3 * (${formula})`;
    else if (role === 'halve') formula = `(${formula}) ÷ 2`;
    else if (role === 'count' || SIGNS[role]) {
      if (!waiting) {
        waiting = token;
        continue;
      }
      // Whichever half came first, the sign ends up in front and the number behind it.
      const [sign, count] = SIGNS[role] ? [token, waiting] : [waiting, token];
      // Two signs or two numbers in a row make no step, and either pair fails one of these two
      // checks.
      if (!SIGNS[sign.role] || count.role !== 'count') return undefined;
      formula = `(${formula}) ${SIGNS[sign.role]} ${written(count.number)}`;
      waiting = undefined;
    }
  }
  // A half that is still waiting means that a number or a sign was not understood, so there is no
  // formula rather than a wrong one.
  return waiting ? undefined : formula;
}

/** As many unknowns as there are letters for them. */
function systemFrom(equations: string[]) {
  // The arrow function passes the equation alone. Handing `readEquation` straight to `map` would
  // give it the index as a second argument.
  const system = attempt(() => systemOf(...equations.map((equation) => readEquation(equation))));
  // Equations that are declined count as a story that wasn't understood, so the caller sees
  // undefined in both cases.
  return system instanceof Declined ? undefined : system;
}

/**
 * In the second riddle a percentage is divided by 100, so 25 percent of a number gives a quarter
 * of x. A plain count has to be a fraction there, because a whole one is no share. In the third,
 * sum 20 and difference 4 give x + y = 20 and x - y = 4, so x is the larger number, 12, and y is
 * 8.
 */
const RIDDLES = storiesWith(WORDS, [
  [
    [
      `if? (one? thing)? (number|one|by)+ ${BETWEEN} ${OP} (${BETWEEN} ${OP})* ${BETWEEN} by? result {count} - ask (one|number|by)*`,
      `(double|triple) by? one? number (add|subtract) count result {count} - ask (one|number|by)*`,
    ],
    ([result], story) => {
      // Only what stands before the last result word belongs to the steps. The number after it
      // would otherwise be taken for half of another step.
      const formula = formulaFor(
        story.slice(
          0,
          story.findLastIndex(({ role }) => role === 'result'),
        ),
      );
      if (!result || !formula) return undefined;
      // "Double it, add 7, get 19" arrives here as `(2 * (x)) + 7 = 19`, so x is 6.
      return { task: 'solve', equation: readEquation(`${formula} = ${written(result.number)}`), letter: 'x' };
    },
  ],
  [
    ['{count|percent} by? one? number result? {count} - ask by? number'],
    ([part, value]) =>
      part && value && (part.role === 'percent' || !part.number.isWhole)
        ? {
            task: 'solve',
            equation: readEquation(
              `${written(part.role === 'percent' ? part.number.over(whole(100)) : part.number)} * x = ${written(value.number)}`,
            ),
            letter: 'x',
          }
        : undefined,
  ],
  [
    [
      'sum by? count number {count} (stop|and) by? thing? difference {count} - ask by? number?',
      'count number (result|sum)+ {count} (stop|and)+ by? difference {count} - ask by? number?',
    ],
    ([sum, difference]) =>
      sum && difference && systemFrom([`x + y = ${written(sum.number)}`, `x - y = ${written(difference.number)}`]),
  ],
  [
    ['sum by? {count} (consecutive number|number consecutive) {count} - ask by? number?'],
    ([count, sum]) => {
      if (!count || !sum) return undefined;
      const value = written(sum.number);
      // x is the smallest and each further number is one more than the last. Two with the sum 15
      // are 7 and 8, and three with the sum 24 are 7, 8 and 9. Other counts are not read.
      if (count.number.toNumber() === 2) return systemFrom([`x + y = ${value}`, 'y = x + 1']);
      return count.number.toNumber() === 3 ? systemFrom([`x + y + z = ${value}`, 'y = x + 1', 'z = y + 1']) : undefined;
    },
  ],
]);

export const NUMBERS = withPureNumbers(RIDDLES);
