import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, type DerivedValue } from 'react-native-reanimated';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { DISC_SHARE, foldedZub, type ZubBox } from '@/features/onboarding/scene/sceneLayout';
import { useGliding } from '@/features/onboarding/scene/sceneMotion';
import { directionSign } from '@/ui/layout/direction';
import type { ZubPoseName } from '@/ui/mascot/poses';
import { ZubPose } from '@/ui/mascot/ZubPose';

const RENDER_SIZE = 160;
const SPOTLIGHT = '#FFF1E2';

type Stand = ZubBox & { pose: ZubPoseName };
type Props = { stand: Stand | undefined; titleTop: number; collapse: DerivedValue<number> };

/** Glides from stand to stand. In a scene without one it fades out where it stood, in its last pose. */
export function SceneMascot({ stand, ...props }: Props) {
  const [last, setLast] = useState(stand);
  const hasMoved = stand && (['pose', 'size', 'x', 'y'] as const).some((key) => stand[key] !== last?.[key]);
  if (hasMoved) setLast(stand);

  return last && <Mascot {...props} stand={last} isPresent={!!stand} />;
}

function Mascot({ stand, isPresent, titleTop, collapse }: Props & { stand: Stand; isPresent: boolean }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const isCovered = !useIsFocused();
  const size = useGliding(stand.size);
  const x = useGliding(stand.x);
  const y = useGliding(stand.y);
  const presence = useGliding<number>(isPresent ? 1 : 0);
  const renderSize = s(RENDER_SIZE);
  const fadingSizes = [s(64), s(88)];

  // It is laid out once and only transformed, so that moving it never lays the screen out again.
  const placed = useAnimatedStyle(() => {
    const box = foldedZub({ size: size.get(), x: x.get(), y: y.get() }, collapse.get(), titleTop);
    const inset = (renderSize - box.size) / 2;
    return {
      opacity: presence.get() * interpolate(box.size, fadingSizes, [0, 1], 'clamp'),
      transform: [
        { translateX: (box.x - inset) * directionSign },
        { translateY: box.y - inset },
        { scale: box.size / renderSize },
      ],
    };
  });

  return (
    <Animated.View aria-hidden style={[styles.square, placed]}>
      <View style={styles.spotlight} />
      <ZubPose pose={stand.pose} size={renderSize} isStill={isCovered || !isPresent} />
    </Animated.View>
  );
}

function describeStyles(s: SizeFunction) {
  const disc = s(DISC_SHARE * RENDER_SIZE);
  return StyleSheet.create({
    square: { position: 'absolute', top: 0, start: 0, pointerEvents: 'none' },
    spotlight: {
      position: 'absolute',
      bottom: '4%',
      alignSelf: 'center',
      width: disc,
      height: disc,
      borderRadius: disc / 2,
      backgroundColor: SPOTLIGHT,
    },
  });
}
