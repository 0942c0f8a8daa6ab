import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export const useSheetStyles = themedStyles((colors) => ({
  body: { gap: SPACE.md, paddingHorizontal: SPACE.xxl, paddingTop: SPACE.xxl, paddingBottom: SPACE.lg },
  icon: { alignSelf: 'center' },
  title: { fontSize: FONT_SIZE.title, lineHeight: 26, fontWeight: '700', textAlign: 'center', color: colors.fg },
  description: { fontSize: FONT_SIZE.body, lineHeight: 21, textAlign: 'center', color: colors.fgMuted },
  input: {
    minHeight: 52,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
    fontSize: FONT_SIZE.lead,
    color: colors.fg,
  },
  // The outline takes the place of a browser's own focus ring.
  inputFocused: {
    borderColor: colors.action,
    outlineColor: colors.action,
    outlineStyle: 'solid',
    outlineWidth: 1,
    outlineOffset: 0,
  },
  characterCount: { fontSize: FONT_SIZE.caption, fontWeight: '500', textAlign: 'right', color: colors.fgMuted },
  error: { fontSize: FONT_SIZE.label, fontWeight: '500', textAlign: 'center', color: colors.dangerText },
  primary: { marginTop: SPACE.xs },
  secondary: {
    paddingVertical: 6,
    fontSize: FONT_SIZE.body,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.fgMuted,
  },
}));
