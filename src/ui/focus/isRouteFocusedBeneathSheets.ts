import { isSheetRoute } from '@/ui/sheets/sheetRoutes';

type State = { index?: number; routes: readonly { name: string; key?: string; state?: State }[] };

/** Whether the route would be the focused one if the sheets above it were gone. */
export function isRouteFocusedBeneathSheets(state: State | undefined, routeKey: string): boolean {
  if (!state) return false;
  let position = state.index ?? state.routes.length - 1;
  while (position > 0 && isSheetRoute(state.routes[position]?.name)) position--;
  const route = state.routes[position];
  return route !== undefined && (route.key === routeKey || isRouteFocusedBeneathSheets(route.state, routeKey));
}
