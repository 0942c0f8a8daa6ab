import type { Theme } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { NativeSheetRouteParams } from '@/core/navigation/routes';
import { RADIUS } from '@/ui/theme/tokens';

/** A form sheet lies inside the navigator, and so beneath whatever the root portal draws. */
export const SHEETS_COVER_ROOT_PORTAL: boolean = false;

export function formSheetOptions(theme: Theme): NativeStackNavigationOptions {
  return {
    presentation: 'formSheet',
    sheetAllowedDetents: 'fitToContents',
    sheetGrabberVisible: true,
    sheetCornerRadius: RADIUS.sheet,
    contentStyle: { backgroundColor: theme.colors.card },
  };
}

export function pageSheetOptions(theme: Theme): NativeStackNavigationOptions {
  return { presentation: 'modal', contentStyle: { backgroundColor: theme.colors.background } };
}

export function nativeSheetOptions(theme: Theme, params: NativeSheetRouteParams): NativeStackNavigationOptions {
  if (params.presentation === 'pageSheet') return pageSheetOptions(theme);
  return {
    ...formSheetOptions(theme),
    sheetAllowedDetents: params.detents,
    contentStyle: { backgroundColor: params.surface === 'solid' ? theme.colors.background : theme.colors.card },
  };
}
