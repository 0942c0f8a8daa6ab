import { useEffect, useRef, useState } from 'react';
import { withoutStaleAnswers, type OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { storeOnboardingAnswers } from '@/features/onboarding/answers/storedAnswers';
import { clearFirstStudySetPending } from '@/features/onboarding/firstSet/firstStudySet';
import { flowSnapshot, type FlowSnapshot } from '@/features/onboarding/flow/flowSnapshot';
import {
  canCompleteStep,
  nextOnboardingStep,
  onboardingProgress,
  previousOnboardingStep,
  SKIPPABLE_STEPS,
} from '@/features/onboarding/flow/onboardingSteps';
import {
  trackOnboardingAbandoned,
  trackOnboardingStepBack,
  trackOnboardingStepCompleted,
  trackOnboardingStepViewed,
  type BackMethod,
} from '@/features/onboarding/flow/stepEvents';
import { hideKeyboard } from '@/platform/input/keyboard';
import { onAppStateChange } from '@/platform/system/appState';

/** Long enough to see the choice selected. */
const AUTO_ADVANCE_MS = 150;

export type FlowEnds = {
  onFinish: (answers: OnboardingAnswers) => void;
  /** The user went back from the first step. */
  onLeave: () => void;
};

export type OnboardingFlow = ReturnType<typeof useOnboardingFlow>;

const warnUnsaved = (error: unknown) => console.warn('WARN - Could not store the onboarding answers:', error);

/** Walks the questionnaire. What is asked of a step that the user has left meanwhile is dropped. */
export function useOnboardingFlow({ onFinish, onLeave }: FlowEnds) {
  const [{ step, answers, typedSteps }, show] = useState(flowSnapshot.get);
  const stepShownAt = useRef(0);
  const isPromptOpen = useRef(false);
  const autoAdvance = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    stepShownAt.current = Date.now();
    trackOnboardingStepViewed({ step, answers: flowSnapshot.get().answers });
    return () => clearTimeout(autoAdvance.current);
  }, [step]);

  useEffect(
    () =>
      onAppStateChange((state) => {
        const place = flowSnapshot.get();
        if (state === 'background' && place.hasStarted && !isPromptOpen.current) trackOnboardingAbandoned(place);
      }),
    [],
  );

  /** Finishing resets the snapshot, so this is false from then on as well. */
  const isCurrent = () => flowSnapshot.get().hasStarted && flowSnapshot.get().step === step;
  const change = (patch: Partial<FlowSnapshot>) => show(flowSnapshot.change(patch));
  const latestWith = (patch: OnboardingAnswers) => ({ ...flowSnapshot.get().answers, ...patch });

  function completeStep(newAnswers: OnboardingAnswers, skipped: boolean) {
    trackOnboardingStepCompleted({ step, answers: newAnswers }, Date.now() - stepShownAt.current, skipped);
    // An earlier questionnaire may be waiting for a sign-in, which must not send this half-done one in its place.
    if (step === 'role') clearFirstStudySetPending().catch(warnUnsaved);
    storeOnboardingAnswers(newAnswers).catch(warnUnsaved);

    const next = nextOnboardingStep(newAnswers, step);
    if (next) return change({ step: next, answers: newAnswers });
    flowSnapshot.reset();
    onFinish(newAnswers);
  }

  function advance() {
    const latest = flowSnapshot.get().answers;
    if (isCurrent() && canCompleteStep(step, latest)) completeStep(latest, false);
  }

  function skip() {
    const field = SKIPPABLE_STEPS[step];
    if (!field || !isCurrent()) return;
    record({ [field]: undefined }, false);
    completeStep(flowSnapshot.get().answers, true);
  }

  function record(patch: OnboardingAnswers, isTyped: boolean) {
    clearTimeout(autoAdvance.current);
    change({ answers: latestWith(patch), typedSteps: { ...flowSnapshot.get().typedSteps, [step]: isTyped } });
  }

  /** Takes in what was typed. That never moves on by itself. */
  function update(patch: OnboardingAnswers) {
    if (isCurrent()) record(patch, canCompleteStep(step, latestWith(patch)));
  }

  /** Takes in a tile or a chip, and moves on unless another follows at once. */
  function choose(patch: OnboardingAnswers) {
    if (!isCurrent()) return;
    record(withoutStaleAnswers(flowSnapshot.get().answers, patch), false);
    autoAdvance.current = setTimeout(advance, AUTO_ADVANCE_MS);
  }

  async function back(method: BackMethod) {
    clearTimeout(autoAdvance.current);
    await hideKeyboard();
    if (!isCurrent()) return;

    const place = flowSnapshot.get();
    trackOnboardingStepBack(place, method);
    const previous = previousOnboardingStep(place.answers, step);
    if (previous) change({ step: previous });
    else onLeave();
  }

  /** A system prompt puts the app in the background, though the user has not left. */
  function whileSystemPromptOpen<Result>(task: () => Promise<Result>) {
    isPromptOpen.current = true;
    return task().finally(() => (isPromptOpen.current = false));
  }

  return {
    step,
    answers,
    isTyped: !!typedSteps[step],
    progress: onboardingProgress(answers, step),
    canContinue: canCompleteStep(step, answers),
    update,
    choose,
    advance,
    skip,
    back,
    whileSystemPromptOpen,
  };
}
