import { useEffect, useRef } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSequence, withSpring } from 'react-native-reanimated';
import { STUDY_STATUSES, type StudyStatus } from '@/contract/constants';
import type { StudyProgress } from '@/contract/models/progress';
import { clamp } from '@/core/clamp';
import { stageColours } from '@/features/library/card/stageColours';
import { SoundToggle } from '@/features/study/sound/SoundToggle';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { useTranslatedStatus } from '@/ui/text/labels';
import { tensionSpring } from '@/ui/theme/springs';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** Turns back at its peak: a spring that came to rest there would keep the figure swollen for a second. */
function pulse(peak: number, tension: number) {
  const swell = withSpring(peak, { ...tensionSpring({ friction: 5, tension }), overshootClamping: true });
  return withSequence(swell, withSpring(1, tensionSpring({ friction: 5, tension: 100 })));
}

type Props = { counts: StudyProgress; currentStatus: string | undefined };

/** How many items stand on each stage, with the stage of the item on screen outlined. */
export function StatusTracker({ counts, currentStatus }: Props) {
  const styles = useStyles();
  const scale = clamp(useWindowDimensions().width / 375, 0.85, 1.2);
  // Where there is room, as much is left free as the switch takes at the other end.
  const paddingStart = useIsTablet() ? MIN_TOUCH_SIZE + SPACE.xxs : 8 * scale;

  return (
    <View style={[styles.tracker, { paddingStart }]}>
      <View testID="status-tracker" style={[styles.badges, { gap: 5 * scale }]}>
        {STUDY_STATUSES.map((status) => (
          <Badge
            key={status}
            status={status}
            count={counts[status]}
            isCurrent={status === currentStatus?.toLowerCase()}
            scale={scale}
          />
        ))}
      </View>
      <SoundToggle />
    </View>
  );
}

type BadgeProps = { status: StudyStatus; count: number; isCurrent: boolean; scale: number };

function Badge({ status, count, isCurrent, scale }: BadgeProps) {
  const styles = useStyles();
  const name = useTranslatedStatus()(status);
  const { text, background, activeBorder } = stageColours(useThemeColors())[status];
  const badgeScale = useSharedValue(1);
  const countScale = useSharedValue(1);
  const badgePulse = useAnimatedStyle(() => ({ transform: [{ scale: badgeScale.get() }] }));
  const countPulse = useAnimatedStyle(() => ({ transform: [{ scale: countScale.get() }] }));
  const lastCount = useRef(count);

  useEffect(() => {
    if (isCurrent) badgeScale.set(pulse(1.05, 100));
  }, [isCurrent, badgeScale]);

  useEffect(() => {
    if (count !== lastCount.current) countScale.set(pulse(1.2, 150));
    lastCount.current = count;
  }, [count, countScale]);

  const lettering = { fontSize: 10.5 * scale, color: text };
  // Every badge has its border, so that none changes size when it becomes the current one.
  const shape = {
    gap: 3 * scale,
    paddingVertical: 3.5 * scale - 1,
    paddingHorizontal: 6 * scale - 1,
    borderRadius: 7 * scale,
    borderColor: isCurrent ? activeBorder : 'transparent',
    backgroundColor: background,
  };

  return (
    <Animated.View accessible {...currentChoiceProps(isCurrent)} style={[styles.badge, shape, badgePulse]}>
      <View style={{ width: 5 * scale, height: 5 * scale, borderRadius: 5 * scale, backgroundColor: text }} />
      <Animated.View style={countPulse}>
        <Text style={[styles.count, lettering]}>{count}</Text>
      </Animated.View>
      <Text numberOfLines={1} style={[styles.name, lettering]}>
        {name}
      </Text>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  tracker: { flexDirection: 'row', alignItems: 'center', paddingEnd: SPACE.xxs, backgroundColor: colors.background },
  badges: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', paddingVertical: SPACE.xs },
  badge: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', borderWidth: 1 },
  count: { fontWeight: '700', fontVariant: ['tabular-nums'] },
  name: { flexShrink: 1, fontWeight: '500' },
}));
