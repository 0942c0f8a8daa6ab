import type { ReactNode } from 'react';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useAnimatedKeyboardHeight } from '@/platform/input/keyboard';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';

type Props = { restingOffset: number; onHeight: (height: number) => void; children: ReactNode };

/** A bar that rests `restingOffset` above the screen's bottom edge, and rides on the keyboard when that is taller. */
export function KeyboardLiftedBar({ restingOffset, onHeight, children }: Props) {
  const styles = useStyles();
  const keyboardHeight = useAnimatedKeyboardHeight();
  const lifted = useAnimatedStyle(() => ({ bottom: Math.max(restingOffset, keyboardHeight.get()) }));

  return (
    <Animated.View onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)} style={[styles.bar, lifted]}>
      {children}
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  bar: {
    position: 'absolute',
    start: 0,
    end: 0,
    zIndex: 1,
    alignItems: 'center',
    paddingVertical: SPACE.md,
    borderTopWidth: 1,
    borderTopColor: colors.grey1,
    backgroundColor: colors.background,
  },
}));
