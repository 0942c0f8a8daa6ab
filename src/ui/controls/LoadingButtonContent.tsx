import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '@/ui/feedback/Spinner';

type Props = { isLoading: boolean; color: string; children: ReactNode };

/** A button's content that gives way to a spinner, while the button keeps its size and its name. */
export function LoadingButtonContent({ isLoading, color, children }: Props) {
  return (
    <View style={styles.box}>
      <View style={isLoading && styles.invisible}>{children}</View>
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, styles.spinnerLayer]}>
          <Spinner size={20} color={color} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 1 },
  invisible: { opacity: 0 },
  spinnerLayer: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
