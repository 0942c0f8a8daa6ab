import { StyleSheet } from 'react-native';
import { knownStatus } from '@/contract/rules/progress';
import { stageColours } from '@/features/library/card/stageColours';
import type { ThemeColors } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

/** What an item's card and its skeleton share. */
export const useCardStyles = themedStyles((colors) => ({
  card: {
    marginBottom: SPACE.md,
    borderRadius: RADIUS.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.light,
  },
  header: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingStart: SPACE.lg,
    paddingEnd: SPACE.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
    pointerEvents: 'box-none',
  },
  content: { padding: SPACE.lg },
}));

export function getStatusStyles(status: string, colors: ThemeColors) {
  const { border, text } = stageColours(colors)[knownStatus(status)];
  return { badge: { backgroundColor: border }, text: { color: text } };
}
