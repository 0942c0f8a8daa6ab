import { LinearGradient } from 'expo-linear-gradient';
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { withAlpha } from '@/ui/theme/color';
import { useThemeColors } from '@/ui/theme/useTheme';

type SideScrollProps = { children: ReactNode; style?: StyleProp<ViewStyle>; contentStyle?: StyleProp<ViewStyle> };

/** For what must not wrap. A shaded edge tells that it goes on: a formula that is cut off can look complete. */
export function SideScroll({ children, style, contentStyle }: SideScrollProps) {
  const { fg } = useThemeColors();
  const [width, setWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const [isAtEnd, setIsAtEnd] = useState(false);
  const overflows = width > 0 && contentWidth > width + 1;

  return (
    <View style={[styles.frame, style]}>
      <ScrollView
        horizontal
        tabIndex={overflows ? 0 : undefined}
        scrollEventThrottle={50}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onContentSizeChange={setContentWidth}
        onScroll={({ nativeEvent }) => setIsAtEnd(nativeEvent.contentOffset.x + width >= contentWidth - 2)}
        contentContainerStyle={[styles.content, contentStyle]}
      >
        {children}
      </ScrollView>
      {overflows && !isAtEnd && (
        <LinearGradient
          colors={[withAlpha(fg, 0), withAlpha(fg, 0.16)]}
          start={[0, 0]}
          end={[1, 0]}
          style={styles.edge}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  content: { flexGrow: 1 },
  edge: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 14, pointerEvents: 'none' },
});
