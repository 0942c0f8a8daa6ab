// A number that is missing where the mean is known.
import { whole, type Rational } from '../algebra/rational.ts';
import type { Problem, Statistic } from '../problem.ts';
import type { Facts } from './facts.ts';
import { storiesWith, withPureNumbers, written } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * Turns stories about averages into a sum to work out, or into a statistic task over one list of
 * numbers. The table gives each word a role, with one entry per language, and the patterns below
 * match stories by these roles. A missing value goes through `missing` and `sumWithout`, while a
 * bare list goes through `listed`. A story whose numbers don't add up to one clear question gives
 * undefined.
 */
const WORDS: Words = {
  mean: [
    'mean, average, mean of, average of, mean score, average score, mean value, average mark, mean mark, average grade',
    'mittelwert, durchschnitt, mittelwert von, durchschnitt von, notendurchschnitt',
    'media, promedio, media de, promedio de, nota media',
    'moyenne, moyenne de',
  ],
  median: ['median', 'median, zentralwert', 'mediana', 'mediane'],
  mode: ['mode', 'modus, modalwert', 'moda', 'mode'],
  range: ['range', 'spannweite', 'rango', 'etendue'],
  skip: ['put, in order, write', 'ordne', 'ordena', "range, dans l'ordre"],
  have: ['have, has', 'haben, hat', 'tienen, tiene', 'ont, a'],
  rest: [
    'other, missing, third, fourth, fifth, sixth, last, remaining, unknown, other one, the other',
    'andere, fehlende, dritte, vierte, funfte, sechste, letzte, unbekannte',
    'otro, tercero, cuarto, quinto, sexto, ultimo, que falta, tercer',
    'autre, troisieme, quatrieme, cinquieme, sixieme, dernier, derniere, manquant',
  ],
  old: ['how old', 'wie alt', 'cuantos anos tiene', 'quel age a'],
  sum: ['sum, total, add up to', 'summe', 'suma, suman', 'somme'],
  number: ['number, numbers, value, one', 'zahl, wert', 'numero, valor', 'nombre, valeur'],
  score: [
    'must i score, must i get, do i need, i need, must she score, must he score, score, get, need, next, to get, to have, for, to raise, in, on, th, rd, nd',
    'schreiben, erreichen, brauche, in der nachsten arbeit, nachste, in, fur',
    'sacar, necesito, en el siguiente examen, siguiente, examen, para, en, tener',
    'obtenir, avoir, au prochain controle, prochain, controle, pour, au',
  ],
};

/**
 * At least one number, then more of them, each after a comma or an "and". Nothing in it is kept by
 * curly brackets, so `missing` has to read the list from the story itself.
 */
const LIST = 'count ((stop|and)+ count)*';

/** `named` is how many of them are told: "Three of them are 5, 9 and 10." */
function missing([count, mean, named]: Token[], story: Token[]) {
  // The first two counts are how many there are and their mean, and the third is `named` if the
  // text has it. With counts 4, 8, 3, 5, 9, 10 and `named` 3, the list is 5, 9, 10.
  const given = story.filter(({ role }) => role === 'count').slice(named ? 3 : 2);
  // Just one value may be unknown: 4 in all and 3 given. A missing `count` becomes NaN here, which
  // equals nothing.
  const isAllButOne = Number(count?.number.toNumber()) === given.length + 1;
  if (!count || !mean || !isAllButOne || (named && named.number.toNumber() !== given.length)) return undefined;
  return sumWithout(
    count.number,
    mean.number,
    given.map(({ number }) => number),
  );
}

/**
 * Gives "4 * 8 - (5 + 9 + 10)", which is 8. The brackets make the minus count for all known
 * values; a single one needs none.
 */
const sumWithout = (count: Rational, mean: Rational, given: Rational[]) => ({
  sum: `${written(count)} * ${written(mean)} - ${given.length > 1 ? `(${given.map(written).join(' + ')})` : given.map(written).join()}`,
  rule: 'The mean times how many there are gives the sum of all. Take away those that are known.',
});

