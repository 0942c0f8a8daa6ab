import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** For a scroll view's `refreshControl`. */
export type PullToRefreshProps = {
  refreshing: boolean;
  /** Switch it off with this: taking the control away would mount the scroll view anew. */
  enabled: boolean;
  onRefresh: () => void;
  /** Without it a browser draws no indicator: the list shows its own, just above its content. */
  indicator?: { color: string; background: string };
  /** These two come from the scroll view, where it lies inside its control. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};
