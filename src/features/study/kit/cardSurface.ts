import { StyleSheet } from 'react-native';
import type { ThemeColors } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';

/** The paper of a flashcard, of a text with a blank, and of their placeholders. */
export function cardSurface(colors: ThemeColors) {
  return {
    borderRadius: RADIUS.xl,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.isDark ? colors.lineStrong : colors.line,
    backgroundColor: colors.surfaceCard,
    ...(!colors.isDark && { boxShadow: '0 2px 12px rgba(30, 24, 34, 0.06)' }),
  };
}
