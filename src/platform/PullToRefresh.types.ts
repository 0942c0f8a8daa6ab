import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** For a scroll view's `refreshControl`. It draws no indicator: the list shows its own, just above its content. */
export type PullToRefreshProps = {
  refreshing: boolean;
  /** Switch it off with this: taking the control away would mount the scroll view anew. */
  enabled: boolean;
  onRefresh: () => void;
  /** These two come from the scroll view, where it lies inside its control. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};
