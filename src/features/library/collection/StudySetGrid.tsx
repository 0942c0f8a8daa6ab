import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, useAnimatedRef, useSharedValue } from 'react-native-reanimated';
import Sortable, { useCommonValuesContext, type DragStartParams } from 'react-native-sortables';
import { COLLECTION_SPACE, type CardsProps } from '@/features/library/collection/collectionLayout';
import { useGridPaging, type ScrollGeometry } from '@/features/library/collection/gridPaging';
import {
  gridCells,
  heightOfRows,
  inListOrder,
  placeInList,
  type GridCell,
  type Hover,
} from '@/features/library/collection/gridWindow';
import { useGridView } from '@/features/library/collection/useGridView';
import { reservePressForDrag } from '@/platform/input/dragPress';
import { Spinner } from '@/ui/feedback/Spinner';
import { SPACE } from '@/ui/theme/tokens';

export type StudySetGridProps = CardsProps & {
  canLift: boolean;
  isDragging: boolean;
  onLift: () => void;
  onDrop: (studySetId: string, toIndex: number) => void;
};

const LIFT = {
  dragActivationDelay: 400,
  dragActivationFailOffset: 10,
  enableActiveItemSnap: false,
  activeItemScale: 1,
  activeItemOpacity: 0.5,
  activeItemShadowOpacity: 0,
  inactiveItemOpacity: 1,
  itemEntering: null,
  itemExiting: null,
  dropAnimationDuration: 180,
} as const;

const AUTO_SCROLL = {
  autoScrollActivationOffset: 90,
  autoScrollMaxVelocity: 1000,
  autoScrollMaxOverscroll: 0,
  autoScrollExtrapolation: Extrapolation.CLAMP,
  autoScrollInterval: 0,
  animateScrollTo: false,
} as const;

const keyOfCell = (cell: GridCell) => cell.key;

type DragState = Pick<DragStartParams, 'key' | 'indexToKey'>;

/** The cards in custom order: a long press lifts one, to be dropped at another place. */
export function StudySetGrid({
  studySets,
  columns,
  renderCard,
  header,
  emptyState,
  refreshControl,
  isLoadingMore,
  onEndReached,
  bottomPadding,
  canLift,
  isDragging,
  onLift,
  onDrop,
}: StudySetGridProps) {
  const scrollView = useAnimatedRef<Animated.ScrollView>();
  const geometry = useSharedValue<ScrollGeometry>({ offset: 0, visibleHeight: 0, contentHeight: 0 });
  const paging = useGridPaging(geometry, isLoadingMore, onEndReached);
  const { view, measureCard } = useGridView(columns, geometry);
  const [hover, setHover] = useState<Hover>();
  const cells = gridCells(studySets, view, hover);

  useEffect(() => (isDragging ? reservePressForDrag() : undefined), [isDragging]);

  function follow({ key, indexToKey }: DragState) {
    setHover({ id: key, index: placeInList(studySets, indexToKey, key) });
  }

  function lift(drag: DragState) {
    follow(drag);
    onLift();
  }

  function drop({ key, indexToKey }: DragState) {
    setHover(undefined);
    onDrop(key, placeInList(studySets, indexToKey, key));
  }

  function renderCell({ item: cell }: { item: GridCell }) {
    if ('boxHeight' in cell) return <View style={{ height: cell.boxHeight }} />;
    return (
      <View onLayout={measureCard} style={{ minHeight: view.rowHeight }}>
        {renderCard(cell.studySet, cell.index)}
        {cell.key === hover?.id && <HoverOrder cells={cells} />}
      </View>
    );
  }

  return (
    <Sortable.PortalProvider>
      <Animated.ScrollView
        ref={scrollView}
        testID="study-set-grid"
        {...paging}
        refreshControl={refreshControl}
        scrollEnabled={!isDragging}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingTop: COLLECTION_SPACE.top, paddingBottom: bottomPadding }}
      >
        {header}
        {studySets.length === 0 ? (
          emptyState
        ) : (
          <View
            style={[styles.grid, { minHeight: heightOfRows(Math.ceil(studySets.length / columns), view.rowHeight) }]}
          >
            <Sortable.Grid
              {...LIFT}
              {...AUTO_SCROLL}
              data={inListOrder(cells, studySets)}
              keyExtractor={keyOfCell}
              renderItem={renderCell}
              columns={columns}
              columnGap={columns > 1 ? COLLECTION_SPACE.betweenColumns : 0}
              rowGap={COLLECTION_SPACE.betweenRows}
              scrollableRef={scrollView}
              sortEnabled={canLift}
              onDragStart={lift}
              onOrderChange={follow}
              onDragEnd={drop}
            />
          </View>
        )}
        <View style={styles.footer}>{isLoadingMore && <Spinner />}</View>
      </Animated.ScrollView>
    </Sortable.PortalProvider>
  );
}

/**
 * Whenever cells come or go, the grid falls back to the order of its data. That order must not follow a lifted card,
 * since a view that is moved loses its finger, so the order on screen is handed to the grid from within.
 */
function HoverOrder({ cells }: { cells: GridCell[] }) {
  const { indexToKey } = useCommonValuesContext();
  useLayoutEffect(() => indexToKey.set(cells.map(keyOfCell)), [indexToKey, cells]);
  return null;
}

const styles = StyleSheet.create({
  grid: { paddingHorizontal: COLLECTION_SPACE.side },
  // It keeps its height without the spinner: a changed content height would ask for another page.
  footer: { height: 40, margin: SPACE.xl, alignItems: 'center' },
});
