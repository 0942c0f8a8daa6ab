import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from '@/platform/view/PullToRefresh.types';

/** Android doesn't draw the content down, so a list's own indicator would stay out of sight: the system's always shows. */
export function PullToRefresh({ indicator, ...props }: PullToRefreshProps) {
  return (
    <RefreshControl
      {...props}
      colors={indicator && [indicator.color]}
      progressBackgroundColor={indicator?.background}
    />
  );
}
