import type { ThemeColors } from '@/ui/theme/palette';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** The column of messages and controls, which stays readable on a wide screen. */
export const COLUMN = { width: '100%', maxWidth: 860, alignSelf: 'center' } as const;

export const COLUMN_MARGIN = SPACE.xl;

/** The height of the controls at the bottom. */
export const CONTROL_SIZE = 48;

/** A small button with an icon before its label. */
export const outlinedPill = (colors: ThemeColors) =>
  ({
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: colors.surfaceCard,
  }) as const;
