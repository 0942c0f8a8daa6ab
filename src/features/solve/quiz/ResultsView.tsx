import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { RESULT_COLORS, resultsTimeline, verdictFor } from '@/features/solve/quiz/quizRules';
import { ScoreRing } from '@/features/solve/quiz/ScoreRing';
import { FocusLanding } from '@/features/study/kit/focus';
import { Pressable } from '@/ui/controls/Pressable';
import { Appear } from '@/ui/feedback/Appear';
import { impactAsync, ImpactFeedbackStyle, notificationAsync } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { legibleWith } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const MARK_SPRING = { damping: 10, stiffness: 260, mass: 0.6 };
const DONE_SPRING = { damping: 16, stiffness: 200, mass: 1 };

/** `marks` tells for each question whether it was answered right. */
export function ResultsView({ marks, onClose }: { marks: boolean[]; onClose: () => void }) {
  const styles = useStyles();
  const { background } = useThemeColors();
  const translate = useTranslate();
  const total = marks.length;
  const correctCount = marks.filter(Boolean).length;
  const share = total > 0 ? correctCount / total : 0;
  const { title, message, color } = verdictFor(share);
  const { verdictAt, markAt, doneAt } = resultsTimeline(correctCount, total);
  const shownCount = useCountUp(correctCount, total);

  return (
    <View style={styles.column}>
      <FocusLanding style={styles.outcome}>
        <Appear duration={400} rise={20}>
          <ScoreRing share={share} color={color}>
            <Text testID="solve.practice_quiz.score" style={styles.total}>
              <Text style={[styles.count, { color: legibleWith(color, background) }]}>{shownCount}</Text>/{total}
            </Text>
          </ScoreRing>
        </Appear>
        <Appear delay={verdictAt} duration={300} rise={10} style={styles.verdict}>
          <Text style={styles.title}>{translate(title)}</Text>
          <Text style={styles.message}>{translate(message)}</Text>
        </Appear>
      </FocusLanding>
      <View style={styles.marks}>
        {marks.map((isRight, index) => (
          <Appear
            key={index}
            delay={markAt(index)}
            duration={150}
            fromScale={0}
            spring={MARK_SPRING}
            style={[styles.mark, { backgroundColor: isRight ? RESULT_COLORS.good : RESULT_COLORS.poor }]}
          >
            <KestovaIcon
              name={isRight ? 'correct' : 'incorrect'}
              size={ICON_SIZE.small}
              tone="on-color"
              accessibilityLabel={translate(isRight ? 'Correct!' : 'Incorrect')}
            />
          </Appear>
        ))}
      </View>
      <Appear delay={doneAt} duration={300} rise={14} spring={DONE_SPRING}>
        <Pressable
          ph-label="solve.practice_quiz.done_button"
          onPress={onClose}
          style={({ pressed }) => [
            styles.done,
            { backgroundColor: legibleWith(color, ON_FILL) },
            pressed && styles.pressed,
          ]}
        >
          <Text style={styles.doneLabel}>{translate('Done')}</Text>
        </Pressable>
      </Appear>
    </View>
  );
}

function useCountUp(correctCount: number, total: number) {
  const [shown, setShown] = useState(0);

  useEffect(() => {
    function show(count: number) {
      setShown(count);
      void impactAsync(ImpactFeedbackStyle.Light);
      if (count === correctCount && correctCount / total >= 0.8) void notificationAsync();
    }

    const { countAt } = resultsTimeline(correctCount, total);
    const timers = Array.from({ length: correctCount }, (_, index) =>
      setTimeout(() => show(index + 1), countAt(index + 1)),
    );
    return () => timers.forEach(clearTimeout);
  }, [correctCount, total]);

  return shown;
}

const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;

const useStyles = themedStyles((colors) => ({
  column: { flexGrow: 1, justifyContent: 'center', gap: 18 },
  outcome: { alignItems: 'center', gap: 18 },
  count: { fontSize: 44, fontWeight: '800' },
  total: { fontSize: FONT_SIZE.title, fontWeight: '600', fontVariant: ['tabular-nums'], color: colors.fgMuted },
  verdict: { gap: SPACE.xs },
  title: { fontSize: FONT_SIZE.headline, fontWeight: '700', textAlign: 'center', color: colors.fg },
  message: { fontSize: FONT_SIZE.body, lineHeight: 21, textAlign: 'center', color: colors.fgMuted },
  marks: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10 },
  mark: { ...CENTRED, width: 32, height: 32, borderRadius: RADIUS.pill },
  done: { ...CENTRED, minHeight: 50, marginTop: SPACE.sm, borderRadius: RADIUS.pill },
  pressed: { opacity: 0.9, transform: [{ scale: 0.97 }] },
  doneLabel: { fontSize: FONT_SIZE.control, fontWeight: '600', color: ON_FILL },
}));
