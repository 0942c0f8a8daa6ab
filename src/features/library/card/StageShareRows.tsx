import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { StudyProgress } from '@/contract/models/progress';
import { stageShares, type StageShare } from '@/contract/rules/progress';
import { barGrowthStyle, useShouldGrowBars } from '@/features/library/card/barGrowth';
import { stageColours } from '@/features/library/card/stageColours';
import { textAlignStart } from '@/ui/layout/direction';
import { useTranslatedStatus } from '@/ui/text/labels';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const ROW_HEIGHT = 32;

type Props = {
  counts: StudyProgress;
  /** Rows with this key grow only the first time they are shown. Without one they grow every time. */
  growOnceKey?: string;
};

/** Progress as one row per mastery stage: how many items it holds, and a bar as long as its share. */
export function StageShareRows({ counts, growOnceKey }: Props) {
  const styles = useStyles();
  const nameOf = useTranslatedStatus();
  const shouldGrow = useShouldGrowBars(growOnceKey);

  return (
    <View style={styles.rows}>
      {stageShares(counts).map((share, row) => (
        <StageRow key={share.status} {...share} name={nameOf(share.status)} row={row} shouldGrow={shouldGrow} />
      ))}
    </View>
  );
}

type StageRowProps = StageShare & { name: string; row: number; shouldGrow: boolean };

function StageRow({ status, count, sharePercent, name, row, shouldGrow }: StageRowProps) {
  const styles = useStyles();
  const { text, background } = stageColours(useThemeColors())[status];
  const bar = { minWidth: `${sharePercent}%`, backgroundColor: background } as const;
  const label = (
    <Text numberOfLines={1} style={[styles.name, { color: text }]}>
      {name}
    </Text>
  );

  return (
    <View accessible style={styles.row}>
      <View style={styles.countBox}>
        <Text style={[styles.count, count === 0 && styles.zero]}>{count}</Text>
      </View>
      <View style={styles.track}>
        {shouldGrow ? (
          <Animated.View testID="growing-bar" style={[styles.bar, bar, barGrowthStyle(row)]}>
            {label}
          </Animated.View>
        ) : (
          <View style={[styles.bar, bar]}>{label}</View>
        )}
      </View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  rows: { gap: SPACE.sm },
  row: { flexDirection: 'row', gap: SPACE.sm },
  countBox: {
    minWidth: 44,
    minHeight: ROW_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.sm,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: withAlpha(colors.surfaceSunken, 0.5),
  },
  count: { fontSize: FONT_SIZE.label, fontWeight: '700', fontVariant: ['tabular-nums'], color: colors.fg },
  zero: { fontWeight: '500', color: colors.fgMuted },
  track: { flex: 1, flexDirection: 'row' },
  // A bar is never shorter than its name.
  bar: { flexShrink: 1, minHeight: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', borderRadius: RADIUS.sm },
  name: {
    flexShrink: 1,
    minWidth: 90,
    paddingHorizontal: 10,
    fontSize: FONT_SIZE.footnote,
    textAlign: textAlignStart,
    fontWeight: '600',
  },
}));
