// How old two people are, or when one will be twice as old as the other.
import { whole, type Rational } from '../algebra/rational.ts';
import type { Facts } from './facts.ts';
import { isSameThing } from './names.ts';
import { storiesWith, written, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

const WORDS: Words = {
  old: [
    'how old, old, age',
    'wie alt, alt, alter',
    'cuantos anos tiene, cuantos anos, anos tiene, edad, que edad',
    'quel age, age',
  ],
  year: ['years old, years, year', 'jahre alt, jahre, jahren, jahr', 'años, año', 'ans, an, annees'],
  /** "Four times as old as" */
  times: [
    'times as old as, times older than, times the age of, times as old, times',
    'mal so alt wie, mal so alt, mal',
    'veces la edad, veces mayor, veces mas que, veces',
    "fois plus age que, fois plus agee que, fois l'age, fois",
  ],
  twice: [
    'twice as old as, twice as old, twice the age of, double, double the age of, twice',
    'doppelt so alt wie, doppelt so alt',
    'doble, el doble, el doble de la edad, el doble de edad',
    "double, le double, le double de l'age, deux fois plus age que, deux fois plus agee que",
  ],
  thrice: ['three times as old as, triple', 'dreifache', 'triple, el triple', "triple, le triple, le triple de l'age"],
  /** "5 years older than" */
  older: [
    'older than, more than, older',
    'alter als, älter als, älter',
    'mas que, mayor que, mayor, años mas que',
    'de plus que, plus age que, plus agee que, plus vieux que, plus vieille que, ans de plus que',
  ],
  younger: [
    'younger than, less than, younger',
    'junger als, jünger als, jünger',
    'menos que, menor que, menor',
    'de moins que, plus jeune que, ans de moins que',
  ],
  together: [
    'together, sum of their ages, ages add up to, ages add to, in total, total',
    'zusammen, insgesamt, zusammen sind sie',
    'entre los dos, suman, juntos, entre las dos, sus edades suman, la suma de sus edades',
    'à eux deux, a eux deux, à elles deux, a elles deux, ensemble, somme de leurs ages, au total',
  ],
  /** "In how many years" */
  future: [
    'in how many years, in how many, how many years from now, when',
    'in wie vielen jahren, in wie viel jahren, wann',
    'dentro de cuantos anos, en cuantos anos, cuando',
    "dans combien d'annees, dans combien d'ans, quand",
  ],
  have: [
    'has, have, will be, today',
    'hat, haben, heute, damit',
    'tiene, tienen, tendra, hoy',
    "a, ont, aura, en, aujourd'hui",
  ],
  as: ['as', 'wie, so', 'de, la', "de, l'"],
};

const RELATIONS = new Set(['times', 'twice', 'thrice', 'older', 'younger']);

/** How many times as old, or by how many years older, the first one is. */
function relationIn({ tokens, says }: Facts): { times?: Rational; more?: Rational; used?: Token } | undefined {
  const at = tokens.findIndex(({ role }) => RELATIONS.has(role));
  const { role } = tokens[at] ?? {};
  const count = tokens.slice(0, at).findLast((token) => token.role === 'count');
  if (role === 'twice' || role === 'thrice') return { times: whole(role === 'twice' ? 2 : 3) };
  if (!count || tokens.indexOf(count) < at - 2 || says('twice', 'thrice')) return undefined;
  if (role === 'times') return { times: count.number, used: count };
  return { more: role === 'older' ? count.number : count.number.negated(), used: count };
}

/** The one who is older or younger stands before that, and the other behind it, or earlier: "Anna is 12. Ben is 3 years younger." */
function peopleIn({ tokens, asked }: Facts) {
  const told = tokens.filter((token) => !asked.includes(token));
  const at = told.findIndex(({ role }) => RELATIONS.has(role));
  const isPerson = ({ role }: Token) => role === 'thing';
  const first = told.slice(0, at).findLast(isPerson);
  const second = told.slice(at).find(isPerson) ?? told.slice(0, at).find((each) => isPerson(each) && each !== first);
  return { first, second };
}

const isNamed = (name: Token, among: Token[]) =>
  among.some(
    ({ role, text }) =>
      role === 'thing' &&
      text
        .split(' ')
        .some((word) =>
          name.text.split(' ').some((own) => isSameThing({ ...name, text: own }, { ...name, text: word })),
        ),
  );

function ages(facts: Facts): StorySum | undefined {
  const { tokens, numbers, asked, says, asks } = facts;
  const relation = relationIn(facts);
  const others = numbers.filter((each) => each !== relation?.used);
  if (!relation || others.some(({ role }) => role !== 'count')) return undefined;
  const [one, two, more] = others.map(({ number }) => number);
  // "How old will he be when …?" asks for no number of years.
  const wanted = asked.find(({ role }) => role === 'old' || role === 'future');
  if (wanted?.role === 'old' && asks('future')) return undefined;

  if (asks('future') && relation.times && one && two && !more) {
    const [old, young] = one.toNumber() > two.toNumber() ? [one, two] : [two, one];
    return {
      sum: `(${written(old)} - ${written(relation.times)} * ${written(young)}) ÷ (${written(relation.times)} - 1)`,
      rule: 'Both get older by the same number of years. Put an unknown number of years into the equation, and solve it.',
    };
  }
  const { first, second } = peopleIn(facts);
  if (!one || two || !first || !second || !asks('old')) return undefined;
  const asksForFirst = isNamed(first, asked);
  if (asksForFirst === isNamed(second, asked)) return undefined;
  const { times, more: years } = relation;
  if (says('together')) {
    const sum = written(one);
    if (times) {
      const part = `${sum} ÷ (${written(times)} + 1)`;
      return {
        sum: asksForFirst ? `${part} * ${written(times)}` : part,
        rule: `Together they are $${written(times)} + 1$ times as old as the younger one.`,
      };
    }
    const sign = asksForFirst ? '+' : '-';
    return (
      years && {
        sum: `(${sum} ${sign} ${written(years)}) ÷ 2`,
        rule: 'Without the difference, both would be equally old.',
      }
    );
  }
  // "Oma is 64 and 8 times as old as her grandson"
  const owner = tokens.slice(0, tokens.indexOf(others[0]!)).findLast(({ role }) => role === 'thing');
  const isFirst = owner === undefined || isNamed(first, [owner]);
  if (asksForFirst === isFirst) return undefined;
  if (times) return { sum: `${written(one)} ${isFirst ? '÷' : '*'} ${written(times)}` };
  return years && { sum: `${written(one)} ${isFirst ? '-' : '+'} ${written(years)}` };
}

export const AGES = storiesWith(WORDS, [], { freely: ages });
