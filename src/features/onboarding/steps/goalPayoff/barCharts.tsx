import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { useFadeIn, useOneShot } from '@/features/onboarding/steps/goalPayoff/useOneShot';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

type Side = { label: string; color: string; delay: number };
type BarProps = Side & { value: string; share: number };

/** Both charts compare the same two sides, the second a moment after the first. */
function useSides(accent: string): Record<'without' | 'with', Side> {
  const translate = useTranslate();
  const { fgMuted } = useThemeColors();
  return {
    without: { label: translate('Without Kestova'), color: fgMuted, delay: 120 },
    with: { label: translate('With Kestova'), color: accent, delay: 470 },
  };
}

export function GradeChart({ accent }: { accent: string }) {
  const styles = useTabletStyles(describeStyles);
  const sides = useSides(accent);

  return (
    <View style={[styles.card, styles.columns]}>
      <GradeColumn {...sides.without} value="C" share={0.45} />
      <GradeColumn {...sides.with} value="A" share={0.92} />
    </View>
  );
}

function GradeColumn({ label, color, delay, value, share }: BarProps) {
  const styles = useTabletStyles(describeStyles);
  const fullHeight = useTabletSize()(150) * share;
  const progress = useOneShot(delay);
  const fading = useFadeIn(progress);
  const growing = useAnimatedStyle(() => ({ height: fullHeight * progress.get() }));

  return (
    <View style={styles.column}>
      <View style={styles.upright}>
        <Animated.Text allowFontScaling={false} style={[styles.grade, { color }, fading]}>
          {value}
        </Animated.Text>
        <Animated.View style={[styles.gradeBar, { backgroundColor: color }, growing]} />
      </View>
      <Text style={[styles.label, styles.centred]}>{label}</Text>
    </View>
  );
}

export function HomeworkChart({ accent }: { accent: string }) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const sides = useSides(accent);

  return (
    <View style={[styles.card, styles.rows]}>
      <TimeRow {...sides.without} value={translate('2 hrs')} share={1} />
      <TimeRow {...sides.with} value={translate('1 hr')} share={0.5} />
    </View>
  );
}

function TimeRow({ label, color, delay, value, share }: BarProps) {
  const styles = useTabletStyles(describeStyles);
  const progress = useOneShot(delay);
  const fading = useFadeIn(progress);
  const growing = useAnimatedStyle(() => ({ width: `${share * progress.get() * 100}%` }));

  return (
    <View style={styles.row}>
      <View style={styles.rowHeader}>
        <Text style={styles.label}>{label}</Text>
        <Animated.Text style={[styles.time, { color }, fading]}>{value}</Animated.Text>
      </View>
      <View style={styles.track}>
        <Animated.View style={[styles.timeBar, { backgroundColor: color }, growing]} />
      </View>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    card: { ...cardLook(s, colors), padding: s(18) },
    label: { flexShrink: 1, fontSize: s(14), fontWeight: '700', color: colors.fgMuted },
    centred: { textAlign: 'center' },

    columns: { flexDirection: 'row', paddingTop: s(4), paddingBottom: s(14) },
    column: { flex: 1, alignItems: 'center', gap: s(8) },
    upright: { width: s(84), height: s(190), alignItems: 'center', justifyContent: 'flex-end', gap: s(4) },
    grade: { fontSize: s(30), lineHeight: s(36), fontWeight: '900' },
    gradeBar: { width: s(72), borderRadius: s(16) },

    rows: { gap: s(18), paddingBottom: s(22) },
    row: { gap: s(8) },
    rowHeader: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: s(12) },
    time: { fontSize: s(20), fontWeight: '900' },
    track: { height: s(18), borderRadius: s(9), overflow: 'hidden', backgroundColor: colors.surfacePage },
    timeBar: { height: '100%', borderRadius: s(9) },
  });
}
