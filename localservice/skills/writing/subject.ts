import { capitalised } from '../../ground/language/words.ts';
import { digestOf } from './digest.ts';
import { hasFormula } from './page/markup.ts';

const MOST = 3;
const FEWEST_PLACES = 2;
/** Of a single term */
const FEWEST_ALONE = 5;
const LEAST_WEIGHT = 1;
/** Of what the first one counts for. */
const LEAST_SHARE = 0.2;

/** What a text comes back to most: "Cache, transactions, file systems". Nothing, if it does so to nothing. */
export function subjectOf(text: string): string | undefined {
  const ranked = digestOf({ name: '', text })
    .terms.filter(({ text, kind, places, weight }) => {
      const isNamed = /^\p{L}{3}[\p{L}\p{M} '’-]*$/u.test(text) && !hasFormula(text);
      return isNamed && /thing|name|person|place/.test(kind) && places.length >= FEWEST_PLACES && weight > LEAST_WEIGHT;
    })
    .map(({ text, weight, places }) => ({ text, places, worth: weight ** 2 * places.length }))
    .toSorted((one, other) => other.worth - one.worth);
  const chosen: string[] = [];
  for (const { text, worth } of ranked) {
    const isSaid = chosen.some((other) => other.includes(text) || text.includes(other));
    if (chosen.length < MOST && !isSaid && worth >= ranked[0]!.worth * LEAST_SHARE) chosen.push(text);
  }
  const isTold = chosen.length > 1 || (ranked[0]?.places.length ?? 0) >= FEWEST_ALONE;
  return isTold ? capitalised(chosen.join(', ')) : undefined;
}
