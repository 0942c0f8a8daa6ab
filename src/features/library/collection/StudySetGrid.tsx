import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, useAnimatedRef } from 'react-native-reanimated';
import Sortable from 'react-native-sortables';
import type { StudySet } from '@/contract/models/studySet';
import { COLLECTION_SPACE, type CardsProps } from '@/features/library/collection/collectionLayout';
import { useGridPaging } from '@/features/library/collection/gridPaging';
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

const keyOfSet = (studySet: StudySet) => studySet._id;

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
  const paging = useGridPaging(isLoadingMore, onEndReached);

  useEffect(() => (isDragging ? reservePressForDrag() : undefined), [isDragging]);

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
          <View style={styles.grid}>
            <Sortable.Grid
              {...LIFT}
              {...AUTO_SCROLL}
              data={studySets}
              keyExtractor={keyOfSet}
              renderItem={({ item, index }) => renderCard(item, index)}
              columns={columns}
              columnGap={columns > 1 ? COLLECTION_SPACE.betweenColumns : 0}
              rowGap={COLLECTION_SPACE.betweenRows}
              scrollableRef={scrollView}
              sortEnabled={canLift}
              onDragStart={onLift}
              onDragEnd={({ key, toIndex }) => onDrop(key, toIndex)}
            />
          </View>
        )}
        <View style={styles.footer}>{isLoadingMore && <Spinner />}</View>
      </Animated.ScrollView>
    </Sortable.PortalProvider>
  );
}

const styles = StyleSheet.create({
  grid: { paddingHorizontal: COLLECTION_SPACE.side },
  // It keeps its height without the spinner: a changed content height would ask for another page.
  footer: { height: 40, margin: SPACE.xl, alignItems: 'center' },
});
