import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedProps,
  useAnimatedReaction,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import Svg, { Circle, G, Line } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslate } from '@/core/localisation/useTranslate';
import { dailyMinutesLabel } from '@/features/onboarding/answers/dailyMinutes';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { useFitText } from '@/platform/view/fitText';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

const SIDE = 220;
const RING = { r: 92, strokeWidth: 16, fill: 'none' };
const CIRCUMFERENCE = 2 * Math.PI * RING.r;
const MARKS_RADIUS = 76;
const SWEEP_DELAY_MS = 250;
const SWEEP = { duration: 1400, easing: Easing.out(Easing.cubic) };

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

/** A dial of one hour, whose arc sweeps to `minutes` while the number in its middle counts up. */
export function StudyClock({ minutes, accent }: { minutes: number; accent: string }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const colors = useThemeColors();
  const sweep = useSharedValue(useReducedMotion() ? 1 : 0);
  useEffect(() => sweep.set(withDelay(SWEEP_DELAY_MS, withTiming(1, SWEEP))), [sweep]);

  const share = Math.min(minutes, 60) / 60;
  const swept = useAnimatedProps(() => ({
    strokeDashoffset: CIRCUMFERENCE * (1 - share * sweep.get()),
    // The round ends of an arc of no length would still draw a dot.
    strokeOpacity: sweep.get() > 0 ? 1 : 0,
  }));

  return (
    <View
      accessible
      role="img"
      aria-label={translate('{count} minutes a day', { count: dailyMinutesLabel(minutes) })}
      style={styles.clock}
    >
      <Svg width={s(SIDE)} height={s(SIDE)} viewBox={`${-SIDE / 2} ${-SIDE / 2} ${SIDE} ${SIDE}`}>
        <Circle r={106} fill={colors.surfaceCard} stroke={colors.line} strokeWidth={1.5} />
        <Circle {...RING} stroke={colors.line} />
        <G transform="rotate(-90)">
          <AnimatedCircle
            {...RING}
            stroke={accent}
            strokeLinecap="round"
            strokeDasharray={CIRCUMFERENCE}
            animatedProps={swept}
          />
        </G>
        <HourMarks color={colors.fgMuted} />
      </Svg>
      <Readout minutes={minutes} sweep={sweep} />
    </View>
  );
}

function HourMarks({ color }: { color: string }) {
  return Array.from({ length: 12 }, (_, hour) => {
    const [length, width] = hour % 3 === 0 ? [10, 3] : [6, 2];
    return (
      <Line
        key={hour}
        transform={`rotate(${hour * 30})`}
        y1={length - MARKS_RADIUS}
        y2={-MARKS_RADIUS}
        stroke={color}
        strokeWidth={width}
        strokeLinecap="round"
      />
    );
  });
}

function Readout({ minutes, sweep }: { minutes: number; sweep: SharedValue<number> }) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const [counted, setCounted] = useState(useReducedMotion() ? minutes : 0);

  useAnimatedReaction(
    () => Math.round(sweep.get() * minutes),
    (count, before) => {
      if (count !== before) scheduleOnRN(setCounted, count);
    },
  );

  const number = counted === minutes ? dailyMinutesLabel(minutes) : String(counted);
  const unit = translate('min a day');
  const numberFit = useFitText(number, 0.5);
  const unitFit = useFitText(unit, 0.6);

  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.readout]}>
      <Text {...numberFit} allowFontScaling={false} style={styles.number}>
        {number}
      </Text>
      <Text {...unitFit} allowFontScaling={false} style={styles.unit}>
        {unit}
      </Text>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    clock: { alignSelf: 'center', marginTop: s(8) },
    readout: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
    number: {
      width: s(115),
      fontSize: s(56),
      lineHeight: s(62),
      fontWeight: '800',
      fontVariant: ['tabular-nums'],
      textAlign: 'center',
      color: colors.fg,
    },
    unit: { width: s(100), fontSize: s(15), fontWeight: '700', textAlign: 'center', color: colors.fgMuted },
  });
}
