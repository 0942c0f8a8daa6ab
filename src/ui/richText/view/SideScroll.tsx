import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { withAlpha } from '@/ui/theme/color';
import { useThemeColors } from '@/ui/theme/useTheme';

type SideScrollProps = {
  /** The content begins at its right end. */
  isRightToLeft?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** For what must not wrap. A shaded edge tells that it goes on: a formula that is cut off can look complete. */
export function SideScroll({ isRightToLeft = false, style, contentStyle, children }: SideScrollProps) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const { fg } = useThemeColors();
  const [width, setWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const [isAtEnd, setIsAtEnd] = useState(false);
  const overflows = width > 0 && contentWidth > width + 1;

  function handleContentSize(newWidth: number) {
    setContentWidth(newWidth);
    if (isRightToLeft) scroller.current?.scrollToEnd({ animated: false });
  }

  return (
    <View style={[styles.frame, style]}>
      <ScrollView
        ref={scroller}
        horizontal
        tabIndex={overflows ? 0 : undefined}
        scrollEventThrottle={50}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onContentSizeChange={handleContentSize}
        onScroll={({ nativeEvent: { contentOffset } }) =>
          setIsAtEnd(isRightToLeft ? contentOffset.x <= 2 : contentOffset.x + width >= contentWidth - 2)
        }
        contentContainerStyle={[styles.content, contentStyle]}
      >
        {children}
      </ScrollView>
      {overflows && !isAtEnd && (
        <LinearGradient
          colors={[withAlpha(fg, 0), withAlpha(fg, 0.16)]}
          start={[isRightToLeft ? 1 : 0, 0]}
          end={[isRightToLeft ? 0 : 1, 0]}
          style={[styles.edge, isRightToLeft ? { left: 0 } : { right: 0 }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  content: { flexGrow: 1 },
  edge: { position: 'absolute', top: 0, bottom: 0, width: 14, pointerEvents: 'none' },
});
