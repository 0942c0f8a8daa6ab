import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from '@/platform/PullToRefresh.types';

export function PullToRefresh({ enabled, onRefresh, indicator, ...props }: PullToRefreshProps) {
  const { color = 'transparent', background = 'transparent' } = indicator ?? {};
  return (
    <RefreshControl
      {...props}
      enabled={enabled}
      // Only Android can switch the pull off.
      onRefresh={enabled ? onRefresh : undefined}
      tintColor={color}
      colors={[color]}
      progressBackgroundColor={background}
      progressViewOffset={indicator ? 0 : -20}
    />
  );
}
