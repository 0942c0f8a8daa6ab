export type ImpactStyle = 'light' | 'medium' | 'heavy';

export type NotificationFeedback = 'success' | 'error';

export type HapticEngine = {
  impact: (style: ImpactStyle) => Promise<void>;
  notification: (type: NotificationFeedback) => Promise<void>;
  selection: () => Promise<void>;
};
