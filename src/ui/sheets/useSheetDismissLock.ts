import { useNavigation, usePreventRemove, useRoute, type NavigationAction } from '@react-navigation/native';

/** What the stack sends once the phone has dismissed the sheet, which can't be undone. */
function wasSwipedAwayOnAndroid(action: NavigationAction, routeKey: string) {
  return action.type === 'POP' && action.source === routeKey;
}

/** Signing out sends its reset only once, so nothing may hold it up. */
function isResetToSignIn({ type, payload }: NavigationAction) {
  const routes = (payload as { routes?: { name: string }[] } | undefined)?.routes;
  return type === 'RESET' && routes?.length === 1 && routes[0]?.name === 'SignIn';
}

/** While `locked`, keeps the calling sheet's route on the stack. `isClosing` is asked when a removal is tried. */
export function useSheetDismissLock(locked: boolean, isClosing: () => boolean): void {
  const navigation = useNavigation();
  const { key } = useRoute();

  usePreventRemove(locked, ({ data: { action } }) => {
    if (isClosing() || wasSwipedAwayOnAndroid(action, key) || isResetToSignIn(action)) navigation.dispatch(action);
  });
}
