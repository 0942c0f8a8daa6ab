import type { Rational } from '../algebra/rational.ts';
import type { Problem } from '../problem.ts';
import { factorBetween, type Unit } from '../quantities/units.ts';
import type { Sum } from '../questions/leadIns.ts';
import type { Facts } from './facts.ts';
import { isSameThing } from './names.ts';
import { pattern } from './pattern.ts';
import type { Token } from './tokens.ts';
import { languagesOf, type Language, type Words } from './words.ts';

/** `measured` is the unit of what comes out. */
export type StorySum = Omit<Sum, 'unit'> & { measured?: Unit; currency?: string };
/** The sum or the other problem that a story asks for, from the parts that its pattern keeps and from all of it. */
type Teller = (parts: Token[], story: Token[]) => StorySum | Problem | undefined;

/** Stories with the same words. `join` puts together what is one part of them. */
export type Kind = {
  languages: Language[];
  plots: { way: RegExp; tell: Teller }[];
  join: (tokens: Token[]) => Token[];
  /** For a story that goes in none of these ways. */
  freely?: (facts: Facts) => StorySum | Problem | undefined;
  /** Nothing is counted, so that a number may be any. */
  hasPureNumbers?: boolean;
};

export const storiesWith = (
  words: Words,
  plots: [ways: string[], tell: Teller][],
  { join = (tokens: Token[]) => tokens, freely }: Partial<Pick<Kind, 'join' | 'freely'>> = {},
): Kind => ({
  freely,
  languages: languagesOf(words),
  plots: plots.map(([ways, tell]) => ({ way: pattern(...ways), tell })),
  join,
});

export const withPureNumbers = (kind: Kind): Kind => ({
  ...kind,
  hasPureNumbers: true,
  join: (tokens) => kind.join(tokens).map((token) => (token.role === 'value' ? { ...token, role: 'count' } : token)),
});

/** A number as it stands in a sum. */
export function written(number: Rational) {
  const text = number.tex('decimal');
  return text.startsWith('\\') ? `(${number.top}/${number.bottom})` : text;
}

/** "3 rolls" and "2 kg" */
export type Amount = Token & { thing?: Token };

export const isAmount = ({ role }: Token) => ['one', 'count', 'measure', 'money'].includes(role);

export function amountsIn(parts: Token[]): Amount[] {
  return parts.flatMap((part, at) => {
    const next = parts[at + 1];
    return isAmount(part) ? { ...part, thing: next?.role === 'thing' ? next : undefined } : [];
  });
}

/** The second number in the unit of the first. Nothing, if the two count different things. */
export function inUnitOf(first: Amount, second: Amount) {
  if (first.thing && second.thing && !isSameThing(first.thing, second.thing)) return undefined;
  if (first.unit?.kind !== second.unit?.kind || (first.role === 'money') !== (second.role === 'money'))
    return undefined;
  return first.unit && second.unit ? second.number.times(factorBetween(second.unit, first.unit)) : second.number;
}

/** A sum whose result is money, or has the same unit as that number. */
export const like = ({ unit, currency }: Token, sum: string, rule?: string): StorySum => ({
  sum,
  rule,
  measured: unit,
  currency,
});
