import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, {
  Easing,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { thumbGeometry, type ScrollMetrics } from '@/features/study/reading/thumbGeometry';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

const FADE_IN = { duration: 200, easing: Easing.inOut(Easing.ease) };
const BAR_WIDTH = 6;

/** A scroll view whose slim bar appears with the first scroll and stays. Scrolling redraws nothing. */
export function SlimBarScrollView({ children, pageStyle }: { children: ReactNode; pageStyle: StyleProp<ViewStyle> }) {
  const styles = useStyles();
  const metrics = useSharedValue<ScrollMetrics>({ offset: 0, contentHeight: 0, viewportHeight: 0 });
  const opacity = useSharedValue(0);
  const hasShown = useSharedValue(false);

  const onScroll = useAnimatedScrollHandler(({ contentOffset, contentSize, layoutMeasurement }) => {
    metrics.set({
      offset: contentOffset.y,
      contentHeight: contentSize.height,
      viewportHeight: layoutMeasurement.height,
    });
    if (hasShown.get() || contentSize.height <= layoutMeasurement.height) return;
    hasShown.set(true);
    opacity.set(withTiming(1, FADE_IN));
  });
  const barStyle = useAnimatedStyle(() => ({
    opacity: metrics.get().contentHeight > metrics.get().viewportHeight ? opacity.get() : 0,
  }));
  const thumbStyle = useAnimatedStyle(() => {
    const { height, top } = thumbGeometry(metrics.get());
    return { height, transform: [{ translateY: top }] };
  });

  return (
    <View style={styles.fill}>
      <Animated.ScrollView
        tabIndex={0}
        onScroll={onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={pageStyle}
      >
        {children}
      </Animated.ScrollView>
      <Animated.View testID="scroll-bar" style={[styles.bar, barStyle]}>
        <View style={styles.track}>
          <Animated.View style={[styles.thumb, thumbStyle]} />
        </View>
      </Animated.View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  fill: { flex: 1 },
  bar: { position: 'absolute', top: 0, bottom: 0, end: SPACE.xs, width: BAR_WIDTH, pointerEvents: 'none' },
  track: { flex: 1, opacity: 0.2 },
  thumb: { borderRadius: RADIUS.pill, backgroundColor: colors.grey3, opacity: 0.6 },
}));
