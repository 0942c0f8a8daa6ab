// A term of a sequence of which only the beginning and the step are told.
import type { Facts } from './facts.ts';
import { storiesWith, withPureNumbers, written, type StorySum } from './story.ts';
import type { Words } from './words.ts';

/**
 * Finds a term of an arithmetic or geometric sequence from its first term, its step and the place
 * that is asked for. There are no patterns: `termOf` works from the facts alone. The ordinals up
 * to the tenth are added to the table as roles that carry their number in their name.
 */
const WORDS: Words = {
  arithmetic: [
    'arithmetic, arithmetic sequence, arithmetic progression',
    'arithmetische, arithmetischen, arithmetische folge, arithmetischen folge',
    'aritmetica, progresion aritmetica',
    'arithmetique, suite arithmetique',
  ],
  geometric: [
    'geometric, geometric sequence, geometric progression',
    'geometrische, geometrischen, geometrische folge, geometrischen folge',
    'geometrica, progresion geometrica',
    'geometrique, suite geometrique',
  ],
  first: [
    'first term, first term is, first, starts with, begins with, starts at',
    'erste glied, ersten glied, anfangsglied, erste, beginnt mit, startet mit',
    'primer termino, primer, empieza en, empieza con, empieza por, comienza en, comienza con',
    'premier terme, premier, commence par',
  ],
  step: [
    'common difference, difference, common ratio, ratio',
    'differenz, quotient, quotienten, faktor',
    'diferencia, razon',
    'raison',
  ],
  place: ['term, th', 'glied', 'termino', 'terme'],
};

/**
 * One row per language, in the order used above. The position in a row gives the number, so every
 * row has to run from second to tenth without a gap.
 */
const ORDINALS = [
  'second third fourth fifth sixth seventh eighth ninth tenth',
  'zweite dritte vierte funfte sechste siebte achte neunte zehnte',
  'segundo tercer cuarto quinto sexto septimo octavo noveno decimo',
  'deuxieme troisieme quatrieme cinquieme sixieme septieme huitieme neuvieme dixieme',
];
// "second" stands at 0 and becomes `nth2`. This has to run before `storiesWith` is given the table
// below.
ORDINALS[0]!.split(' ').forEach((_, at) => {
  WORDS[`nth${at + 2}`] = ORDINALS.map((names) => names.split(' ')[at]) as Words[string];
});

/** The numbers stand in the order of what they are called. */
function termOf({ tokens, numbers, asked, says }: Facts): StorySum | undefined {
  const named = tokens.filter(({ role }) => role === 'first' || role === 'step');
  const told = numbers.filter((each) => !asked.includes(each));
  // Only the order of the words tells which number is which. If the step is named before the first
  // term, the numbers are turned round.
  const [first, step, more] = named[0]?.role === 'first' ? told : told.toReversed();
  const ordinal = asked.find(({ role }) => role.startsWith('nth'))?.role.slice(3);
  // An ordinal word goes before a number in the question, as in "10th term". Zero is refused
  // below, for places count from 1.
  const place = ordinal ? Number(ordinal) : asked.find((each) => numbers.includes(each))?.number.toNumber();
  if (named.length !== 2 || !first || !step || more || !place || says('arithmetic') === says('geometric'))
    return undefined;
  const [start, by] = [written(first.number), written(step.number)];
  // From 3 in steps of 4, the 10th term is 3 + 9 * 4 = 39. From 3 with ratio 2, the 5th is 3 * 2^4
  // = 48.
  return says('arithmetic')
    ? {
        sum: `${start} + ${place - 1} * ${by}`,
        rule: `There are $${place - 1}$ steps from the first term to this one.`,
      }
    : { sum: `${start} * ${by}^${place - 1}`, rule: `There are $${place - 1}$ steps from the first term to this one.` };
}

export const PROGRESSIONS = withPureNumbers(storiesWith(WORDS, [], { freely: termOf }));
