import { Text } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOfferedFocus } from '@/features/study/kit/focus';
import { PressableScale } from '@/ui/controls/PressableScale';
import { Appear } from '@/ui/feedback/Appear';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { timed } from '@/ui/theme/motions';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const EXPLAIN_PRESS = { scale: 0.97, sink: timed(100), rise: timed(150) };
const ADVANCE_PRESS = { ...EXPLAIN_PRESS, scale: 0.95 };

type Props = { offersExplanation: boolean; isLast: boolean; onExplain: () => void; onAdvance: () => void };

/** What can be done once a question is answered. */
export function QuizActions({ offersExplanation, isLast, onExplain, onAdvance }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const advance = useOfferedFocus(true);

  return (
    <Appear duration={250} style={styles.block}>
      {offersExplanation && (
        <PressableScale
          ph-label="solve.practice_quiz.show_explanation_button"
          feel={EXPLAIN_PRESS}
          onPress={onExplain}
          targetStyle={styles.target}
          style={[styles.button, styles.explain]}
        >
          <KestovaIcon name="guide" size={ICON_SIZE.small} />
          <Text style={styles.label}>{translate('Correct Answer Explained')}</Text>
        </PressableScale>
      )}
      <PressableScale
        ref={advance}
        ph-label="solve.practice_quiz.next_button"
        feel={ADVANCE_PRESS}
        onPress={onAdvance}
        targetStyle={styles.target}
        style={[styles.button, styles.advance]}
      >
        <Text style={[styles.label, styles.onFill]}>{translate(isLast ? 'View Results' : 'Next')}</Text>
      </PressableScale>
    </Appear>
  );
}

const useStyles = themedStyles((colors) => ({
  block: { gap: SPACE.md, marginTop: SPACE.xl },
  target: { borderRadius: RADIUS.pill },
  button: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.xl,
    borderRadius: RADIUS.pill,
  },
  explain: { borderWidth: 1, borderColor: colors.lineStrong, backgroundColor: colors.surfaceCard },
  advance: { backgroundColor: colors.blue },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: 'center', color: colors.fg },
  onFill: { color: ON_FILL },
}));
