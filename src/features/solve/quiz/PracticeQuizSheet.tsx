import { useEffect, useEffectEvent, useRef, useState, type ComponentRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { PracticeMCQ } from '@/features/solve/model';
import { PracticeMCQCard } from '@/features/solve/quiz/PracticeMCQCard';
import { QuizActions } from '@/features/solve/quiz/QuizActions';
import { isRight, UNANSWERED, type AnswerRecord } from '@/features/solve/quiz/quizRules';
import { ResultsView } from '@/features/solve/quiz/ResultsView';
import { IconButton } from '@/ui/controls/IconButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { NativeSheet } from '@/ui/sheets/NativeSheet';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const FADE_MS = { out: 120, in: 180 };
const SCROLL_TO_EXPLANATION_MS = 300;

type Props = { visible: boolean; questions: PracticeMCQ[]; onClose: () => void };

/** Each opening starts at the first question, with no answers. */
export function PracticeQuizSheet({ visible, questions, onClose }: Props) {
  return (
    <NativeSheet visible={visible} detents={[0.75]} surface="solid" onDismiss={onClose}>
      <PracticeQuiz questions={questions} onClose={onClose} />
    </NativeSheet>
  );
}

function PracticeQuiz({ questions, onClose }: Omit<Props, 'visible'>) {
  const styles = useStyles();
  const translate = useTranslate();
  const area = useRef<ComponentRef<typeof ScrollView>>(null);
  const explanationTop = useRef(0);
  const [records, setRecords] = useState<Record<number, AnswerRecord>>({});
  const { position, fade, advance } = usePosition(() => area.current?.scrollTo({ y: 0, animated: false }));

  const total = questions.length;
  const mcq = questions[position];
  const record = records[position] ?? UNANSWERED;

  function update(changes: Partial<AnswerRecord>) {
    void impactAsync(ImpactFeedbackStyle.Light);
    setRecords({ ...records, [position]: { ...record, ...changes } });
  }

  useEffect(() => {
    if (!record.showExplanation) return;
    // To the end, unless the explanation is so long that its start would go by.
    const timer = setTimeout(() => area.current?.scrollTo({ y: explanationTop.current }), SCROLL_TO_EXPLANATION_MS);
    return () => clearTimeout(timer);
  }, [record.showExplanation]);

  return (
    <View style={styles.sheet}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {mcq
            ? translate('Question {number} of {total}', { number: position + 1, total })
            : translate('Practice Quiz')}
        </Text>
        <IconButton
          ph-label="solve.practice_quiz.close_button"
          aria-label={translate('Close')}
          hitSlop={2}
          onPress={onClose}
        >
          <View style={styles.closeDisc}>
            <KestovaIcon name="close" size={ICON_SIZE.control} />
          </View>
        </IconButton>
      </View>
      <ScrollView
        ref={area}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        {mcq && (
          <Animated.View style={fade}>
            <PracticeMCQCard
              key={position}
              mcq={mcq}
              record={record}
              onChoose={(selectedIdx) => update({ selectedIdx })}
              onExplanationPlaced={(top) => (explanationTop.current = top)}
            />
          </Animated.View>
        )}
        {mcq && record.selectedIdx !== null && (
          <QuizActions
            offersExplanation={!isRight(mcq, record) && !record.showExplanation}
            isLast={position === total - 1}
            onExplain={() => update({ showExplanation: true })}
            onAdvance={advance}
          />
        )}
        {!mcq && total > 0 && (
          <ResultsView
            marks={questions.map((question, index) => isRight(question, records[index]))}
            onClose={onClose}
          />
        )}
      </ScrollView>
    </View>
  );
}

/** The index of the question shown; past the last one come the results. Each fades out before the next fades in. */
function usePosition(onMove: () => void) {
  const [position, setPosition] = useState(0);
  const [isLeaving, setIsLeaving] = useState(false);
  const opacity = useSharedValue(1);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  const moveOn = useEffectEvent(() => {
    setPosition(position + 1);
    setIsLeaving(false);
    onMove();
  });

  useEffect(() => {
    opacity.set(withTiming(isLeaving ? 0 : 1, { duration: isLeaving ? FADE_MS.out : FADE_MS.in }));
    if (!isLeaving) return;
    const timer = setTimeout(() => moveOn(), FADE_MS.out);
    return () => clearTimeout(timer);
  }, [isLeaving, opacity]);

  function advance() {
    if (isLeaving) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    setIsLeaving(true);
  }

  return { position, fade, advance };
}

const useStyles = themedStyles((colors) => ({
  sheet: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: SPACE.md,
    paddingBottom: SPACE.sm,
    paddingStart: SPACE.xl,
    paddingEnd: 14,
    borderBottomWidth: 1,
    borderBottomColor: colors.grey1,
  },
  title: { flex: 1, fontSize: FONT_SIZE.heading, fontWeight: '700', color: colors.fg },
  closeDisc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: colors.isDark ? '#2A2A2A' : colors.grey2,
  },
  content: { flexGrow: 1, padding: SPACE.xl, paddingBottom: SPACE.xxxl },
}));
