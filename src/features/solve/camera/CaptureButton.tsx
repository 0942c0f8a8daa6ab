/*
 * Draws a round button from stacked layers: a fixed ring, an arc that spins over it while work is
 * under way, and a disc in the subject's colour with the icon on top. Loading and disabled are
 * separate inputs, and together they decide how the button looks: loading fades the icon and adds
 * the arc, while being disabled without loading dims the whole button. The sizes of the arc derive
 * from the shutter size, so that it lies exactly on the ring.
 */
import { useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Circle, Defs, LinearGradient, Stop, Svg } from 'react-native-svg';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { Pressable } from '@/ui/controls/Pressable';
import { useSpinRotation } from '@/ui/feedback/useSpinRotation';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { SOLVE_SHUTTER_SIZE } from '@/ui/layout/pillMetrics';
import { ON_FILL } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';

const RING_WIDTH = 4;
const CENTRE = SOLVE_SHUTTER_SIZE / 2;
/**
 * A stroke spreads half its width to each side of its path. The radius therefore ends half a ring
 * width short of the edge, which keeps the arc from being clipped by its square and lays it over
 * the ring.
 */
const RING_RADIUS = CENTRE - RING_WIDTH / 2;
const CIRCUMFERENCE = 2 * Math.PI * RING_RADIUS;
const TURN_MS = 900;

type Props = {
  'ph-label': string;
  isLoading: boolean;
  isCropMode: boolean;
  selectedSubject: string;
  disabled: boolean;
  onPress: () => void;
};

/** The shutter, and in the crop editor the button that confirms. */
export function CaptureButton({ isLoading, isCropMode, selectedSubject, ...props }: Props) {
  const translate = useTranslate();
  const { color, icon } = getSubjectTheme(selectedSubject);
  const iconOpacity = useSharedValue(1);
  const fading = useAnimatedStyle(() => ({ opacity: iconOpacity.get() }));
  // On the first run of an idle button the value is 1 already, so nothing is seen to move.
  useEffect(() => iconOpacity.set(withTiming(isLoading ? 0.45 : 1, { duration: 200 })), [isLoading, iconOpacity]);

  // The props of the caller are spread first, so the label, busy state and style set here win over
  // the same names.
  return (
    <Pressable
      {...props}
      {...analyticsContext({ subject: selectedSubject })}
      aria-label={translate(isCropMode ? 'Done' : 'Take Photo')}
      aria-busy={isLoading}
      style={({ pressed }) => [
        styles.button,
        pressed && styles.pressed,
        props.disabled && !isLoading && styles.unready,
      ]}
    >
      <View style={styles.ring} />
      {isLoading && <LoadingArc color={color} />}
      <View style={[styles.disc, { backgroundColor: color }]}>
        <Animated.View style={fading}>
          <KestovaIcon name={isCropMode ? 'done' : icon} size={ICON_SIZE.row} tone="on-color" color={ON_FILL} />
        </Animated.View>
      </View>
    </Pressable>
  );
}

function LoadingArc({ color }: { color: string }) {
  // The gradient is found by url(#id), where characters such as the colons that useId can return
  // would break the reference. The rest of the id still differs for each arc, since on the web
  // gradient ids share one document.
  const id = `arc${useId().replace(/[^\w-]/g, '')}`;
  const turning = useSpinRotation(Easing.linear, false, TURN_MS);

  // Dash and gap add up to one circumference, 0.7 and 0.3 of it, so exactly one arc shows and the
  // pattern does not begin again.
  return (
    <Animated.View aria-hidden style={[StyleSheet.absoluteFill, turning]}>
      <Svg width={SOLVE_SHUTTER_SIZE} height={SOLVE_SHUTTER_SIZE}>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0.5" x2="1" y2="0">
            <Stop offset={0} stopColor={color} />
            <Stop offset={0.5} stopColor={color} stopOpacity={0.3} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Circle
          cx={CENTRE}
          cy={CENTRE}
          r={RING_RADIUS}
          fill="none"
          stroke={`url(#${id})`}
          strokeWidth={RING_WIDTH}
          strokeLinecap="round"
          strokeDasharray={[0.7 * CIRCUMFERENCE, 0.3 * CIRCUMFERENCE]}
        />
      </Svg>
    </Animated.View>
  );
}

const ROUND = { alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill } as const;

const styles = StyleSheet.create({
  button: { ...ROUND, width: SOLVE_SHUTTER_SIZE, height: SOLVE_SHUTTER_SIZE },
  pressed: { opacity: 0.8 },
  unready: { opacity: 0.5 },
  ring: { ...ROUND, position: 'absolute', inset: 0, borderWidth: RING_WIDTH, borderColor: ON_FILL },
  disc: { ...ROUND, width: 60, height: 60 },
});
