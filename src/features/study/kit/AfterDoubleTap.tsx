import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

const DOUBLE_TAP_MS = 500;

/** Takes no touches at first: the second tap of a double tap is meant for the control that stood here before. */
export function AfterDoubleTap({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const [isOver, setIsOver] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);

  return <View style={[style, !isOver && styles.untouchable]}>{children}</View>;
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
