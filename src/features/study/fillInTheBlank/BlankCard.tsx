import type { Ref } from 'react';
import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { MAX_FILL_IN_THE_BLANK_GUESS_LENGTH } from '@/contract/constants';
import type { FillInTheBlankQuestion } from '@/contract/models/studyItems';
import { useTranslate } from '@/core/localisation/useTranslate';
import { formatFillInTheBlankContent } from '@/features/study/blank/formatFillInTheBlankContent';
import { HintButton, HintPanel } from '@/features/study/fillInTheBlank/Hint';
import { cardSurface } from '@/features/study/kit/cardSurface';
import { useEntrance } from '@/features/study/kit/entrance';
import { FocusLanding, type ViewRef } from '@/features/study/kit/focus';
import { AnswerField } from '@/features/study/session/AnswerField';
import type { StudySession } from '@/features/study/session/useStudySession';
import type { TypedAnswer } from '@/features/study/session/useTypedAnswer';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

export const ANSWER_INPUT_VERTICAL_PADDING = 12;
/** An answer is kept on one line. A longer one than this would have to break in the middle of a word. */
const MAX_UNBROKEN_LENGTH = 22;

type Props = {
  session: StudySession<'fillInTheBlank'>;
  item: FillInTheBlankQuestion;
  answer: TypedAnswer;
  isHintOpen: boolean;
  resultRef: Ref<ViewRef>;
  hintRef: Ref<ViewRef>;
  onToggleHint: () => void;
  onSubmit: () => void;
};

export function BlankCard({ session, item, answer, isHintOpen, resultRef, hintRef, onToggleHint, onSubmit }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const { verdict, arrivalFocus } = session;
  const hint = item.hint?.trim();

  return (
    <View style={styles.card}>
      <FocusLanding isOffered={arrivalFocus !== null} style={styles.text}>
        <BlankText text={item.text} solution={verdict ? item.answer : undefined} />
      </FocusLanding>
      <AnswerField
        ph-label="fill_in_the_blank.question.answer_input"
        answer={answer}
        takesFocus={arrivalFocus === 'field'}
        placeholder={translate('Type your answer')}
        maxLength={MAX_FILL_IN_THE_BLANK_GUESS_LENGTH}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        onSubmitEditing={onSubmit}
        style={[styles.field, verdict && (verdict.correct ? styles.rightField : styles.wrongField)]}
      />
      <View ref={resultRef} collapsable={false} style={styles.below}>
        {verdict && <Result isCorrect={verdict.correct} />}
        {!verdict && !!hint && <HintButton position={session.position} isOpen={isHintOpen} onToggle={onToggleHint} />}
      </View>
      {!!hint && <HintPanel ref={hintRef} hint={hint} isOpen={isHintOpen} />}
    </View>
  );
}

function BlankText({ text = '', solution }: { text?: string; solution?: string }) {
  const colors = useThemeColors();
  const content = formatFillInTheBlankContent(text, { answer: solution, mathAnswerColor: colors.progressGreen });
  const mayWrap = (solution?.length ?? 0) > MAX_UNBROKEN_LENGTH;

  return (
    <FormattedContent
      content={mayWrap ? content.replaceAll('\u00A0', ' ') : content}
      textAlign="center"
      textSize={FONT_SIZE.title}
      highlightStyle={{ color: colors.mastered, fontWeight: '700', backgroundColor: colors.masteredBackground }}
    />
  );
}

function Result({ isCorrect }: { isCorrect: boolean }) {
  const styles = useStyles();
  const translate = useTranslate();
  const entrance = useEntrance({ fadeMs: 300, riseMs: 250, fromScale: 0.8 });

  return (
    <Animated.View style={[styles.result, entrance]}>
      <KestovaIcon name={isCorrect ? 'correct' : 'incorrect'} size={ICON_SIZE.small} />
      <Text style={[styles.resultText, isCorrect ? styles.right : styles.wrong]}>
        {translate(isCorrect ? 'Correct!' : 'Incorrect')}
      </Text>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { ...cardSurface(colors), minHeight: 220, justifyContent: 'center', padding: SPACE.xl, paddingTop: 28 },
  text: { minHeight: 32, marginBottom: SPACE.xxl },
  field: {
    minHeight: 48,
    paddingVertical: ANSWER_INPUT_VERTICAL_PADDING,
    textAlign: 'center',
    backgroundColor: colors.background,
  },
  rightField: { borderColor: colors.progressGreen, backgroundColor: colors.masteredBackground },
  wrongField: { borderColor: colors.incorrectBorder, backgroundColor: colors.incorrectBackground },
  below: { marginTop: SPACE.sm },
  // As tall as the hint's button, whose place it takes.
  result: {
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
  },
  resultText: { fontSize: FONT_SIZE.control, fontWeight: '600' },
  right: { color: colors.mastered },
  wrong: { color: colors.dangerText },
}));
