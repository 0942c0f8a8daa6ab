import { StyleSheet, type ImageStyle, type TextStyle, type ViewStyle } from 'react-native';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';

/** Makes a hook that gives a style sheet in the palette in force. Each palette's sheet is built once. */
export function themedStyles<Styles extends Record<string, ViewStyle | TextStyle | ImageStyle>>(
  describe: (colors: ThemeColors) => Styles,
): () => Readonly<Styles> {
  const sheets = new Map<ThemeColors, Readonly<Styles>>();

  function sheetFor(colors: ThemeColors) {
    const sheet = sheets.get(colors) ?? StyleSheet.create(describe(colors));
    sheets.set(colors, sheet);
    return sheet;
  }

  return function useStyles() {
    return sheetFor(useThemeColors());
  };
}
