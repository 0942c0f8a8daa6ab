import { StyleSheet, View } from 'react-native';
import Animated, { css, useReducedMotion } from 'react-native-reanimated';
import { Picture } from '@/platform/media/Picture';
import { Exiting } from '@/ui/layout/Exiting';
import { findPose, type ZubPoseName } from '@/ui/mascot/poses';

const CROSS_FADE_MS = 160;
const FADE_IN = {
  animationName: css.keyframes({ from: { opacity: 0 }, to: { opacity: 1 } }),
  animationDuration: CROSS_FADE_MS,
};

type Props = { pose: ZubPoseName; size: number; mirrorsPointingPoses?: boolean; isStill?: boolean };

/** The mascot in a square of `size`. A new pose cross-fades with the old one. */
export function ZubPose({ pose, size, mirrorsPointingPoses = true, isStill = false }: Props) {
  const isMotionReduced = useReducedMotion();
  const art = findPose(pose);
  const square = { width: size, height: size };

  return (
    <View aria-hidden style={[styles.box, square]}>
      <Exiting id={pose} duration={CROSS_FADE_MS}>
        {art && (
          <Animated.View style={!isMotionReduced && FADE_IN}>
            <Picture
              // A browser can't freeze an animated picture, so the still stands in for its first frame.
              source={isStill || isMotionReduced ? art.still : (art.loop ?? art.still)}
              contentFit="contain"
              style={[square, art.points && mirrorsPointingPoses && styles.mirrored]}
            />
          </Animated.View>
        )}
      </Exiting>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  mirrored: { transform: [{ scaleX: -1 }] },
});
