// Who gets how much of a sum that several people share.
import { ONE, whole, ZERO, type Rational } from '../algebra/rational.ts';
import type { Facts } from './facts.ts';
import { isSameThing } from './names.ts';
import { like, storiesWith, written, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

const WORDS: Words = {
  share: [
    'share, shares, split, splits, divide, divides, is shared, is split, is divided, are shared',
    'teilen, teilen sich, teilt, verteilt, wird, werden, aufgeteilt, auf, sich',
    'reparten, se reparten, repartimos, comparten, se dividen, dividen',
    'partagent, se partagent, partage, se partager, est partage',
  ],
  equally: [
    'equally, fairly, evenly, in equal parts',
    'gerecht, gleichmassig, zu gleichen teilen, fair',
    'a partes iguales, en partes iguales, por igual, equitativamente',
    'en parts egales, equitablement, à parts egales, a parts egales',
  ],
  each: [
    'each, each of them, each one, each person, everyone',
    'jeder, jede, jeder von ihnen, jedes',
    'cada uno, cada una',
    'chacun, chacune',
  ],
  the: ['a bill of, a prize of', 'eine rechnung von, einen gewinn von', 'una cuenta de, un premio de', 'un gain de'],
  among: ['among, between', 'unter, zwischen', 'entre', 'entre'],
  get: [
    'gets, get, receives, receive, pay, pays',
    'bekommt, bekommen, erhalt, zahlt',
    'recibe, reciben, toca, le toca, se lleva, paga',
    'recoit, recoivent, a, obtient, paie',
  ],
  twice: [
    'twice as much as, double what, twice as much money as, twice as many as',
    'doppelt so viel wie, das doppelte von',
    'el doble que, el doble de lo que recibe, el doble de',
    'le double de, deux fois plus que, deux fois la part de',
  ],
  thrice: [
    'three times as much as, triple what',
    'dreimal so viel wie, 3 mal so viel wie, das dreifache von',
    'el triple que, el triple de',
    'le triple de, trois fois plus que, trois fois la part de',
  ],
  more: ['more than', 'mehr als', 'mas que', 'de plus que'],
  less: ['less than', 'weniger als', 'menos que', 'de moins que'],
  /** Called by their places, they are people like others. */
  nth: [
    'first, second, third, the first, the second, the third',
    'erste, zweite, dritte, der erste, der zweite, der dritte',
    'primero, segundo, tercero, el primero, el segundo, el tercero',
    'premier, deuxieme, troisieme, second, le premier, le deuxieme, le troisieme',
  ],
};

const isPerson = ({ role }: Token) => role === 'thing' || role === 'nth';
/**
 * relationIn reads a role from this list that is neither by number nor "twice" as three times, so
 * a new one needs a case there too.
 */
const RELATIONS = ['twice', 'thrice', 'more', 'less'];

/**
 * The share of `who` is `times` shares of `than` plus `more`, which is negative for "less than".
 */
type Relation = { who: Token; than: Token; times: Rational; more: Rational };

/** "Tom gets 10 € more than Lea" */
function relationIn(clause: Token[]): Relation | undefined {
  const at = clause.findIndex(({ role }) => RELATIONS.includes(role));
  const who = clause.slice(0, at).find(isPerson);
  const than = clause.slice(at + 1).find(isPerson);
  const { role } = clause[at] ?? {};
  const number = clause.find((token) => token.role === 'money')?.number;
  const isByNumber = role === 'more' || role === 'less';
  // An amount belongs to "more than" and "less than" and to nothing else. "Twice as much" with an
  // amount, or "more than" without one, is not read.
  if (!who || !than || isByNumber !== (number !== undefined)) return undefined;
  if (!number) return { who, than, times: whole(role === 'twice' ? 2 : 3), more: ZERO };
  return { who, than, times: ONE, more: role === 'more' ? number : number.negated() };
}

/**
 * The separators themselves are dropped. Two in a row leave an empty clause, which `shared`
 * filters out before it counts the relations.
 */
function clausesOf(tokens: Token[]) {
  const clauses: Token[][] = [[]];
  for (const token of tokens)
    if (token.role === 'stop' || token.role === 'and') clauses.push([]);
    else clauses.at(-1)!.push(token);
  return clauses;
}

function shared({ tokens, asked, numbers, says, asks, asksForNews }: Facts): StorySum | undefined {
  const [people, another] = numbers.filter(({ role }) => role === 'count');
  if (!says('share') || asksForNews || another) return undefined;
  // The question is taken out first, or a name in it would count as one more sharer.
  const clauses = clausesOf(tokens.filter((token) => !asked.includes(token)));
  const start = clauses.findIndex((clause) => clause.some(({ role }) => RELATIONS.includes(role)));
  const opening = clauses.slice(0, start < 0 ? undefined : start).flat();
  // Only the clauses before the first relation are searched, so the 10 € in "10 € more than" is
  // not taken for a second total.
  const [total, more] = opening.filter(({ role }) => role === 'money');
  if (!total || more) return undefined;
  if (start < 0) {
    // "Tom and 3 friends" are four.
    const isAlone = opening.filter(isPerson).length === 1;
    // Equal shares need one group and its size, as in three friends and 45 €, which gives 45 ÷ 3 =
    // 15. A third number or a zero count gives nothing.
    if (!isAlone || numbers.length !== 2 || !people || people.number.isZero || !asks('each')) return undefined;
    return like(total, `${written(total.number)} ÷ ${written(people.number)}`, 'Each gets the same, so divide.');
  }

  const relations = clauses.slice(start).filter((clause) => clause.length > 0);
  const read = relations.flatMap((clause) => relationIn(clause) ?? []);
  const base = read[0]?.than;
  const [wanted, other] = asked.filter(isPerson);
  const sharers = people?.number.toNumber() ?? opening.filter(isPerson).length;
  // All sharers but one need a relation, so three people need two clauses, and a clause that could
  // not be read shows in the lengths. The one left over is the base, whose share is the unknown,
  // and the relations must all refer to it.
  if (!base || !wanted || other || read.length !== relations.length || sharers !== read.length + 1) return undefined;
  if (!read.every(({ who, than }) => isSameThing(than, base) && !isSameThing(who, base))) return undefined;
  const relation = read.find(({ who }) => isSameThing(who, wanted));
  if (!relation && !isSameThing(base, wanted)) return undefined;
  // The base counts as one share. With 180 €, one person getting twice and one three times as
  // much, that is 1 + 2 + 3 = 6 parts of 30, and the double share is 2 * 30 = 60.
  const parts = read.reduce((sum, { times }) => sum.plus(times), ONE);
  // Fixed amounts are taken off before dividing and given back to their owner. For 50 € with 10
  // more for one of two, the base has (50 - 10) ÷ 2 = 20 and the other 1 * 20 + 10 = 30.
  const extra = read.reduce((sum, each) => sum.plus(each.more), ZERO);
  const part = `(${written(total.number.minus(extra))}) ÷ ${written(parts)}`;
  return like(
    total,
    relation ? `${written(relation.times)} * (${part}) + (${written(relation.more)})` : part,
    'Take one share as the unknown, and write the others with it. Together they are the whole sum.',
  );
}

/**
 * Without patterns this kind is left out of the strict pass in readStory.ts, and is asked only
 * when that finds nothing.
 */
export const SHARING = storiesWith(WORDS, [], { freely: shared });