const STATISTICS: Statistic[] = ['mean', 'median', 'mode', 'range'];

/** "Mis notas son 5, 7, 6 y 10. ¿Qué media tengo?": nothing but one list, and what is to be found of it. */
function listed({ tokens, numbers, says }: Facts): Problem | undefined {
  // A second statistic in the same text makes the question unclear, so it is declined below.
  const [ask, another] = STATISTICS.filter((name) => says(name));
  const isLink = (token?: Token) => token?.role === 'stop' || token?.role === 'and';
  // The list begins at the first number that a link joins to another number. If there is none,
  // `start` is -1, the slice holds one token at most, and the check for three numbers fails.
  const start = tokens.findIndex(
    (token, at) => numbers.includes(token) && isLink(tokens[at + 1]) && numbers.includes(tokens[at + 2]!),
  );
  // A link inside the list has a number after it, so the list ends at the first token that is no
  // number and has none behind it. If it runs to the end of the text, this is -1.
  const end = tokens.findIndex(
    (token, at) => at > start && !numbers.includes(token) && !numbers.includes(tokens[at + 1]!),
  );
  const list = tokens.slice(start, end < 0 ? undefined : end);
  const listed = numbers.filter((each) => list.includes(each));
  // "The five friends" are as many as their ages.
  const isCount = ({ number }: Token) => number.toNumber() === listed.length;
  // Numbers stand at the even places and links at the odd ones, so two links in a row, or a word
  // in between, spoil the list.
  const isList = list.every(({ role }, at) =>
    at % 2 === 0 ? role === 'count' || role === 'measure' : role === 'stop' || role === 'and',
  );
  if (!ask || another || listed.length < 3 || !isList) return undefined;
  // No number may be left over: "five friends" passes with five ages, but not with four.
  if (!numbers.every((each) => listed.includes(each) || isCount(each))) return undefined;
  return { task: 'statistic', ask, numbers: listed.map(({ number }) => written(number)) };
}

const AVERAGES = storiesWith(
  WORDS,
  [
    [
      ['mean {count} number {count} - ask sum'],
      ([count, mean]) =>
        count &&
        mean && {
          sum: `${written(count.number)} * ${written(mean.number)}`,
          rule: 'The mean shares the sum out evenly.',
        },
    ],
    [
      [
        `mean thing? {count} (number|thing)? {count} - ({count} (number|thing)?)? ${LIST} - (ask|old) (rest number?|number)`,
      ],
      missing,
    ],
    [
      [
        `{count} (number|thing)? have one? mean {count} - ({count} (number|thing)?)? ${LIST} - ask (rest number?|number)`,
      ],
      missing,
    ],
    [
      [
        `(thing|one)? mean {count} thing? {count} - ask score+ (one thing|{count} score* thing?)? score* one? mean {count}`,
      ],
      ([count, mean, ...others]) => {
        // The mean that is wanted is the last part kept. A place such as "6th" is kept only if the
        // text names it, so reading from the end finds both.
        const [wanted, place] = others.toReversed();
        if (!count || !mean || !wanted) return undefined;
        // One more test is to come. After 5 tests with mean 7, a mean of 8 takes 6 * 8 - 5 * 7 =
        // 13 in the sixth.
        const next = count.number.plus(whole(1));
        // "In the 6th test", but not "in the next 2 tests".
        if (place && !place.number.minus(next).isZero) return undefined;
        return {
          sum: `${written(next)} * ${written(wanted.number)} - ${written(count.number)} * ${written(mean.number)}`,
          rule: 'The mean times how many there are gives the sum of all. Compare the sum that is wanted with the one there is.',
        };
      },
    ],
  ],
  { freely: (facts) => listed(facts) },
);

export const MEANS = withPureNumbers(AVERAGES);
