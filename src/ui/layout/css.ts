import type { ViewStyle } from 'react-native';

/** Styles that only a page knows. A phone ignores them. */
export const css = (style: Record<string, string>) => style as ViewStyle;
