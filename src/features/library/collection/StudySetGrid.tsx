import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Extrapolation,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import Sortable, { useCommonValuesContext, type DragStartParams } from 'react-native-sortables';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { COLLECTION_SPACE, type CardsProps } from '@/features/library/collection/collectionLayout';
import { useGridPaging, type ScrollGeometry } from '@/features/library/collection/gridPaging';
import {
  gridCells,
  heightOfRows,
  inListOrder,
  placeAt,
  type GridCell,
  type GridView,
  type Hover,
} from '@/features/library/collection/gridWindow';
import { NextPage } from '@/features/library/collection/NextPage';
import { useGridView } from '@/features/library/collection/useGridView';
import { reservePressForDrag } from '@/platform/input/dragPress';

export type StudySetGridProps = CardsProps & {
  canLift: boolean;
  isDragging: boolean;
  /** Where a card was last moved without a drag. The list follows it. */
  movedTo?: { index: number };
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

/** The grid knows only its mounted cells, so it is kept from ordering them: `LiftedCard` does. */
const neverReorder = () => () => {
  'worklet';
  return undefined;
};

/** The cards in custom order: a long press lifts one, to be dropped at another place. */
export function StudySetGrid({
  studySets,
  columns,
  renderCard,
  header,
  emptyState,
  refreshControl,
  isLoadingMore,
  hasPageFailed,
  onEndReached,
  onLookAt,
  bottomPadding,
  canLift,
  isDragging,
  movedTo,
  onLift,
  onDrop,
}: StudySetGridProps) {
  const scrollView = useAnimatedRef<Animated.ScrollView>();
  const geometry = useSharedValue<ScrollGeometry>({ offset: 0, visibleHeight: 0, contentHeight: 0 });
  const paging = useGridPaging(geometry, isLoadingMore, onEndReached);
  const { view, measureCard } = useGridView(columns, geometry);
  const [hover, setHover] = useState<Hover>();
  // Ahead of `hover` when drawing lags behind the finger.
  const place = useSharedValue(0);
  const cells = gridCells(studySets, view, hover);

  const firstInView = view.topRow * columns;
  useEffect(() => onLookAt?.(firstInView), [onLookAt, firstInView]);

  useEffect(() => (isDragging ? reservePressForDrag() : undefined), [isDragging]);

  const gridTop = useRef(0);
  const follow = useEffectEvent((index: number) => {
    const { offset, visibleHeight } = geometry.get();
    const top = gridTop.current + Math.floor(index / columns) * (view.rowHeight + COLLECTION_SPACE.betweenRows);
    const leastOffset = top + view.rowHeight + bottomPadding - visibleHeight;
    const y = Math.min(Math.max(offset, leastOffset), top - COLLECTION_SPACE.top);
    if (y !== offset) scheduleOnUI(() => scrollTo(scrollView, 0, y, false));
  });
  useEffect(() => movedTo && follow(movedTo.index), [movedTo]);

  function lift({ key }: DragStartParams) {
    const index = studySets.findIndex((set) => set._id === key);
    place.set(index);
    setHover({ id: key, index });
    onLift();
  }

  function hoverAt(index: number) {
    setHover((lifted) => lifted && { ...lifted, index });
  }

  function drop({ key }: { key: string }) {
    setHover(undefined);
    onDrop(key, place.get());
  }

  function renderCell({ item: cell }: { item: GridCell }) {
    if ('boxHeight' in cell) return <View style={{ height: cell.boxHeight }} />;
    return (
      <View onLayout={measureCard} style={{ minHeight: view.rowHeight }}>
        {renderCard(cell.studySet, cell.index)}
        {cell.key === hover?.id && (
          <LiftedCard cells={cells} view={view} count={studySets.length} place={place} onMove={hoverAt} />
        )}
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
            onLayout={({ nativeEvent }) => (gridTop.current = nativeEvent.layout.y || gridTop.current)}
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
              strategy={neverReorder}
              sortEnabled={canLift}
              onDragStart={lift}
              onDragEnd={drop}
            />
          </View>
        )}
        {/* Always there: a changed content height would ask for another page. */}
        <NextPage {...{ isLoadingMore, hasPageFailed, onEndReached }} />
      </Animated.ScrollView>
    </Sortable.PortalProvider>
  );
}

type LiftedCardProps = {
  cells: GridCell[];
  view: GridView;
  count: number;
  place: SharedValue<number>;
  onMove: (index: number) => void;
};

/**
 * Follows the lifted card from within the grid. The order of the grid's data must not change meanwhile, since a view
 * that is moved loses its finger, so the order on screen is handed to the grid from here.
 */
function LiftedCard({ cells, view: { columns, rowHeight }, count, place, onMove }: LiftedCardProps) {
  const { indexToKey, containerWidth, activeItemPosition } = useCommonValuesContext();

  useLayoutEffect(() => indexToKey.set(cells.map(keyOfCell)), [indexToKey, cells]);

  useAnimatedReaction(
    () => ({ corner: activeItemPosition.get(), width: containerWidth.get() }),
    ({ corner, width }) => {
      if (!corner || !width) return;
      const centre = { x: corner.x + width / columns / 2, y: corner.y + rowHeight / 2 };
      const index = placeAt(centre, { columns, rowHeight, width, count });
      if (index === place.get()) return;
      place.set(index);
      scheduleOnRN(onMove, index);
    },
  );

  return null;
}

const styles = StyleSheet.create({
  grid: { paddingHorizontal: COLLECTION_SPACE.side },
});
