import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { computePillMetrics } from '@/ui/layout/pillMetrics';

export function usePillMetrics() {
  const { width } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return computePillMetrics(width, bottom);
}
