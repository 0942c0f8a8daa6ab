import { useEffect } from 'react';
import { Text, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import type { StudyStatus } from '@/contract/constants';
import type { StudyProgress } from '@/contract/models/progress';
import { percentagesSummingToHundred } from '@/contract/rules/progress';
import { formatPercent } from '@/core/localisation/numbers';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { stageColours } from '@/features/library/card/stageColours';
import { directionSign } from '@/ui/layout/direction';
import { useTranslatedStatus } from '@/ui/text/labels';
import { lightColours, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const ORDER: readonly StudyStatus[] = ['mastered', 'familiar', 'learning', 'unfamiliar'];
const MIN_LABELLED_PERCENT = 10;

function shift(growth: number) {
  'worklet';
  return (growth - 1) * 100 * directionSign;
}

/** All items as one bar that is split by stage. It grows from the start edge when it is mounted. */
export function ProgressBar({ counts }: { counts: StudyProgress }) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const locale = useLocale();
  const nameOf = useTranslatedStatus();
  const growth = useSharedValue(0);
  const labelOpacity = useSharedValue(0);
  // A window opens over the whole bar. Stretching the bar itself would squash its figures.
  const opened = useAnimatedStyle(() => ({ transform: [{ translateX: `${shift(growth.get())}%` }] }));
  const still = useAnimatedStyle(() => ({ transform: [{ translateX: `${-shift(growth.get())}%` }] }));
  const faded = useAnimatedStyle(() => ({ opacity: labelOpacity.get() }));

  useEffect(() => {
    growth.set(withTiming(1, { duration: 800, easing: Easing.out(Easing.cubic) }));
    labelOpacity.set(withDelay(500, withTiming(1, { duration: 300 })));
  }, [growth, labelOpacity]);

  const percentages = percentagesSummingToHundred(ORDER.map((status) => counts[status]));
  const segments = ORDER.map((status, index) => ({ status, percent: percentages[index] ?? 0 })).filter(
    ({ status }) => counts[status] > 0,
  );
  const spoken = segments
    .map(({ status, percent }) => `${nameOf(status)} ${formatPercent(percent, locale)}`)
    .join(', ');
  // Only the light theme's red is deep enough for white figures.
  const inkOn = (status: StudyStatus) => (status === 'unfamiliar' && !colors.isDark ? ON_FILL : lightColours.fg);

  return (
    <View style={styles.block}>
      <Text style={styles.caption}>{translate('Your progress')}</Text>
      <View accessible role="img" aria-label={spoken} style={styles.track}>
        <Animated.View style={[styles.window, opened]}>
          <Animated.View style={[styles.segments, still]}>
            {segments.map(({ status, percent }) => (
              <View
                key={status}
                style={[
                  styles.segment,
                  { flexGrow: counts[status], backgroundColor: stageColours(colors)[status].fill },
                ]}
              >
                {percent >= MIN_LABELLED_PERCENT && (
                  <Animated.Text numberOfLines={1} style={[styles.percent, { color: inkOn(status) }, faded]}>
                    {formatPercent(percent, locale)}
                  </Animated.Text>
                )}
              </View>
            ))}
          </Animated.View>
        </Animated.View>
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  block: { gap: SPACE.sm },
  caption: { fontSize: FONT_SIZE.footnote, fontWeight: '600', color: colors.fgMuted },
  track: { height: 32, overflow: 'hidden', borderRadius: RADIUS.sm, backgroundColor: colors.masteryNew },
  window: { flex: 1, overflow: 'hidden' },
  segments: { flex: 1, flexDirection: 'row' },
  segment: { flexBasis: 0, alignItems: 'center', justifyContent: 'center' },
  percent: { fontSize: FONT_SIZE.caption, fontWeight: '600', fontVariant: ['tabular-nums'] },
}));
