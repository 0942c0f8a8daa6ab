import { msg } from '@/core/localisation/translate';
import type { PracticeMCQ } from '@/features/solve/model';

export type AnswerRecord = { selectedIdx: number | null; showExplanation: boolean };

export const UNANSWERED: AnswerRecord = { selectedIdx: null, showExplanation: false };

export const RESULT_COLORS = { good: '#22C55E', fair: '#F59E0B', poor: '#EF4444' };

/** Only the first option that is marked correct scores. */
export function isRight({ options }: PracticeMCQ, { selectedIdx }: AnswerRecord = UNANSWERED): boolean {
  return selectedIdx === options.findIndex(({ isCorrect }) => isCorrect);
}

export const optionLetter = (index: number) => String.fromCharCode(65 + index);

/** `share` is that of the right answers, from 0 to 1. */
export function verdictFor(share: number) {
  const { good, fair, poor } = RESULT_COLORS;
  if (share === 1) {
    return { title: msg('Nailed it!'), message: msg('Perfect score! You nailed every question.'), color: good };
  }
  if (share >= 0.8) {
    return { title: msg('So close!'), message: msg('Almost perfect! You really know your stuff.'), color: good };
  }
  if (share >= 0.5) {
    return { title: msg('Good try!'), message: msg("Solid effort! You're getting the hang of it."), color: fair };
  }
  return { title: msg('Keep going!'), message: msg('Good start! Review the explanations and try again.'), color: poor };
}

/** When the parts of the score screen come, in milliseconds after it has appeared. */
export function resultsTimeline(correctCount: number, total: number) {
  const countStart = 250;
  const countDuration = Math.min(800, 200 * correctCount);
  const countEnd = countStart + countDuration;
  const markAt = (index: number) => countEnd + 300 + 80 * index;

  return {
    countAt: (count: number) => countStart + (countDuration * count) / correctCount,
    verdictAt: countEnd + 100,
    markAt,
    doneAt: markAt(total) + 200,
  };
}
