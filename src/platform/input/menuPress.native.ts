/** The props of a pressable whose menu opens on a long press, which a screen reader offers as an action. */
export function menuPressProps(openMenu: () => void): object {
  return { onLongPress: openMenu, accessibilityActions: [{ name: 'longpress' }], onAccessibilityAction: openMenu };
}
