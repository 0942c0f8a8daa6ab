import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

export function ButtonRow({ children }: PropsWithChildren) {
  return <View style={styles.row}>{children}</View>;
}

export function RoundButton({ color, ...props }: Omit<PressableProps, 'style'> & { color: string }) {
  return (
    <Pressable
      {...props}
      style={({ pressed }) => [styles.button, { backgroundColor: color }, (pressed || props.disabled) && styles.dimmed]}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: SPACE.xxxl },
  button: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill },
  dimmed: { opacity: 0.6 },
});
