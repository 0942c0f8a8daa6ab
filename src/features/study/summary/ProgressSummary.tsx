import { Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { ProgressMethod } from '@/contract/constants';
import { isFullyMastered, masteryLevel, nextStep, percentageOf, progressTotal } from '@/contract/rules/progress';
import { roundMood, summarizeRound, type RoundAnswer, type RoundItem, type RoundSummary } from '@/contract/rules/round';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useAuth } from '@/features/account/session/useAuth';
import { StageShareRows } from '@/features/library/card/StageShareRows';
import { trackStudyEvent } from '@/features/library/model/studyEvents';
import { useDoubleTapCover } from '@/features/study/kit/DoubleTapCover';
import { FocusLanding } from '@/features/study/kit/focus';
import { Celebration } from '@/features/study/summary/Celebration';
import { ProgressBar } from '@/features/study/summary/ProgressBar';
import { LEVEL_LABELS, nextStepMessage } from '@/features/study/summary/summaryTexts';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import { useFitText } from '@/platform/view/fitText';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { isRTL } from '@/ui/layout/direction';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { firstName } from '@/ui/text/firstName';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Actions = { studySetId: string; onContinue: () => Promise<void>; onResetProgress?: () => void };

type Props = Actions & {
  method: ProgressMethod;
  answers: readonly RoundAnswer[];
  /** All of the method's items as they stand after the round, whatever the topic filter. */
  items: readonly RoundItem[];
};

/** The results of a round. */
export function ProgressSummary({ method, answers, items, onResetProgress, ...actions }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const summary = summarizeRound(answers, items);
  const { after } = summary;
  const isMastered = isFullyMastered(after);
  const context = analyticsContext({ method, mastered_percent: percentageOf(after.mastered, progressTotal(after)) });

  return (
    <View {...withControlAttributes(context)} style={styles.panel}>
      <View role="region" aria-label={translate('Round results')} style={styles.card}>
        <SummaryHeader summary={summary} />
        <View style={styles.body}>
          <ProgressBar counts={after} />
          <StageShareRows counts={after} />
        </View>
        <SummaryActions {...actions} onResetProgress={isMastered ? onResetProgress : undefined} />
        {isMastered && <Celebration />}
      </View>
    </View>
  );
}

function SummaryHeader({ summary }: { summary: RoundSummary }) {
  const styles = useStyles();
  const translate = useTranslate();
  const name = firstName(useAuth().user?.name);
  const level = translate(LEVEL_LABELS[masteryLevel(summary.after)]);
  const fitted = useFitText(level, 0.6);

  return (
    <View style={styles.header}>
      <ZubPose pose={roundMood(summary)} size={64} mirrorsPointingPoses={isRTL} />
      <FocusLanding style={styles.headerTexts}>
        <Text {...fitted} role="heading" style={styles.level}>
          {level}
        </Text>
        <Text style={styles.message}>{nextStepMessage(translate, nextStep(summary.after), name)}</Text>
      </FocusLanding>
    </View>
  );
}

function SummaryActions({ studySetId, onContinue, onResetProgress }: Actions) {
  const styles = useStyles();
  const translate = useTranslate();
  useDoubleTapCover();
  const track = (action: string) =>
    trackStudyEvent('results_action_clicked', studySetId, { action, suggested_kind: null });

  const anotherRound = useOneAtATime(() => {
    track('another_round');
    return onContinue();
  });

  return (
    <View style={styles.actions}>
      <BevelButton
        ph-label="study_set.results_panel.another_round_button"
        variant="action"
        label={translate('Continue learning')}
        isLoading={anotherRound.isRunning}
        onPress={() => void anotherRound.start()}
      />
      {onResetProgress && (
        <Pressable
          ph-label="study_set.results_panel.reset_button"
          onPress={() => {
            track('reset');
            onResetProgress();
          }}
          style={({ pressed }) => [styles.reset, pressed && styles.resetPressed]}
        >
          <KestovaIcon name="reset-loop" size={ICON_SIZE.small} />
          <Text style={styles.resetLabel}>{translate('Reset progress')}</Text>
        </Pressable>
      )}
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  panel: { alignSelf: 'center', width: '100%', maxWidth: 672, paddingHorizontal: SPACE.lg },
  card: {
    overflow: 'hidden',
    borderRadius: RADIUS.xxl,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.lg,
    padding: SPACE.xl,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
    backgroundColor: withAlpha(colors.surfaceSunken, 0.4),
  },
  headerTexts: { flex: 1, gap: SPACE.xxs },
  level: { fontSize: FONT_SIZE.title, fontWeight: '600', color: colors.fg },
  message: { fontSize: FONT_SIZE.body, lineHeight: 21, color: colors.fgMuted },
  body: { gap: SPACE.xl, padding: SPACE.xl },
  actions: { gap: SPACE.sm, padding: SPACE.xl, borderTopWidth: 1, borderTopColor: colors.line },
  reset: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.xl,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.lineStrong,
  },
  resetPressed: { backgroundColor: colors.surfaceSunken },
  resetLabel: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', color: colors.fg },
}));
