import { SectionList, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { SolveHistoryRecord } from '@/contract/models/solve';
import { useTranslate } from '@/core/localisation/useTranslate';
import { getItemTitle, groupByTimePeriod } from '@/features/solve/history/historyRules';
import { getSubjectTheme } from '@/features/solve/subjects/subjects';
import { menuPressProps } from '@/platform/input/menuPress';
import { VERTICAL_PAN_PROPS } from '@/platform/input/verticalPan';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { Pressable } from '@/ui/controls/Pressable';
import { useComponentViewed } from '@/ui/focus/useComponentViewed';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type RowActions = { onPress: (record: SolveHistoryRecord) => void; onLongPress: (record: SolveHistoryRecord) => void };
type Props = RowActions & { records: SolveHistoryRecord[]; selectedSolveId: string | null };

export function SolveHistoryList({ records, selectedSolveId, onPress, onLongPress }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const sections = groupByTimePeriod(records, {
    today: translate('Today'),
    yesterday: translate('Yesterday'),
    week: translate('Previous 7 Days'),
    month: translate('Previous 30 Days'),
    older: translate('Older'),
  });

  return (
    <View {...VERTICAL_PAN_PROPS} style={styles.fill}>
      <SectionList
        sections={sections}
        keyExtractor={({ _id }) => _id}
        stickySectionHeadersEnabled={false}
        initialNumToRender={20}
        contentContainerStyle={styles.list}
        renderSectionHeader={({ section }) => (
          <Text role="heading" aria-level={2} style={styles.period}>
            {section.title}
          </Text>
        )}
        renderItem={({ item }) => (
          <SolveHistoryListItemContent
            item={item}
            isSelected={item._id === selectedSolveId}
            onPress={onPress}
            onLongPress={onLongPress}
          />
        )}
      />
    </View>
  );
}

type RowProps = RowActions & { item: SolveHistoryRecord; isSelected: boolean };

function SolveHistoryListItemContent({ item, isSelected, onPress, onLongPress }: RowProps) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <Pressable
      ph-label="solve.history_sidebar.solve_item"
      {...analyticsContext({ solve_id: item._id, subject: item.subject })}
      {...currentChoiceProps(isSelected)}
      {...menuPressProps(() => onLongPress(item))}
      delayLongPress={350}
      onPress={() => onPress(item)}
      style={({ pressed }) => [styles.row, isSelected && styles.selected, pressed && styles.pressed]}
    >
      <KestovaIcon name={getSubjectTheme(item.subject).icon} size={ICON_SIZE.control} />
      <Text numberOfLines={1} style={styles.title}>
        {getItemTitle(item) ?? translate('Question solved')}
      </Text>
    </Pressable>
  );
}

export function SolveHistoryEmptyState() {
  const styles = useStyles();
  const translate = useTranslate();
  useComponentViewed('solve.history_sidebar.empty_state');

  return (
    <View style={styles.empty}>
      <KestovaIcon name="general" size={ICON_SIZE.hero} />
      <Text style={styles.emptyTitle}>{translate('No Solve History')}</Text>
      <Text style={styles.emptyText}>
        {translate('Your solved questions will appear here. Start solving questions to build your history!')}
      </Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  fill: { flex: 1 },
  list: { paddingHorizontal: SPACE.sm, paddingBottom: 100 },
  period: {
    paddingHorizontal: SPACE.md,
    paddingTop: SPACE.xl,
    paddingBottom: SPACE.sm,
    fontSize: FONT_SIZE.caption,
    textAlign: textAlignStart,
    fontWeight: '600',
    letterSpacing: 0.6,
    textTransform: 'uppercase',
    color: colors.lightGrey,
  },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.md,
    paddingHorizontal: SPACE.md,
    borderRadius: RADIUS.md,
    outlineOffset: -2,
  },
  selected: { backgroundColor: withAlpha(colors.dark, 0.05) },
  pressed: { opacity: 0.7 },
  title: { flexShrink: 1, fontSize: FONT_SIZE.body, color: colors.fg },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.sm, padding: SPACE.xxxl },
  emptyTitle: {
    marginTop: SPACE.sm,
    fontSize: FONT_SIZE.heading,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.dark,
  },
  emptyText: { fontSize: FONT_SIZE.label, lineHeight: 20, textAlign: 'center', color: colors.lightGrey },
}));
