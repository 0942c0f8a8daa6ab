import type { ThemeColors } from '@/ui/theme/palette';

export const CARD_RADIUS = 22;

export function sourceFrame(colors: ThemeColors) {
  return { borderRadius: CARD_RADIUS, borderWidth: 1, borderColor: colors.line, backgroundColor: colors.surfaceCard };
}
