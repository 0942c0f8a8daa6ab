import type { Theme } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { NativeSheetRouteParams } from '@/core/navigation/routes';

export const SHEETS_COVER_ROOT_PORTAL: boolean = true;

/** A browser has no sheets: every sheet route is transparent, and `SheetFrame` draws the panel. */
const TRANSPARENT: NativeStackNavigationOptions = {
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
};

export const formSheetOptions = (_theme: Theme) => TRANSPARENT;
export const pageSheetOptions = (_theme: Theme) => TRANSPARENT;
export const nativeSheetOptions = (_theme: Theme, _params: NativeSheetRouteParams) => TRANSPARENT;
