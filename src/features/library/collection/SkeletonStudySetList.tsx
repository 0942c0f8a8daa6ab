import { useWindowDimensions, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { COLLECTION_SPACE, rowsIn } from '@/features/library/collection/collectionLayout';
import { isTabletWindow, useIsTablet } from '@/ui/layout/useIsTablet';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const BAR_WIDTHS = ['60%', '40%', '33%', '25%'] as const;

const PULSE = {
  animationName: { from: { opacity: 0.4 }, to: { opacity: 0.8 } },
  animationDuration: 1000,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
} as const;

export function placeholderCardCount(size: { width: number; height: number }): number {
  return rowsIn(size.height) * (isTabletWindow(size) ? 2 : 1);
}

/** Enough placeholder cards to fill the window. */
export function SkeletonStudySetList() {
  const styles = useStyles();
  const length = placeholderCardCount(useWindowDimensions());

  return (
    <View testID="skeleton-study-sets" aria-busy style={styles.list}>
      {Array.from({ length }, (_, index) => (
        <SkeletonStudySetBlock key={index} />
      ))}
    </View>
  );
}

export function SkeletonStudySetBlock() {
  const styles = useStyles();
  const isTablet = useIsTablet();
  const isStill = useReducedMotion();

  return (
    <View aria-hidden style={[styles.card, isTablet && styles.half]}>
      <Animated.View style={[styles.blocks, !isStill && PULSE]}>
        <View style={[styles.block, styles.title]} />
        {BAR_WIDTHS.map((width) => (
          <View key={width} style={styles.row}>
            <View style={[styles.block, styles.count]} />
            <View style={[styles.block, styles.bar, { width }]} />
          </View>
        ))}
        <View style={[styles.row, styles.footer]}>
          <View style={[styles.block, styles.tile]} />
          <View style={[styles.block, styles.tile]} />
        </View>
      </Animated.View>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  list: {
    flex: 1,
    overflow: 'hidden',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    justifyContent: 'center',
    columnGap: COLLECTION_SPACE.betweenColumns,
    rowGap: COLLECTION_SPACE.betweenRows,
    paddingTop: COLLECTION_SPACE.top,
    paddingHorizontal: COLLECTION_SPACE.side,
  },
  card: {
    width: '100%',
    marginBottom: 10,
    padding: SPACE.lg,
    borderRadius: RADIUS.xl,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  half: { width: '48%' },
  blocks: { gap: SPACE.sm, opacity: 0.8 },
  block: { borderRadius: RADIUS.sm, backgroundColor: colors.masteryNew },
  title: { width: '75%', height: 22, marginTop: SPACE.xxs, marginBottom: 9 },
  row: { flexDirection: 'row', gap: SPACE.sm },
  count: { width: MIN_TOUCH_SIZE, height: 32 },
  bar: { minWidth: 90 },
  footer: { marginTop: 6 },
  tile: { width: 40, height: 40, borderRadius: RADIUS.md },
}));
