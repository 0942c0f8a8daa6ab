import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, LayoutAnimationConfig, useReducedMotion } from 'react-native-reanimated';
import { Picture } from '@/platform/media/Picture';
import { findPose, type ZubPoseName } from '@/ui/mascot/poses';

const CROSS_FADE_MS = 160;
const FADE_IN = FadeIn.duration(CROSS_FADE_MS);
const FADE_OUT = FadeOut.duration(CROSS_FADE_MS);

type Props = { pose: ZubPoseName; size: number; mirrorsPointingPoses?: boolean; isStill?: boolean };

/** The mascot in a square of `size`. A new pose cross-fades with the old one. */
export function ZubPose({ pose, size, mirrorsPointingPoses = true, isStill = false }: Props) {
  const isMotionReduced = useReducedMotion();
  const art = findPose(pose);

  return (
    <View aria-hidden style={[styles.box, { width: size, height: size }]}>
      <LayoutAnimationConfig skipExiting>
        <View style={styles.fill}>
          {art && (
            <Animated.View key={pose} entering={FADE_IN} exiting={FADE_OUT} style={StyleSheet.absoluteFill}>
              <Picture
                // A browser can't freeze an animated picture, so the still stands in for its first frame.
                source={isStill || isMotionReduced ? art.still : (art.loop ?? art.still)}
                contentFit="contain"
                style={[styles.fill, art.points && mirrorsPointingPoses && styles.mirrored]}
              />
            </Animated.View>
          )}
        </View>
      </LayoutAnimationConfig>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  fill: { flex: 1 },
  mirrored: { transform: [{ scaleX: -1 }] },
});
