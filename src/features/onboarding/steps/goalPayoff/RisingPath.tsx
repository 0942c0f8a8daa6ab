import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedProps } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { useTranslate } from '@/core/localisation/useTranslate';
import { cardLook } from '@/features/onboarding/controls/cardLook';
import { toy } from '@/features/onboarding/controls/ScaledIcon';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { useOneShot, useReveal } from '@/features/onboarding/steps/goalPayoff/useOneShot';
import { directionSign } from '@/ui/layout/direction';
import type { ThemeColors } from '@/ui/theme/palette';

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** Longer than the curve, so that one dash can hide or show all of it. */
const RISE_LENGTH = 360;

export function RisingPath({ accent }: { accent: string }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const progress = useOneShot();
  const drawn = useAnimatedProps(() => ({ strokeDashoffset: RISE_LENGTH * (1 - progress.get()) }));
  const revealed = useReveal(890);

  return (
    <View style={styles.card}>
      <View style={styles.box}>
        <View style={styles.drawing}>
          <Svg aria-hidden width={s(280)} height={s(140)} viewBox="0 0 280 140">
            <AnimatedPath
              d="M16 124C110 130 150 84 258 56"
              fill="none"
              stroke={accent}
              strokeWidth={6}
              strokeLinecap="round"
              strokeDasharray={[RISE_LENGTH, RISE_LENGTH]}
              animatedProps={drawn}
            />
          </Svg>
        </View>
        <Text style={styles.today}>{translate('Today')}</Text>
        <Animated.View style={[styles.badge, revealed]}>
          <Text style={styles.destination}>{translate('Dream university')}</Text>
          {toy('milestone', 40)}
        </Animated.View>
      </View>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    card: { ...cardLook(s, colors), alignItems: 'center', paddingVertical: s(18) },
    box: { width: s(280), height: s(174) },
    drawing: { marginTop: s(12), transform: [{ scaleX: directionSign }] },
    today: { position: 'absolute', start: 0, bottom: 0, fontSize: s(14), fontWeight: '700', color: colors.fgMuted },
    badge: {
      position: 'absolute',
      top: 0,
      end: -s(2),
      maxWidth: '100%',
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(8),
    },
    destination: { flexShrink: 1, fontSize: s(15), fontWeight: '800', color: colors.fg },
  });
}
