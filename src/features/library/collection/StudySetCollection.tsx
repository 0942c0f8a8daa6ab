import { useEffectEvent, useLayoutEffect, useReducer, useState, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { CollectionCard, type SharedCardProps } from '@/features/library/collection/CollectionCard';
import type { CardsProps } from '@/features/library/collection/collectionLayout';
import { changeDisplayedList, displayList } from '@/features/library/collection/displayedList';
import { LazyStudySetGrid } from '@/features/library/collection/LazyStudySetGrid';
import { SelectionBar, SelectionButtons } from '@/features/library/collection/SelectionControls';
import { StudySetRows } from '@/features/library/collection/StudySetRows';
import { useBulkActions } from '@/features/library/collection/useBulkActions';
import { useCardDrag } from '@/features/library/collection/useCardDrag';
import { useRenameSheet } from '@/features/library/collection/useRenameSheet';
import { useSelection } from '@/features/library/collection/useSelection';
import { ALL_STUDY_SETS } from '@/features/library/data/queryKeys';
import { inertProps } from '@/platform/input/inert';
import { VERTICAL_PAN_PROPS } from '@/platform/input/verticalPan';
import { PullToRefresh } from '@/platform/view/PullToRefresh';
import { Spinner } from '@/ui/feedback/Spinner';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { useThemeColors } from '@/ui/theme/useTheme';

export type StudySetCollectionProps = {
  studySets: StudySet[];
  /** The list's folder, or "all". */
  currentFolderId?: string;
  folderName?: string;
  ListHeaderComponent?: ReactElement;
  ListEmptyComponent?: ReactElement;
  onEndReached?: () => void;
  /** Hears which card is the first in view. */
  onLookAt?: (card: number) => void;
  isLoadingMore?: boolean;
  /** The last try to read the next page failed. */
  hasPageFailed?: boolean;
  refreshing?: boolean;
  /** Without it there is no pull-to-refresh. */
  onRefresh?: () => void;
  contentBottomPadding?: number;
  /** The cards lie in a grid in which they can be dragged. */
  customOrder?: boolean;
  onOrderChange?: (studySets: StudySet[]) => void;
  /** Hears whether a drag or the save of an order is under way. */
  onOrderingBusyChange?: (isBusy: boolean) => void;
  onSelectionModeChange?: (isSelectionMode: boolean) => void;
};

/** The cards of one list of study sets. Give it a new key for each folder and sort key. */
export function StudySetCollection({
  studySets: source,
  currentFolderId = ALL_STUDY_SETS,
  folderName = '',
  ListHeaderComponent,
  ListEmptyComponent,
  onEndReached,
  onLookAt,
  isLoadingMore = false,
  hasPageFailed = false,
  refreshing = false,
  onRefresh,
  contentBottomPadding = 140,
  customOrder = false,
  onOrderChange,
  onOrderingBusyChange,
  onSelectionModeChange,
}: StudySetCollectionProps) {
  const colors = useThemeColors();
  const isTablet = useIsTablet();
  const [list, changeList] = useReducer(changeDisplayedList, source, displayList);
  if (list.source !== source) changeList({ type: 'received', source });
  const { studySets } = list;

  const [openMenuId, setOpenMenuId] = useState<string>();
  const openRenameSheet = useRenameSheet(changeList);
  const drag = useCardDrag({ folderId: currentFolderId, list, changeList, onOrderChange });
  const { selection, enterSelectionMode, toggleSelected, exitSelectionMode } = useSelection();
  const isSelectionMode = selection !== null;
  const selected = studySets.filter((set) => selection?.ids.includes(set._id));
  const bulkActions = useBulkActions({
    studySets,
    selected,
    currentFolderId,
    folderName,
    changeList,
    exitSelectionMode,
  });

  useReportedFlag(drag.isBusy, onOrderingBusyChange);
  useReportedFlag(isSelectionMode, onSelectionModeChange);

  const columns = isTablet ? 2 : 1;
  const order =
    customOrder && !isSelectionMode ? { count: studySets.length, columns, moveCard: drag.moveCard } : undefined;

  const shared: SharedCardProps = {
    currentFolderId,
    isSelectionMode,
    isCustomOrder: customOrder,
    order,
    fullWidth: customOrder,
    onRename: openRenameSheet,
    globalClickHandler: (id, isOpen) => setOpenMenuId(isOpen ? id : undefined),
    onSelect: toggleSelected,
    onEnterSelectionMode: (id) => enterSelectionMode('delete', id),
    onEnterMoveMode: (id) => enterSelectionMode('move', id),
    onEnterRemoveMode: (id) => enterSelectionMode('remove', id),
  };

  const cards: CardsProps = {
    studySets,
    columns,
    renderCard: (studySet, index) => (
      <CollectionCard
        key={studySet._id}
        studySet={studySet}
        listPosition={index}
        isMenuOpen={studySet._id === openMenuId}
        isSelected={selection?.ids.includes(studySet._id) ?? false}
        shared={shared}
      />
    ),
    header: (
      <View {...inertProps(isSelectionMode)}>
        {refreshing && (
          <View testID="refresh-indicator" style={styles.refreshStrip}>
            <Spinner size={32} color={colors.fg} />
          </View>
        )}
        {ListHeaderComponent}
      </View>
    ),
    emptyState: ListEmptyComponent,
    refreshControl: onRefresh && <PullToRefresh refreshing={refreshing} enabled={!drag.isBusy} onRefresh={onRefresh} />,
    isLoadingMore,
    hasPageFailed,
    onEndReached,
    onLookAt,
    bottomPadding: contentBottomPadding,
  };

  // The open menu's card may have left the list, and its menu with it.
  const isMenuOpen = studySets.some((set) => set._id === openMenuId);

  return (
    <View {...VERTICAL_PAN_PROPS} style={styles.area}>
      {isSelectionMode && <SelectionBar count={selected.length} onCancel={exitSelectionMode} />}
      {customOrder ? (
        <LazyStudySetGrid
          {...cards}
          canLift={!isSelectionMode && !isMenuOpen && !refreshing}
          isDragging={drag.isDragging}
          movedTo={drag.movedTo}
          onLift={drag.liftCard}
          onDrop={drag.dropCard}
        />
      ) : (
        <StudySetRows {...cards} />
      )}
      <SelectionButtons action={selection?.action} disabled={selected.length === 0} bulkActions={bulkActions} />
    </View>
  );
}

/** Tells the host when the flag rises and when it falls, which it also does when the collection goes away. */
function useReportedFlag(flag: boolean, onChange?: (flag: boolean) => void) {
  const report = useEffectEvent((value: boolean) => onChange?.(value));

  // Before the paint, so that the host's bars and ours change places within one frame.
  useLayoutEffect(() => {
    if (!flag) return;
    report(true);
    return () => report(false);
  }, [flag]);
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  refreshStrip: {
    position: 'absolute',
    top: -40,
    start: 0,
    end: 0,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
