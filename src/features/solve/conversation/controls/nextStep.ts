import { msg, type MessageKey } from '@/core/localisation/translate';
import type { StepNavState } from '@/features/solve/model';

type NextStep = { label: MessageKey; action: 'startSteps' | 'goNext' | 'goToNextQuestion' | 'dismiss' };

/** What the wide button of the step bar says and does. */
export function nextStep(isStepFocused: boolean, navigator: StepNavState | null): NextStep {
  if (!isStepFocused) return { label: msg('Explain Steps'), action: 'startSteps' };
  if (navigator?.canGoNext) return { label: msg('Next'), action: 'goNext' };
  if (navigator?.hasNextQuestion) return { label: msg('Next Question'), action: 'goToNextQuestion' };
  return { label: msg('Done'), action: 'dismiss' };
}
