import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { AnswerActions } from '@/features/study/kit/AnswerActions';
import { AnswerArea, type AnswerAreaProps } from '@/features/study/kit/AnswerArea';
import { ArrowNavigation } from '@/features/study/kit/ArrowNavigation';
import { KeyboardLiftedBar } from '@/features/study/kit/KeyboardLiftedBar';
import { useArrowNavigationLayout } from '@/features/study/kit/layout';
import { StatusTracker } from '@/features/study/kit/StatusTracker';
import { STUDY_MODES } from '@/features/study/session/studyModes';
import type { ExplainedMethod, Explanation } from '@/features/study/session/useExplanation';
import type { StudySession } from '@/features/study/session/useStudySession';
import { useKeyboard } from '@/platform/input/keyboard';
import { SPACE } from '@/ui/theme/tokens';

type Props = Pick<AnswerAreaProps, 'width' | 'keepInView' | 'children'> & {
  session: StudySession<ExplainedMethod>;
  explanation: Explanation;
  /** Leaving by the forward arrow counts as a skip unless this is set. */
  wasAttempted: boolean;
  arrowsDisabled?: boolean;
  /** Where the answer is typed: what the bar holds until the verdict. */
  submitButton?: ReactNode;
  /** Kept between the field and the lifted bar, on top of the usual margin. */
  fieldMargin?: number;
};

/** The screen around a question: the tracker above it, and below it the bar and the arrows. */
export function QuestionFrame({
  session,
  explanation: { explanation, isLoadingExplanation, revealExplanation },
  wasAttempted,
  arrowsDisabled,
  submitButton,
  fieldMargin = 0,
  width,
  keepInView,
  children,
}: Props) {
  const { method, verdict, position } = session;
  const footer = useArrowNavigationLayout();
  const keyboardHeight = useKeyboard().height;
  const [barHeight, setBarHeight] = useState(0);

  const bar = verdict ? (
    <AnswerActions
      method={method}
      itemIndex={position}
      showExplainButton={!verdict.correct && explanation === null}
      isLoadingExplanation={isLoadingExplanation}
      onExplain={() => void revealExplanation()}
      onNext={session.proceed}
    />
  ) : (
    submitButton
  );
  const typing = {
    dismissLabel: `${STUDY_MODES[method].analyticsArea}.question.dismiss_keyboard_button`,
    fieldClearance: barHeight + SPACE.lg + fieldMargin,
    barLift: Math.max(0, keyboardHeight - footer.height),
  };

  return (
    <>
      <StatusTracker counts={session.counts} currentStatus={session.item?.status} />
      <AnswerArea
        key={session.visit}
        width={width}
        covered={bar ? Math.max(0, barHeight - footer.overlap) : 0}
        isAnswered={verdict !== null}
        explanation={explanation}
        keepInView={keepInView}
        typing={submitButton && !verdict ? typing : undefined}
      >
        {children}
      </AnswerArea>
      {bar && (
        <KeyboardLiftedBar restingOffset={footer.height} onHeight={setBarHeight}>
          <View style={{ width }}>{bar}</View>
        </KeyboardLiftedBar>
      )}
      <ArrowNavigation
        currentIndex={position}
        totalItems={session.total}
        disabled={arrowsDisabled}
        onPrevious={session.goBack}
        onNext={() => session.goForward({ wasAttempted })}
      />
    </>
  );
}
