import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Keeps a sheet's content clear of the system bars. */
export function AndroidSheetInsets({ fullScreen = false, children }: { fullScreen?: boolean; children: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  return <View style={[styles.fill, { paddingTop: fullScreen ? top : 0, paddingBottom: bottom }]}>{children}</View>;
}

// Not `flex: 1`, which would leave a sheet that fits its content without a height.
const styles = StyleSheet.create({ fill: { flexGrow: 1, flexShrink: 1 } });
