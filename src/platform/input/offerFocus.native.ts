import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Takes a running screen reader to the view. */
export function offerFocus(view: unknown) {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view as HostInstance, 'focus');
}
