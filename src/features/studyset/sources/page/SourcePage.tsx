import type { ReactNode } from 'react';
import { FlatList, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CARD_RADIUS, sourceFrame } from '@/features/studyset/sources/page/sourceFrame';
import { KeyboardAwareScrollView } from '@/platform/input/keyboard';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

const MAX_PAGE_WIDTH = 720;
/** Lets the last row scroll clear of what floats at the foot of the screen. */
const FOOT_ROOM = 96;
/** Kept free between a search field and the keyboard, for the first rows that are found. */
const RESULTS_ROOM = 160;

type Props<Row> = {
  /** What stands above the rows. It stays mounted however far the page is scrolled, so a player plays on. */
  children: ReactNode;
  rows: Row[];
  renderRow: (row: Row, index: number) => ReactNode;
  /** Hairlines between the rows. */
  ruled?: boolean;
  /** Stands in the card when there are no rows. Without it there is no card then. */
  emptyText?: string;
};

/** A source's one scrolling page: its head, then a card of rows, of which only those near the screen are drawn. */
export function SourcePage<Row>({ children, rows, renderRow, ruled = false, emptyText }: Props<Row>) {
  const styles = useStyles();
  const { bottom } = useSafeAreaInsets();

  return (
    <FlatList
      data={rows}
      ListHeaderComponent={<View style={styles.head}>{children}</View>}
      renderItem={({ item, index }) => (
        <View
          style={[
            styles.row,
            index === 0 ? styles.firstRow : ruled && styles.ruledRow,
            index === rows.length - 1 && styles.lastRow,
          ]}
        >
          {renderRow(item, index)}
        </View>
      )}
      ListEmptyComponent={
        emptyText ? (
          <View style={styles.emptyCard}>
            <Text role="status" style={styles.emptyText}>
              {emptyText}
            </Text>
          </View>
        ) : undefined
      }
      renderScrollComponent={(props) => <KeyboardAwareScrollView {...props} bottomOffset={RESULTS_ROOM} />}
      removeClippedSubviews={false}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + FOOT_ROOM }]}
    />
  );
}

export function SectionHeading({ children }: { children: string }) {
  return (
    <Text role="heading" aria-level={3} style={useStyles().heading}>
      {children}
    </Text>
  );
}

const useStyles = themedStyles((colors) => ({
  page: { width: '100%', maxWidth: MAX_PAGE_WIDTH, alignSelf: 'center', padding: SPACE.lg },
  head: { gap: SPACE.md, marginBottom: SPACE.md },
  heading: {
    marginTop: SPACE.md,
    marginStart: SPACE.xs,
    fontSize: FONT_SIZE.lead,
    fontWeight: '700',
    color: colors.fg,
  },
  row: {
    overflow: 'hidden',
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  firstRow: { borderTopWidth: 1, borderTopLeftRadius: CARD_RADIUS, borderTopRightRadius: CARD_RADIUS },
  ruledRow: { borderTopWidth: 1 },
  lastRow: { borderBottomWidth: 1, borderBottomLeftRadius: CARD_RADIUS, borderBottomRightRadius: CARD_RADIUS },
  emptyCard: { ...sourceFrame(colors), padding: SPACE.xxl },
  emptyText: { fontSize: FONT_SIZE.body, textAlign: 'center', color: colors.fgMuted },
}));
