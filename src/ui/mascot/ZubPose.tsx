import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, LayoutAnimationConfig } from 'react-native-reanimated';
import { ZubPicture, type ZubPictureProps } from '@/ui/mascot/ZubPicture';

export const CROSS_FADE_MS = 160;
export const POSE_FADE_IN = FadeIn.duration(CROSS_FADE_MS);
const POSE_FADE_OUT = FadeOut.duration(CROSS_FADE_MS);

/** The mascot in a square of `size`. A new pose cross-fades with the old one. */
export function ZubPose(props: ZubPictureProps) {
  const { pose, size } = props;

  return (
    <View aria-hidden style={[styles.box, { width: size, height: size }]}>
      <LayoutAnimationConfig skipExiting>
        <View style={styles.fill}>
          <Animated.View key={pose} entering={POSE_FADE_IN} exiting={POSE_FADE_OUT} style={StyleSheet.absoluteFill}>
            <ZubPicture {...props} />
          </Animated.View>
        </View>
      </LayoutAnimationConfig>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  fill: { flex: 1 },
});
