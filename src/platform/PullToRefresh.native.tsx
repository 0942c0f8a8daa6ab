import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from '@/platform/PullToRefresh.types';

export function PullToRefresh({ enabled, onRefresh, ...props }: PullToRefreshProps) {
  return (
    <RefreshControl
      {...props}
      enabled={enabled}
      // Only Android can switch the pull off.
      onRefresh={enabled ? onRefresh : undefined}
      tintColor="transparent"
      colors={['transparent']}
      progressBackgroundColor="transparent"
      progressViewOffset={-20}
    />
  );
}
