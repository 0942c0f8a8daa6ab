import { textAlignStart } from '@/ui/layout/direction';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** What the cards of all settings screens have in common. */
export const useCardStyles = themedStyles((colors) => ({
  card: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.md,
    borderRadius: RADIUS.lg,
    backgroundColor: colors.light,
  },
  raised: colors.isDark ? {} : { boxShadow: '0 1px 4px rgba(30, 24, 34, 0.06)' },
  iconBox: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: SPACE.xxs },
  title: { fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: textAlignStart, color: colors.fg },
  detail: { fontSize: FONT_SIZE.footnote, lineHeight: 18, textAlign: textAlignStart, color: colors.fgMuted },
}));
