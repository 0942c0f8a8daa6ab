import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AndroidSheetInsets } from '@/ui/sheets/AndroidSheetInsets';
import type { SheetFrameProps } from '@/ui/sheets/SheetFrame.types';

/** The phone draws the sheet itself. Content that decides the height is bounded here, so that it scrolls. */
export function SheetFrame({ detents = 'fitToContents', presentation = 'formSheet', children }: SheetFrameProps) {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const isPage = presentation === 'pageSheet';
  return (
    <View style={isPage || detents !== 'fitToContents' ? styles.fill : { maxHeight: height - top }}>
      <AndroidSheetInsets fullScreen={isPage}>{children}</AndroidSheetInsets>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
