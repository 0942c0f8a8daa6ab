import { PixelRatio, useWindowDimensions } from 'react-native';
import { clamp } from '@/core/clamp';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

export type SizeFunction = (phoneSize: number) => number;

export function tabletScale(width: number, height: number) {
  return clamp(Math.min(width, height) / 600, 1, 1.4);
}

const sizeFunctions = new Map<number, SizeFunction>([[1, (size) => size]]);

function sizeFunction(scale: number) {
  const s = sizeFunctions.get(scale) ?? ((size: number) => PixelRatio.roundToNearestPixel(size * scale));
  sizeFunctions.set(scale, s);
  return s;
}

/** Onboarding is designed in phone sizes, and grows on tablets by one factor. The function changes only with it. */
export function useTabletSize(): SizeFunction {
  const { width, height } = useWindowDimensions();
  return sizeFunction(tabletScale(width, height));
}

/** The styles at this window's scale, in the palette in force. */
export function useTabletStyles<Styles>(describe: (s: SizeFunction, colors: ThemeColors) => Styles) {
  const s = useTabletSize();
  const colors = useThemeColors();
  return describe(s, colors);
}
