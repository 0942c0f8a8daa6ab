import { useRef } from 'react';
import { View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { FillInTheBlankQuestion } from '@/contract/models/studyItems';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ANSWER_INPUT_VERTICAL_PADDING, BlankCard } from '@/features/study/fillInTheBlank/BlankCard';
import { BarButton } from '@/features/study/kit/BarButton';
import { cardSurface } from '@/features/study/kit/cardSurface';
import type { ViewRef } from '@/features/study/kit/focus';
import { useCardWidth } from '@/features/study/kit/layout';
import { SkeletonBlock, SkeletonFrame, SkeletonQuestion } from '@/features/study/kit/skeletonParts';
import { QuestionFrame } from '@/features/study/session/QuestionFrame';
import { StudyMode } from '@/features/study/session/StudyMode';
import type { StudyModeProps } from '@/features/study/session/studyModeProps';
import { useExplanation } from '@/features/study/session/useExplanation';
import { useStateFor } from '@/features/study/session/useStateFor';
import { useStudySession, type StudySession } from '@/features/study/session/useStudySession';
import { useTypedAnswer } from '@/features/study/session/useTypedAnswer';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { sprung, timed } from '@/ui/theme/motions';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';
import { useToast } from '@/ui/toasts/useToast';

const SUBMIT_PRESS = { scale: 0.97, sink: sprung({ friction: 5, tension: 100 }), rise: timed(150) };
const HINT_UNUSED = { isHintOpen: false, hintUsed: false };

type Props = StudyModeProps & { onFillInTheBlanksLoaded?: (items: FillInTheBlankQuestion[]) => void };

export function FillInTheBlankScreen({ onFillInTheBlanksLoaded, ...props }: Props) {
  const session = useStudySession('fillInTheBlank', props, onFillInTheBlanksLoaded);

  return (
    <StudyMode session={session} navigation={props.navigation} skeleton={<FillInTheBlankScreenSkeleton />}>
      {session.item && <Question session={session} item={session.item} />}
    </StudyMode>
  );
}

function Question({ session, item }: { session: StudySession<'fillInTheBlank'>; item: FillInTheBlankQuestion }) {
  const translate = useTranslate();
  const { showToast } = useToast();
  const width = useCardWidth();
  const explanation = useExplanation(session);
  const answer = useTypedAnswer(session, () =>
    showToast({ type: 'error', title: translate('Failed to check the fill-in-the-blank answer') }),
  );
  const [{ isHintOpen, hintUsed }, updateHint] = useStateFor(session.visit, HINT_UNUSED);
  const result = useRef<ViewRef>(null);
  const hint = useRef<ViewRef>(null);

  function submit() {
    if (!answer.canSubmit) return;
    void impactAsync(ImpactFeedbackStyle.Medium);
    void answer.submit({ hintUsed });
  }

  return (
    <QuestionFrame
      session={session}
      explanation={explanation}
      wasAttempted={answer.wasSubmitted}
      arrowsDisabled={answer.isChecking || explanation.isLoadingExplanation}
      width={width}
      keepInView={session.verdict ? result : isHintOpen ? hint : undefined}
      fieldMargin={2 * ANSWER_INPUT_VERTICAL_PADDING}
      submitButton={
        <BarButton
          ph-label="fill_in_the_blank.question.submit_button"
          {...analyticsContext({ item_index: session.position })}
          label={translate(answer.isChecking ? 'Checking' : 'Submit')}
          isBusy={answer.isChecking}
          disabled={answer.isBlank}
          feel={SUBMIT_PRESS}
          onPress={submit}
        />
      }
    >
      <BlankCard
        session={session}
        item={item}
        answer={answer}
        isHintOpen={isHintOpen}
        resultRef={result}
        hintRef={hint}
        onToggleHint={() => updateHint({ isHintOpen: !isHintOpen, hintUsed: true })}
        onSubmit={submit}
      />
    </QuestionFrame>
  );
}

function FillInTheBlankScreenSkeleton() {
  const styles = useStyles();
  const width = useCardWidth();

  return (
    <SkeletonFrame>
      <View style={[styles.placeholderCard, { width }]}>
        <SkeletonQuestion lines={['100%', '100%', '70%']} />
        <SkeletonBlock height={48} />
        <SkeletonBlock width={100} height={16} />
      </View>
    </SkeletonFrame>
  );
}

const useStyles = themedStyles((colors) => ({
  placeholderCard: { ...cardSurface(colors), minHeight: 240, gap: SPACE.xl, marginTop: 28, padding: SPACE.xl },
}));
