import { StyleSheet } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { Picture } from '@/platform/media/Picture';
import { findPose, type ZubPoseName } from '@/ui/mascot/poses';

export type ZubPictureProps = { pose: ZubPoseName; size: number; mirrorsPointingPoses?: boolean; isStill?: boolean };

/** One pose without any fade, for a caller that brings it in and out by itself. */
export function ZubPicture({ pose, size, mirrorsPointingPoses = true, isStill = false }: ZubPictureProps) {
  const isMotionReduced = useReducedMotion();
  const art = findPose(pose);
  if (!art) return null;

  return (
    <Picture
      // A browser can't freeze an animated picture, so the still stands in for its first frame.
      source={isStill || isMotionReduced ? art.still : (art.loop ?? art.still)}
      contentFit="contain"
      style={[{ width: size, height: size }, art.points && mirrorsPointingPoses && styles.mirrored]}
    />
  );
}

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleX: -1 }] } });
