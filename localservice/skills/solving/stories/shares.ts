// Which part of a group something is, in per cent.
import type { Facts } from './facts.ts';
import { like, storiesWith, written, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

const WORDS: Words = {
  percentage: [
    'what percentage, what percent, which percentage, percentage, what percentage of',
    'wie viel prozent, wieviel prozent, wie viel prozent macht das, wie viel prozent ist das, welcher prozentsatz',
    'que porcentaje, que tanto por ciento, porcentaje, porcentaje representa, que porcentaje representa, que porcentaje son, que porcentaje es, que tanto por ciento son',
    'quel pourcentage, pourcentage, quel pourcentage cela fait, quel pourcentage ca fait, quel pourcentage fait, quel pourcentage represente, quel pourcentage cela represente, quel pourcentage est ce',
  ],
  many: ['how many', 'wie viele', 'cuantos, cuantas', "combien, combien de, combien d', combien y a"],
  that: ['is that, are that', 'sind das, ist das', 'son, son esos', 'est-ce, cela fait, ca fait, cela represente'],
  in: ['in, at, as, as a', 'in, an, als', 'en, como', 'dans, en'],
  of: [
    'of, out of, among, of the',
    'von, unter, aus, von den, mit',
    'de, de los, de las, entre',
    'de, des, sur, parmi',
  ],
  member: [
    'of them, of these, of whom, of those',
    'davon, von ihnen, von denen',
    'de ellos, de ellas, de los cuales',
    "d'entre eux, d'entre elles, dont, parmi eux",
  ],
  have: ['have, has, there are', 'hat, haben, gibt, gibt es', 'hay, tiene, tienen', 'a, ont, y a, il y a, compte'],
};

/** "Dans une classe de 30 élèves, 18 sont des filles" and "12 von 48" */
function partInPercent({ tokens, numbers, asked, asks, asksForNews, isSure }: Facts): StorySum | undefined {
  const [first, second, more] = numbers;
  // One part and one whole are needed, so a third number gives nothing.
  if (!first || !second || more || !asks('percentage') || asksForNews) return undefined;
  // Of those who are missing, "What percentage is here?" asks for the others.
  if (!isSure && asked.some(({ role }) => role === 'thing')) return undefined;
  // The two are divided as they stand, without conversion, so 30 g and 2 kg must not get through.
  if (first.role !== second.role || first.unit !== second.unit || first.currency !== second.currency) return undefined;
  const before = (token: Token) => tokens[tokens.indexOf(token) - 1]?.role;
  // "In 100 g of chocolate there are 30 g of fat"
  const isAll = (token: Token) => before(token) === 'of' || (before(token) === 'in' && token.role === 'measure');
  const isMember = before(second) === 'member' || tokens[tokens.indexOf(second) + 1]?.role === 'member';
  // Exactly one of the two may be marked as the whole. A member word at the second number marks
  // the first as the whole: in "25 Kinder. 10 davon", `isAll(second)` is false and `isMember`
  // true, so 10 is the part. With both marked, or neither, nothing says which to divide by.
  if (isAll(second) === (isAll(first) || isMember)) return undefined;
  const [part, all] = isAll(second) ? [first, second] : [second, first];
  if (part.number.toNumber() > all.number.toNumber()) return undefined;
  // 12 of 30 becomes 12/30, which is 40 %. The form also keeps this result out of the check in
  // readStory.ts that a plain count is whole.
  return { sum: `${written(part.number)}/${written(all.number)}`, form: 'percentage' };
}

/** "35 % come by bus. How many pupils is that?" */
function partInNumbers({ numbers, asked, asks, asksForNews }: Facts): StorySum | undefined {
  const [all, another] = numbers.filter(({ role }) => role === 'count');
  const [part, more] = numbers.filter(({ role }) => role === 'percent' || role === 'value');
  // The total of two numbers also rules out a third of another role, such as money.
  if (!all || another || !part || more || numbers.length !== 2 || !asks('many') || !asks('that')) return undefined;
  if (asksForNews || asked.some((token) => numbers.includes(token))) return undefined;
  const share = part.role === 'percent' ? `${written(part.number)}%` : written(part.number);
  // 35 % of 400 gives 35% * 400 = 140. From 100 %, or from 1 for a plain value, the result would
  // no longer be a smaller part of the group.
  return part.number.toNumber() < (part.role === 'percent' ? 100 : 1)
    ? { sum: `${share} * ${written(all.number)}` }
    : undefined;
}

/**
 * A percentage of money or of a measure needs a pattern, while the two looser readings ask for
 * different words, "what percentage" or "how many" with "is that". The second is tried only if the
 * first gives nothing.
 */
export const SHARES = storiesWith(
  WORDS,
  [
    [
      ['ask? {percent} of {money|measure}'],
      ([percent, all]) => percent && all && like(all, `${written(percent.number)}% of ${written(all.number)}`),
    ],
  ],
  { freely: (facts) => partInPercent(facts) ?? partInNumbers(facts) },
);
