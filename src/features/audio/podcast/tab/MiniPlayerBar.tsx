import { useEffect, type ReactNode } from 'react';
import { View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PlaybackControls, type PlaybackControlsProps } from '@/features/audio/controls/PlaybackControls';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MAX_CONTENT_WIDTH, RADIUS, SPACE } from '@/ui/theme/tokens';

const HIDDEN_OFFSET = 100;
const SLIDE = { duration: 250, easing: Easing.out(Easing.cubic) };

export type ScrollDirection = 'up' | 'down';

type Props = PlaybackControlsProps & {
  visible?: boolean;
  scrollDirection?: ScrollDirection;
  /** Floats above the bar, and slides with it. */
  accessoryComponent?: ReactNode;
  /** The keyboard has reached one of its controls, which may be out of sight. */
  onFocus?: () => void;
};

/** The player at the bottom of the tab. It makes way while the reader scrolls down. */
export function MiniPlayerBar({ visible = true, scrollDirection, accessoryComponent, onFocus, ...controls }: Props) {
  const styles = useStyles();
  const { bottom } = useSafeAreaInsets();
  const isShown = visible && scrollDirection !== 'down';
  const offset = useSharedValue(isShown ? 0 : HIDDEN_OFFSET);
  const sliding = useAnimatedStyle(() => ({
    opacity: 1 - offset.get() / HIDDEN_OFFSET,
    transform: [{ translateY: offset.get() }],
  }));

  useEffect(() => offset.set(withTiming(isShown ? 0 : HIDDEN_OFFSET, SLIDE)), [isShown, offset]);

  return (
    <Animated.View
      testID="podcast-player"
      onFocus={onFocus}
      pointerEvents={isShown ? 'box-none' : 'none'}
      style={[styles.anchor, sliding]}
    >
      {accessoryComponent}
      <View style={[styles.panel, { paddingBottom: SPACE.xl + bottom }]}>
        <View style={styles.controls}>
          <PlaybackControls {...controls} />
        </View>
      </View>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  anchor: { position: 'absolute', start: 0, end: 0, bottom: 0 },
  panel: {
    paddingTop: SPACE.sm,
    paddingHorizontal: SPACE.xl,
    borderTopLeftRadius: RADIUS.lg,
    borderTopRightRadius: RADIUS.lg,
    backgroundColor: colors.light,
    ...(!colors.isDark && { boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.1)' }),
  },
  controls: { width: '100%', maxWidth: MAX_CONTENT_WIDTH, alignSelf: 'center' },
}));
