import { useWindowDimensions } from 'react-native';

const TABLET_MIN_SIDE = 600;

export function useIsTablet(): boolean {
  const { width, height } = useWindowDimensions();
  return Math.min(width, height) >= TABLET_MIN_SIDE;
}
