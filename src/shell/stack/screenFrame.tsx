import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFocusReturn } from '@/platform/input/focusReturn';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';
import { isSheetRoute } from '@/ui/sheets/sheetRoutes';

/** Stands around every screen and names it, for the journeys. */
export function screenFrame({ route, children }: { route: { name: string }; children: ReactNode }) {
  return <ScreenFrame name={route.name}>{children}</ScreenFrame>;
}

function ScreenFrame({ name, children }: { name: string; children: ReactNode }) {
  const focusRef = useFocusReturn(useIsScreenFocused());
  return (
    <View ref={focusRef} testID={`screen.${name}`} style={isSheetRoute(name) ? styles.sheet : styles.frame}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  // A sheet may take its height from its content, which `flex: 1` would ignore.
  sheet: { flexGrow: 1, flexShrink: 1 },
});
