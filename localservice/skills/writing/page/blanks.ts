import { capitalised } from '../../../ground/language/words.ts';

/** "The _____ pumps blood" */
const BLANK = /_{3,}/g;

export const blanksIn = (text: string) => text.match(BLANK)?.length ?? 0;

/** What a sentence says once its blanks are filled in. Nothing, if it has none, or others than the answer fills. */
export function filledIn(text: string, answer: string) {
  const count = blanksIn(text);
  const words = count > 1 ? answer.split(/[;,] /) : [answer.replace(/\.$/, '')];
  return count > 0 && words.length === count ? capitalised(text.replace(BLANK, () => words.shift()!)) : undefined;
}
