import { AccessibilityInfo } from 'react-native';

/** Has the screen reader say the text. */
export function announce(text: string) {
  AccessibilityInfo.announceForAccessibility(text);
}
