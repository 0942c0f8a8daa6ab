// Short stories about everyday matters, as the sums that they ask for.
import { exactValue } from '../algebra/exactValue.ts';
import { ONE } from '../algebra/rational.ts';
import { ambiguous, Declined } from '../declined.ts';
import { titleOf, type Problem } from '../problem.ts';
import { mereNamesIn } from '../quantities/mereNames.ts';
import { factorBetween, unitNamed, type Unit } from '../quantities/units.ts';
import { readExpression } from '../questions/formulas.ts';
import { AGES } from './ages.ts';
import { BELONGINGS } from './belongings.ts';
import { CHANCES } from './chances.ts';
import { CHANGES } from './changes.ts';
import { CIRCUITS } from './circuits.ts';
import { factsOf } from './facts.ts';
import { INTEREST } from './interest.ts';
import { JOURNEYS } from './journeys.ts';
import { MEANS } from './means.ts';
import { NUMBERS } from './numbers.ts';
import { inOneReading } from './oneReading.ts';
import { partsOf } from './pattern.ts';
import { PRICES } from './prices.ts';
import { PROGRESSIONS } from './progressions.ts';
import { RATES } from './rates.ts';
import { RATIOS } from './ratios.ts';
import { SHARES } from './shares.ts';
import { SHARING } from './sharing.ts';
import type { Kind, StorySum } from './story.ts';
import { TAXES } from './taxes.ts';
import { TIMES } from './times.ts';
import { plainStory, tokensOf } from './tokens.ts';

/**
 * The order matters where several kinds read a story alike: the first result in this order is the
 * one returned.
 */
export const KINDS = [
  BELONGINGS,
  PRICES,
  CHANGES,
  RATES,
  TIMES,
  SHARES,
  SHARING,
  RATIOS,
  MEANS,
  JOURNEYS,
  NUMBERS,
  CHANCES,
  INTEREST,
  TAXES,
  AGES,
  PROGRESSIONS,
  CIRCUITS,
];

/**
 * Keyed by the currency that a sum carries. One that is missing here would leave the problem
 * marked as money but without a unit.
 */
const CURRENCIES: Record<string, string> = {
  '€': '\\,\\text{€}',
  '£': '£',
  $: '\\$',
  '₹': '\\text{₹}',
  ct: '\\,\\text{ct}',
};

/** "How far is it in km?" */
const WANTED = /(?<=\S) (?:in|en) (\p{L}[^\s?.!]*)(?=[^.!?\d]*[?.!]?$)/gu;

/** In parts. A whole page tells no short story, and would take long to try. */
const LONGEST_STORY = 60;

/** Nothing, if a word or a number has no place in any story that is known here. */
export function storyProblemFor(question: string): Problem | undefined {
  const plain = plainStory(question);
  // Only a word that names a unit counts as a wish. "in" before another word stays in the text
  // below, since a pattern may need it there.
  const [wanted] = Array.from(plain.matchAll(WANTED), ([, name = '']) => unitNamed(name) ?? []).flat();
  const text = wanted ? plain.replace(WANTED, (all, name: string) => (unitNamed(name) ? '' : all)) : plain;
  // Gives a list for flatMap, empty where a kind found nothing. A Declined thrown by
  // calculationFor is not caught here, so it ends the search over all kinds.
  const says = (kind: Kind, asked?: StorySum | Problem) => {
    if (!asked) return [];
    return 'task' in asked ? asked : calculationFor(asked, { wanted, isPure: kind.hasPureNumbers });
  };
  const strictly = KINDS.filter(({ plots }) => plots.length > 0).flatMap((kind) =>
    kind.languages.flatMap((language) => {
      const read = tokensOf(text, language);
      const told = read && read.length <= LONGEST_STORY ? inOneReading(read) : undefined;
      const tokens = told && kind.join(told);
      return kind.plots.flatMap(({ way, tell }) => {
        const parts = tokens && partsOf(tokens, way);
        return says(kind, parts && tell(parts, tokens));
      });
    }),
  );
  const freely = (kind: Kind) => {
    const names = mereNamesIn(text);
    const language = kind.languages[names.language];
    const read = language && kind.freely && tokensOf(text, language, { freely: true });
    const facts = read && read.length <= LONGEST_STORY ? factsOf(kind.join(read), names) : undefined;
    return says(kind, facts && kind.freely?.(facts));
  };
  // The looser reading by facts, in the one language that the names point to, is tried only where
  // no pattern gave a result. Results with the same title count as the same answer, but two titles
  // make the story ambiguous.
  const found = strictly.length > 0 ? strictly : KINDS.flatMap(freely);
  const [first, ...others] = found;
  if (first && others.some((other) => titleOf(other) !== titleOf(first))) throw ambiguous('Write it as a sum.');
  return first && { ...first, isFromStory: true };
}

type Wish = { wanted?: Unit; isPure?: boolean };

/** Declines where less than nothing would be left, or half a cat. */
function calculationFor({ sum: written, measured, currency, ...rest }: StorySum, { wanted, isPure }: Wish): Problem {
  // A wish for km also declines where the sum has no unit at all.
  if (wanted && wanted.kind !== measured?.kind) throw new Declined();
  const factor = wanted && measured ? factorBetween(measured, wanted) : ONE;
  // A factor below one is turned round, so that metres asked for in kilometres read as ÷ 1000 and
  // not as * 0.001. The brackets keep the whole sum together.
  const [change, by] = factor.toNumber() < 1 ? ['÷', ONE.over(factor)] : ['*', factor];
  const sum = factor.isOne ? written : `(${written}) ${change} ${by.tex('decimal')}`;
  const expression = readExpression(sum);
  const size = exactValue(expression).rational;
  // Without unit, currency or form the result counts things and must be whole: 13 ÷ 3 * 2 = 26/3
  // cats is declined. Kinds with pure numbers skip these checks, and a size that is not rational
  // fails them.
  const isCount = !measured && !currency && !rest.form;
  if (!isPure && (!size || size.isNegative || (isCount && !size.isWhole))) throw new Declined();
  // What else the kind gave, such as its rule and form, goes along unchanged in `rest`.
  return {
    task: 'calculate',
    ...rest,
    expression,
    unit: currency ? CURRENCIES[currency] : measured && `\\,${(wanted ?? measured).tex}`,
    isMoney: currency !== undefined,
  };
}
