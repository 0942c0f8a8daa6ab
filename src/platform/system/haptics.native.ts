import * as Haptics from 'expo-haptics';
import type { HapticEngine } from '@/platform/system/haptics.types';

const { Light, Medium, Heavy } = Haptics.ImpactFeedbackStyle;
const IMPACTS = { light: Light, medium: Medium, heavy: Heavy };
const NOTIFICATIONS = {
  success: Haptics.NotificationFeedbackType.Success,
  error: Haptics.NotificationFeedbackType.Error,
};

export const hapticEngine: HapticEngine = {
  impact: (style) => Haptics.impactAsync(IMPACTS[style]),
  notification: (type) => Haptics.notificationAsync(NOTIFICATIONS[type]),
  selection: () => Haptics.selectionAsync(),
};
