// Finds what stands there to be judged or chosen from, and may be wrong.
import { asksQuestion } from '../../../ground/language/sentences.ts';

const VERDICT = /^(?:true|false|wahr|richtig|falsch|vrai|faux|verdadero|falso|vero)$/i;
const WRONG = /^[❌✗✘]/;

/** "True" and "False", one below the other, are to be chosen from. The statement above them may be wrong. */
export function isToBeJudged(texts: string[], index: number) {
  const isVerdict = (place: number) => VERDICT.test(texts[place] ?? '');
  return (
    WRONG.test(texts[index] ?? '') ||
    [index - 1, index, index + 1].some((place) => isVerdict(place) && isVerdict(place + 1))
  );
}

const OPTION = /^\(?([A-H])[.)] ?(?=\S)/;
const FEWEST_OPTIONS = 3;

/** How many blocks from a question on are "A) Peru", "B) Chile" and "C) Cuba", of which only one is right. */
export function countOfChoice(texts: string[], index: number) {
  if (!asksQuestion(texts[index] ?? '')) return 0;
  let count = 0;
  while (OPTION.exec(texts[index + 1 + count] ?? '')?.[1] === 'ABCDEFGH'[count]) count++;
  return count < FEWEST_OPTIONS ? 0 : count + 1;
}
