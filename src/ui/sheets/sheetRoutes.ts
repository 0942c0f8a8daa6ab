export const ACTION_SHEET_ROUTE = 'ActionSheet';
export const NATIVE_SHEET_ROUTE = 'NativeSheet';

export function isSheetRoute(name: string | undefined): boolean {
  return name === ACTION_SHEET_ROUTE || name === NATIVE_SHEET_ROUTE;
}
