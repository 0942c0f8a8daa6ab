import { useWindowDimensions } from 'react-native';

const TABLET_MIN_SIDE = 600;

export function isTabletWindow({ width, height }: { width: number; height: number }): boolean {
  return Math.min(width, height) >= TABLET_MIN_SIDE;
}

export function useIsTablet(): boolean {
  return isTabletWindow(useWindowDimensions());
}
