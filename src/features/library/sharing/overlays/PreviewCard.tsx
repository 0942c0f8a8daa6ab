import { Text, View } from 'react-native';
import { STUDY_STATUSES } from '@/contract/constants';
import { stageColours } from '@/features/library/card/stageColours';
import { textAlignStart } from '@/ui/layout/direction';
import { useTranslatedStatus } from '@/ui/text/labels';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

/** A shared study set, drawn like a card of the library. Its bars mean nothing, so a screen reader skips them. */
export function PreviewCard({ name, barWidths }: { name: string; barWidths: readonly number[] }) {
  const styles = useStyles();
  const colours = stageColours(useThemeColors());
  const nameOf = useTranslatedStatus();

  return (
    <View style={styles.card}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <View aria-hidden style={styles.bars}>
        {STUDY_STATUSES.map((status, index) => {
          const { background, border, text } = colours[status];
          const bar = {
            width: `${barWidths[index] ?? 100}%`,
            backgroundColor: background,
            borderColor: border,
          } as const;
          return (
            <View key={status} style={[styles.bar, bar]}>
              <Text numberOfLines={1} style={[styles.stage, { color: text }]}>
                {nameOf(status)}
              </Text>
            </View>
          );
        })}
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { padding: SPACE.lg, gap: SPACE.md, borderRadius: RADIUS.xl, borderWidth: 1, borderColor: colors.line },
  name: { fontSize: FONT_SIZE.control, fontWeight: '700', textAlign: textAlignStart, color: colors.fg },
  bars: { gap: SPACE.sm },
  bar: { minHeight: 32, justifyContent: 'center', borderRadius: RADIUS.sm, borderWidth: 1 },
  stage: {
    marginStart: 10,
    marginEnd: SPACE.xs,
    fontSize: FONT_SIZE.footnote,
    textAlign: textAlignStart,
    fontWeight: '600',
  },
}));
