import { PixelRatio, useWindowDimensions } from 'react-native';

export type SizeFunction = (phoneSize: number) => number;

export function tabletScale(width: number, height: number) {
  return Math.min(Math.max(Math.min(width, height) / 600, 1), 1.4);
}

/** Onboarding is designed in phone sizes, and grows on tablets by one factor. */
export function useTabletSize(): SizeFunction {
  const { width, height } = useWindowDimensions();
  const scale = tabletScale(width, height);
  return (size) => (scale === 1 ? size : PixelRatio.roundToNearestPixel(size * scale));
}

export function useTabletStyles<Styles>(describe: (s: SizeFunction) => Styles) {
  return describe(useTabletSize());
}
