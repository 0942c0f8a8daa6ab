import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { itemForLaunch, laneForLaunch, launchesInFlight } from '@/features/library/card/launches';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import type { ZubPoseName } from '@/ui/mascot/poses';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const LAUNCH_EVERY_MS = 1300;
const FLIGHT_MS = 2200;
const MASCOT_SIZE = 80;

type SceneItem = { icon: IconName; tint: string };

type Props = { pose: ZubPoseName; items: readonly SceneItem[]; label: string };

/** The mascot at work, with tiles of what it is making flying up one after another. */
export function ZubMakingScene({ pose, items, label }: Props) {
  const styles = useStyles();
  const isMoving = !useReducedMotion();
  const tick = useLaunchTick(isMoving);

  return (
    <View accessible role="status" aria-live="polite" aria-label={label} style={styles.scene}>
      <View style={styles.stage}>
        {isMoving &&
          launchesInFlight(tick).map((launch) => {
            const item = itemForLaunch(items, launch);
            return item && <FloatingTile key={launch} item={item} launch={launch} />;
          })}
        <View style={styles.mascot}>
          <ZubPose pose={pose} size={MASCOT_SIZE} />
        </View>
      </View>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </View>
  );
}

function useLaunchTick(enabled: boolean): number {
  const [tick, setTick] = useState(0);

  useEffect(() => {
    if (!enabled) return;
    const timer = setInterval(() => setTick((last) => last + 1), LAUNCH_EVERY_MS);
    return () => clearInterval(timer);
  }, [enabled]);

  return tick;
}

function FloatingTile({ item, launch }: { item: SceneItem; launch: number }) {
  const styles = useStyles();
  const { dx, rotate } = laneForLaunch(launch);
  const life = useSharedValue(0);

  useEffect(() => {
    life.set(withTiming(1, { duration: FLIGHT_MS, easing: Easing.linear }));
  }, [life]);

  const motion = useAnimatedStyle(() => {
    const flight = 1 - (1 - life.get()) ** 2;
    return {
      opacity: interpolate(life.get(), [0, 0.2, 0.7, 1], [0, 1, 1, 0]),
      transform: [
        { translateX: interpolate(flight, [0, 0.5, 1], [0, 0.75 * dx, dx]) },
        { translateY: interpolate(flight, [0, 0.5, 1], [0, -24, -44]) },
        { scale: 0.4 + 0.6 * flight },
        { rotate: `${rotate * flight}deg` },
      ],
    };
  });

  return (
    <Animated.View testID="floating-tile" style={[styles.tile, motion]}>
      <View style={[styles.tileFace, { backgroundColor: item.tint }]}>
        <KestovaIcon name={item.icon} size={ICON_SIZE.control} />
      </View>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  scene: { maxWidth: '100%', alignItems: 'center', gap: SPACE.md },
  stage: { width: 192, height: MASCOT_SIZE },
  mascot: { position: 'absolute', bottom: 0, start: 56 },
  tile: {
    position: 'absolute',
    bottom: 24,
    start: 80,
    width: 32,
    height: 32,
    borderRadius: RADIUS.md,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.12)',
  },
  tileFace: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.md - 1 },
  label: { maxWidth: '100%', fontSize: FONT_SIZE.footnote, fontWeight: '600', color: colors.fgMuted },
}));
