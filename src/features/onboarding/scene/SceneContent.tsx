import { LinearGradient } from 'expo-linear-gradient';
import { createContext, useRef, type ComponentRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  clamp,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { Entering } from '@/features/onboarding/scene/Entering';
import type { KeyboardRoom } from '@/features/onboarding/scene/useKeyboardRoom';
import type { TextInputRef } from '@/ui/controls/TextInput';
import { withAlpha } from '@/ui/theme/color';
import { useThemeColors } from '@/ui/theme/useTheme';

/** Through this a field that has the focus asks its scene to keep it in view. */
export const MakeRoomContext = createContext<(field: TextInputRef) => void>(() => {});

type Props = { room: KeyboardRoom; sidePadding: number; bottomRoom: number; children: ReactNode };

/** The scrolling part of one scene. */
export function SceneContent({ room, sidePadding, bottomRoom, children }: Props) {
  const { openness, scroll, spacerHeight, fieldBottomInContent, restingScrollOffset } = room;
  const s = useTabletSize();
  const { surfacePage } = useThemeColors();
  const paddingBottom = s(24) + bottomRoom;
  const area = useAnimatedRef<Animated.ScrollView>();
  const content = useRef<ComponentRef<typeof View>>(null);
  const offset = useSharedValue(0);
  const contentHeight = useSharedValue(0);
  const height = useSharedValue(0);
  // The keyboard of the scene before may still be on its way down.
  const hasField = useSharedValue(false);

  function makeRoomFor(field: TextInputRef) {
    if (!content.current) return;
    if (openness.get() === 0 || !hasField.get()) restingScrollOffset.set(offset.get());
    hasField.set(true);
    field.measureLayout(content.current, (_x, y, _width, height) => fieldBottomInContent.set(y + height));
  }

  useAnimatedReaction(
    () => ({ lift: hasField.get() ? scroll.get() : 0, contentHeight: contentHeight.get() }),
    ({ lift }, before) => {
      if (before && (lift !== 0 || before.lift !== 0)) scrollTo(area, 0, restingScrollOffset.get() + lift, false);
    },
  );

  const followScroll = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y));
  const spacer = useAnimatedStyle(() => ({ height: spacerHeight.get() }));
  const shadeHeight = s(56);
  const fullShadeFrom = s(12);
  const shade = useAnimatedStyle(() => {
    const below = contentHeight.get() - paddingBottom - spacerHeight.get() - offset.get() - height.get();
    return { opacity: clamp(below / fullShadeFrom, 0, 1) };
  });

  return (
    <Entering delay={40} style={styles.fill}>
      <Animated.ScrollView
        ref={area}
        onScroll={followScroll}
        onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
        onContentSizeChange={(_width, newHeight) => contentHeight.set(newHeight)}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <View
          ref={content}
          collapsable={false}
          style={[styles.content, { paddingTop: s(54), paddingBottom, paddingHorizontal: sidePadding }]}
        >
          <MakeRoomContext value={makeRoomFor}>{children}</MakeRoomContext>
          <Animated.View style={spacer} />
        </View>
      </Animated.ScrollView>
      {/* A text that is cut between two lines can look complete. */}
      <Animated.View style={[styles.shade, { height: shadeHeight }, shade]}>
        <LinearGradient colors={[withAlpha(surfacePage, 0), surfacePage]} style={StyleSheet.absoluteFill} />
      </Animated.View>
    </Entering>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  shade: { position: 'absolute', start: 0, end: 0, bottom: 0, pointerEvents: 'none' },
});
