import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Stands around every screen and names it, for the journeys. */
export function screenFrame({ route, children }: { route: { name: string }; children: ReactNode }) {
  return (
    <View testID={`screen.${route.name}`} style={styles.frame}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
