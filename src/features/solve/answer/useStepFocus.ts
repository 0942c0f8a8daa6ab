import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StepNavState } from '@/features/solve/model';
import { dismissKeyboard, useKeyboard } from '@/platform/input/keyboard';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

const HAND_OVER_MS = 100;

/** `card` counts an answer's steps from 0, then its closing card. Between two answers no card is open for a moment. */
type Focus = { answer: number; card: number | 'next' } | null;

type Options = {
  /** For each answer, how many steps it has and how many cards are drawn for it. */
  answers: { steps: number; cards: number }[];
  onStepFocusChange?: (focused: boolean) => void;
  onStepNavChange?: (state: StepNavState) => void;
};

const tick = () => void impactAsync(ImpactFeedbackStyle.Light);

/** Keeps the one open card of a response, and tells the host how to walk on from it. */
export function useStepFocus({ answers, onStepFocusChange, onStepNavChange }: Options) {
  const [focus, setFocus] = useState<Focus>(null);
  const isTyping = useIsTyping();

  function moveTo(next: Focus) {
    if (isTyping.current) return dismissKeyboard();
    tick();
    setFocus(next);
  }

  const answer = focus?.answer ?? 0;
  const card = focus?.card ?? null;
  const focused = focus !== null;
  const { steps = 0, cards = 0 } = answers[answer] ?? {};
  const firstAnswer = answers.findIndex(({ cards }) => cards > 0);
  const nextAnswer = answers.findIndex(({ cards }, index) => index > answer && cards > 0);

  const publish = useEffectEvent((currentStep: number | null) => {
    const canGoNext = currentStep !== null && currentStep < cards - 1;
    onStepNavChange?.({
      focused,
      currentStep,
      totalSteps: steps + 1,
      canGoBack: focused,
      canGoNext,
      hasNextQuestion: focused && !canGoNext && nextAnswer >= 0,
      goBack: () => focused && moveTo(currentStep ? { answer, card: currentStep - 1 } : null),
      goNext: () => canGoNext && moveTo({ answer, card: currentStep + 1 }),
      dismiss: () => focused && moveTo(null),
      startSteps: () => firstAnswer >= 0 && moveTo({ answer: firstAnswer, card: focused ? 'next' : 0 }),
      goToNextQuestion: () => nextAnswer >= 0 && moveTo({ answer: nextAnswer, card: 'next' }),
    });
  });

  useEffect(() => {
    if (card !== 'next') return publish(card);
    const timer = setTimeout(() => {
      tick();
      setFocus({ answer, card: 0 });
    }, HAND_OVER_MS);
    return () => clearTimeout(timer);
  }, [answer, card, steps, cards, firstAnswer, nextAnswer]);

  const reportFocus = useEffectEvent((isFocused: boolean) => onStepFocusChange?.(isFocused));
  useEffect(() => {
    if (focused) reportFocus(true);
  }, [focused, answer, card]);
  // Also when the view goes away, as a streamed answer does once it is complete.
  useEffect(() => (focused ? () => reportFocus(false) : undefined), [focused]);

  return {
    focusedCardOf: (index: number) => (index === answer && card !== 'next' ? card : null),
    toggle: (index: number, pressed: number) =>
      moveTo(index === answer && pressed === card ? null : { answer: index, card: pressed }),
  };
}

/** A ref, since the host keeps the published operations while the keyboard comes and goes. */
function useIsTyping() {
  const { isShown } = useKeyboard();
  const isTyping = useRef(isShown);
  useEffect(() => {
    isTyping.current = isShown;
  }, [isShown]);
  return isTyping;
}
