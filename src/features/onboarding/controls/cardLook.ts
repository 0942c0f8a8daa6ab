import type { ViewStyle } from 'react-native';
import type { SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import type { ThemeColors } from '@/ui/theme/palette';

/** A bordered card that stands on a thicker bottom edge. */
export function cardLook(s: SizeFunction, colors: ThemeColors, { border = 1.5, edge = 5, radius = 24 } = {}) {
  return {
    backgroundColor: colors.surfaceCard,
    borderColor: colors.line,
    borderWidth: border,
    borderBottomWidth: s(edge),
    borderRadius: s(radius),
  } satisfies ViewStyle;
}
