import type { ReactNode } from 'react';
import { StyleSheet, View, type DimensionValue } from 'react-native';
import { useArrowNavigationLayout } from '@/features/study/kit/layout';
import { SkeletonBar } from '@/ui/feedback/SkeletonBar';
import { themedStyles } from '@/ui/theme/themedStyles';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** The room of a session with its footer, for the placeholders of a mode. */
export function SkeletonFrame({ children }: { children: ReactNode }) {
  const styles = useStyles();
  const { verticalPadding, bottomMargin } = useArrowNavigationLayout();
  const arrow = <SkeletonBar width={MIN_TOUCH_SIZE} height={MIN_TOUCH_SIZE} style={[styles.piece, styles.round]} />;

  return (
    <View style={styles.frame}>
      <View style={styles.body}>{children}</View>
      <View style={[styles.footer, { paddingVertical: verticalPadding, marginBottom: bottomMargin }]}>
        {arrow}
        <SkeletonBar width={80} height={20} style={[styles.piece, styles.round]} />
        {arrow}
      </View>
    </View>
  );
}

/** A status badge above the lines of a question. */
export function SkeletonQuestion({ lines }: { lines: readonly DimensionValue[] }) {
  const styles = useStyles();
  return (
    <View style={styles.question}>
      <SkeletonBar width={80} height={26} style={[styles.piece, styles.badge]} />
      {lines.map((width, line) => (
        <SkeletonBar key={line} width={width} height={22} style={styles.piece} />
      ))}
    </View>
  );
}

type BlockProps = { height: number; width?: DimensionValue; isSurface?: boolean };

/** Stands for a control: a grey one, or with `isSurface` an option or a field. */
export function SkeletonBlock({ height, width = '100%', isSurface = false }: BlockProps) {
  const styles = useStyles();
  return (
    <SkeletonBar width={width} height={height} style={[styles.block, isSurface ? styles.surface : styles.piece]} />
  );
}

const useStyles = themedStyles((colors) => ({
  frame: { flex: 1 },
  body: { flex: 1, alignItems: 'center', paddingTop: SPACE.xxl, overflow: 'hidden' },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: SPACE.xxl },
  piece: { backgroundColor: colors.grey1 },
  round: { borderRadius: RADIUS.pill },
  question: { gap: SPACE.md },
  badge: { alignSelf: 'flex-end', marginBottom: SPACE.xs, borderRadius: RADIUS.sm },
  block: { alignSelf: 'center', borderRadius: RADIUS.lg },
  surface: { borderWidth: StyleSheet.hairlineWidth, borderColor: colors.border, backgroundColor: colors.light },
}));
