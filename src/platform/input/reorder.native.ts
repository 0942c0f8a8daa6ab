import type { AccessibilityActionEvent } from 'react-native';
import type { ReorderProps } from '@/platform/input/reorder.types';

/** A screen reader, or a switch, offers the places before and after. */
export const reorderProps: ReorderProps = ({ position, count, labelOf, onMove }) => {
  const places = { earlier: position - 1, later: position + 1 };
  return {
    accessibilityActions: Object.entries(places).flatMap(([name, place]) =>
      place >= 0 && place < count ? { name, label: labelOf(place) } : [],
    ),
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      onMove(places[nativeEvent.actionName as keyof typeof places]),
  };
};
