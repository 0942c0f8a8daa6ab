import { useIsFocused, useRoute } from '@react-navigation/native';
import { isRouteFocusedBeneathSheets } from '@/ui/focus/isRouteFocusedBeneathSheets';
import { useRootNavigationState } from '@/ui/focus/useRootNavigationState';

/** Unlike the navigation library's flag, this stays true while only sheets lie above the screen. */
export function useIsScreenFocused(): boolean {
  const { key } = useRoute();
  const isFocused = useIsFocused();
  const isFocusedBeneathSheets = useRootNavigationState((state) => isRouteFocusedBeneathSheets(state, key));
  return isFocused || isFocusedBeneathSheets;
}
