import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/ui/controls/IconButton';
import { type PressableProps } from '@/ui/controls/Pressable';
import { SPACE } from '@/ui/theme/tokens';

export function ButtonRow({ children }: PropsWithChildren) {
  return <View style={styles.row}>{children}</View>;
}

export function RoundButton({ color, ...props }: Omit<PressableProps, 'style'> & { color: string }) {
  return <IconButton {...props} style={[styles.button, { backgroundColor: color }]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: SPACE.xxxl },
  button: { width: 56, height: 56, outlineOffset: 0 },
});
