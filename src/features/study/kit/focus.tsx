import { useEffect, useRef, type ComponentRef, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { offerFocus } from '@/platform/input/offerFocus';

export type ViewRef = ComponentRef<typeof View>;

/** Each answer takes away the control that gave it. This is the `ref` for the view where the keyboard goes on. */
export function useOfferedFocus(isOffered: boolean) {
  const view = useRef<ViewRef>(null);
  useEffect(() => {
    if (isOffered) offerFocus(view.current);
  }, [isOffered]);
  return view;
}

type Props = { isOffered?: boolean; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Text that takes a lost focus, so that a screen reader reads it and the Tab key goes on from there. */
export function FocusLanding({ isOffered = true, style, children }: Props) {
  const view = useOfferedFocus(isOffered);
  return (
    <View ref={view} accessible tabIndex={-1} style={[styles.ringless, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ ringless: { outlineStyle: 'solid', outlineWidth: 0 } });
