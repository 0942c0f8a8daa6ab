import type { Digest } from '../../digest.ts';
import { weigh } from '../lines/weighing.ts';
import { measuringQuiz, type Option, type Posed } from './measures.ts';
import fitted from './weights.json' with { type: 'json' };

/** By weights that are fitted to the verdicts in `quizzes`. */
export function weighingQuiz(digest: Digest) {
  const { ofOptions, ofWhole } = measuringQuiz(digest);
  return {
    /** How well a wrong option stands beside the right one. */
    fitOf: (posed: Posed, other: Option) => weigh(ofOptions(posed, [other]), fitted),
    /** What the question is worth with these: above 0, a teacher would rather keep it than not. */
    worthOf: (posed: Posed, wrong: Option[]) => weigh(ofWhole(posed, wrong), fitted),
  };
}
