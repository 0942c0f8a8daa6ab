import { useState } from 'react';
import { Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  cancelAnimation,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { clamp } from '@/core/clamp';
import { formatDuration } from '@/core/clockTime';
import { useTranslate } from '@/core/localisation/useTranslate';
import { usePanGesture } from '@/platform/input/panGesture';
import { sliderProps } from '@/platform/input/slider';
import { directionSign } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const KNOB_SIZE = 16;
const HELD_KNOB_SCALE = 1.25;
const KEY_STEP_MS = 5000;

type Props = {
  /** The position shown, in milliseconds. A drag moves it. */
  position: SharedValue<number>;
  duration: number;
  /** The plain one is thin and grey, and its knob grows under the finger. */
  look?: 'accent' | 'plain';
  format?: (ms: number) => string;
  onDragStart: () => void;
  /** Without a position when the system took the drag away. */
  onDragEnd: (position?: number) => void;
  onStep: (deltaMs: number) => void;
};

/** The track with its knob and the two times. A drag is relative: a touch doesn't pull the knob to the finger. */
export function Scrubber({
  position,
  duration,
  look = 'accent',
  format = formatDuration,
  onDragStart,
  onDragEnd,
  onStep,
}: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const trackWidth = useSharedValue(0);
  const dragStart = useSharedValue(0);
  const isHeld = useSharedValue(false);
  const isPlain = look === 'plain';
  const [shownTime, setShownTime] = useState(0);

  useAnimatedReaction(
    () => Math.floor(position.get() / 1000) * 1000,
    (time, previous) => {
      if (time !== previous) scheduleOnRN(setShownTime, time);
    },
  );

  const dragPosition = (distance: number) => {
    'worklet';
    const width = trackWidth.get();
    return width > 0
      ? clamp(dragStart.get() + (distance * directionSign * duration) / width, 0, duration)
      : dragStart.get();
  };

  const drag = usePanGesture({
    minDistance: 0,
    onBegin: () => {
      'worklet';
      cancelAnimation(position);
      dragStart.set(position.get());
      isHeld.set(true);
      scheduleOnRN(onDragStart);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      position.set(dragPosition(translationX));
    },
    onFinalize: ({ canceled }) => {
      'worklet';
      isHeld.set(false);
      scheduleOnRN(onDragEnd, canceled ? undefined : position.get());
    },
  });

  const fill = useAnimatedStyle(() => ({
    width: `${duration > 0 ? clamp(position.get() / duration, 0, 1) * 100 : 0}%`,
  }));
  const knob = useAnimatedStyle(() => ({ transform: [{ scale: isPlain && isHeld.get() ? HELD_KNOB_SCALE : 1 }] }));

  return (
    <View style={styles.scrubber}>
      <GestureDetector gesture={drag}>
        <View
          role="slider"
          aria-label={translate('Audio')}
          aria-valuemin={0}
          aria-valuemax={Math.floor(duration / 1000)}
          aria-valuenow={shownTime / 1000}
          aria-valuetext={`${format(shownTime)} / ${format(duration)}`}
          {...sliderProps(
            (direction) => onStep(direction * KEY_STEP_MS),
            (direction) => onStep(direction * duration),
          )}
          hitSlop={{ top: 6, bottom: 6 }}
          onLayout={({ nativeEvent }) => trackWidth.set(nativeEvent.layout.width)}
          style={styles.touchArea}
        >
          <View style={[styles.line, isPlain && styles.plainLine]}>
            <Animated.View style={[styles.fill, isPlain && styles.plainFill, fill]}>
              <Animated.View style={[styles.knob, isPlain && styles.plainFill, knob]} />
            </Animated.View>
          </View>
        </View>
      </GestureDetector>
      <View aria-hidden style={styles.times}>
        <Text style={styles.time}>{format(shownTime)}</Text>
        <Text style={styles.time}>{`-${format(Math.max(0, duration - shownTime))}`}</Text>
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  scrubber: { marginHorizontal: SPACE.xl },
  touchArea: { height: 32, justifyContent: 'center', borderRadius: RADIUS.sm },
  line: { height: 6, borderRadius: RADIUS.pill, backgroundColor: colors.masteryNew },
  fill: { height: '100%', justifyContent: 'center', borderRadius: RADIUS.pill, backgroundColor: colors.actionText },
  knob: {
    position: 'absolute',
    end: -KNOB_SIZE / 2,
    width: KNOB_SIZE,
    height: KNOB_SIZE,
    borderRadius: RADIUS.pill,
    backgroundColor: colors.actionText,
  },
  plainLine: { height: 4, backgroundColor: colors.grey1 },
  plainFill: { backgroundColor: colors.grey4 },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { fontSize: FONT_SIZE.caption, fontVariant: ['tabular-nums'], color: colors.fgMuted },
}));
