import { useRef } from 'react';
import { View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { MAX_WRITTEN_TEST_ANSWER_LENGTH } from '@/contract/constants';
import type { WrittenTest } from '@/contract/models/studyItems';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BarButton } from '@/features/study/kit/BarButton';
import { FocusLanding, type ViewRef } from '@/features/study/kit/focus';
import { useCardWidth } from '@/features/study/kit/layout';
import { SkeletonBlock, SkeletonFrame, SkeletonQuestion } from '@/features/study/kit/skeletonParts';
import { AnswerField } from '@/features/study/session/AnswerField';
import { QuestionFrame } from '@/features/study/session/QuestionFrame';
import { StudyMode } from '@/features/study/session/StudyMode';
import type { StudyModeProps } from '@/features/study/session/studyModeProps';
import { useExplanation } from '@/features/study/session/useExplanation';
import { useStudySession } from '@/features/study/session/useStudySession';
import { useTypedAnswer } from '@/features/study/session/useTypedAnswer';
import { VerdictBlock } from '@/features/study/writtenTest/VerdictBlock';
import { showAlert } from '@/platform/view/alert';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { sprung } from '@/ui/theme/motions';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

const SUBMIT_SPRING = sprung({ friction: 5, tension: 100 });
const SUBMIT_PRESS = { scale: 0.97, sink: SUBMIT_SPRING, rise: SUBMIT_SPRING };
const FIELD_HEIGHT = 200;

type Props = StudyModeProps & { onTestsLoaded?: (tests: WrittenTest[]) => void };

export function WrittenTestScreen({ onTestsLoaded, ...props }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const width = useCardWidth();
  const session = useStudySession('writtenTests', props, onTestsLoaded);
  // Held here and not by the question's view, so that a long answer outlasts a reload.
  const answer = useTypedAnswer(session, () =>
    showAlert(translate('Error'), translate('Failed to update test. Please try again.')),
  );
  const explanation = useExplanation(session);
  const verdictBlock = useRef<ViewRef>(null);
  const { item, verdict, arrivalFocus } = session;

  const submitButton = (
    <BarButton
      ph-label="written_test.question.submit_button"
      {...analyticsContext({ item_index: session.position })}
      label={translate(answer.isChecking ? 'Checking...' : 'Submit')}
      isBusy={answer.isChecking}
      disabled={answer.isBlank}
      feel={SUBMIT_PRESS}
      actsOnPressIn
      onPress={() => void answer.submit()}
    />
  );

  return (
    <StudyMode session={session} navigation={props.navigation} skeleton={<WrittenTestScreenSkeleton />}>
      {item && (
        <QuestionFrame
          session={session}
          explanation={explanation}
          wasAttempted={verdict !== null}
          arrowsDisabled={answer.isChecking}
          width={width}
          keepInView={verdict ? verdictBlock : undefined}
          submitButton={submitButton}
        >
          <FocusLanding isOffered={arrivalFocus !== null} style={styles.question}>
            <FormattedContent content={item.question} textAlign="center" />
          </FocusLanding>
          {verdict ? (
            <VerdictBlock
              ref={verdictBlock}
              isCorrect={verdict.correct}
              typedAnswer={answer.text}
              modelAnswer={item.modelAnswer}
            />
          ) : (
            <AnswerField
              ph-label="written_test.question.answer_input"
              answer={answer}
              takesFocus={arrivalFocus === 'field'}
              placeholder={translate('Type your answer here...')}
              maxLength={MAX_WRITTEN_TEST_ANSWER_LENGTH}
              multiline
              style={styles.field}
            />
          )}
        </QuestionFrame>
      )}
    </StudyMode>
  );
}

function WrittenTestScreenSkeleton() {
  const styles = useStyles();
  const width = useCardWidth();

  return (
    <SkeletonFrame>
      <View style={[styles.placeholders, { width }]}>
        <SkeletonQuestion lines={['100%', '80%', '60%']} />
        <SkeletonBlock height={FIELD_HEIGHT} isSurface />
      </View>
      <SkeletonBlock width={width} height={56} />
    </SkeletonFrame>
  );
}

const useStyles = themedStyles((colors) => ({
  question: { marginTop: SPACE.md, marginBottom: SPACE.xxl },
  field: {
    minHeight: FIELD_HEIGHT,
    paddingVertical: SPACE.lg,
    borderRadius: RADIUS.lg,
    lineHeight: 24,
    textAlignVertical: 'top',
    backgroundColor: colors.surfaceCard,
  },
  placeholders: { flex: 1, gap: SPACE.xxxl, overflow: 'hidden' },
}));
