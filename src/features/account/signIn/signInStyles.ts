import { StyleSheet } from 'react-native';
import { textAlignStart } from '@/ui/layout/direction';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** The sign-in pages look the same in both themes. White only just passes on this ground, so no text is dimmed. */
export const SIGN_IN_COLORS = {
  ground: FILLS.brand.face,
  ink: '#000000',
  field: '#F8F8F9',
  placeholder: '#69707D',
  success: '#22C55E',
  failure: '#EF4444',
  errorText: '#FCA5A5',
  errorTint: '#7F1D1D',
} as const;

/** The usual blue ring is lost on the ground. A plain object, since only an inline style outranks the page's rule. */
export const WHITE_FOCUS_RING = { outlineColor: ON_FILL };

function describe(isTablet: boolean) {
  const size = (phone: number, tablet: number) => (isTablet ? tablet : phone);
  const controlHeight = size(54, 60);
  const controlText = size(FONT_SIZE.lead, FONT_SIZE.heading);
  const smallText = size(FONT_SIZE.body, FONT_SIZE.lead);
  const centred = { alignItems: 'center', justifyContent: 'center' } as const;

  return StyleSheet.create({
    column: { width: '100%', maxWidth: 500, alignSelf: 'center' },
    stack: { gap: size(SPACE.md, 14) },
    aboveSubmit: { marginBottom: SPACE.xl },
    dimmed: { opacity: 0.6 },
    unavailable: { opacity: 0.5 },
    pressed: { opacity: 0.85 },

    heading: { gap: SPACE.sm, marginBottom: SPACE.xxl },
    titleRow: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md },
    title: { flexShrink: 1, fontSize: size(FONT_SIZE.display, 34), fontWeight: '700', color: ON_FILL },
    subtitle: { fontSize: size(FONT_SIZE.control, FONT_SIZE.heading), lineHeight: size(23, 26), color: ON_FILL },
    badge: {
      ...centred,
      width: size(32, 38),
      height: size(32, 38),
      borderRadius: RADIUS.pill,
      borderWidth: 2,
      borderColor: ON_FILL,
    },

    button: {
      ...centred,
      flexDirection: 'row',
      gap: SPACE.md,
      minHeight: controlHeight,
      paddingHorizontal: SPACE.xl,
      paddingVertical: SPACE.sm,
      borderRadius: RADIUS.pill,
      backgroundColor: ON_FILL,
    },
    buttonLabel: {
      flexShrink: 1,
      fontSize: controlText,
      fontWeight: '600',
      fontVariant: ['tabular-nums'],
      textAlign: 'center',
      color: SIGN_IN_COLORS.ink,
    },

    field: {
      minHeight: controlHeight,
      paddingHorizontal: SPACE.lg,
      borderRadius: RADIUS.lg,
      fontSize: controlText,
      textAlign: textAlignStart,
      color: SIGN_IN_COLORS.ink,
      backgroundColor: SIGN_IN_COLORS.field,
    },
    fieldWithEye: { paddingEnd: controlHeight },
    eye: { ...centred, position: 'absolute', top: 0, bottom: 0, end: 0, width: controlHeight, borderRadius: RADIUS.lg },

    link: { ...centred, minHeight: MIN_TOUCH_SIZE, minWidth: MIN_TOUCH_SIZE, borderRadius: RADIUS.sm },
    linkLabel: { fontSize: smallText, fontWeight: '700', color: ON_FILL },
    // Belongs to the heading above it, so it moves up into that one's margin.
    address: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: -SPACE.xxl, marginBottom: SPACE.lg },
    addressLabel: { maxWidth: '100%', fontWeight: '700', textDecorationLine: 'underline' },
    note: { fontSize: smallText, textAlign: 'center', color: ON_FILL },
    noteRow: {
      columnGap: SPACE.xs,
      ...centred,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignContent: 'center',
      minHeight: MIN_TOUCH_SIZE,
      marginTop: SPACE.md,
    },
  });
}

const PHONE = describe(false);
const TABLET = describe(true);

export function useSignInStyles() {
  return useIsTablet() ? TABLET : PHONE;
}
