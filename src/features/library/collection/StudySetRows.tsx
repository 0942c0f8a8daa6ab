import { useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { FOOTER_HEIGHT } from '@/features/library/card/CardBody';
import { COLLECTION_SPACE, rowsIn, type CardsProps } from '@/features/library/collection/collectionLayout';
import { KEEPS_ITS_PLACE } from '@/features/library/collection/keepsItsPlace';
import { NextPage } from '@/features/library/collection/NextPage';
import { useRowPaging } from '@/features/library/collection/rowPaging';
import { useRowHeight } from '@/features/library/collection/useRowHeight';
import { studySetMethodRow } from '@/features/library/model/generation';

function cutIntoRows(studySets: StudySet[], columns: number): StudySet[][] {
  const length = Math.ceil(studySets.length / columns);
  return Array.from({ length }, (_, row) => studySets.slice(row * columns, (row + 1) * columns));
}

const hasFooter = (row: StudySet[]) => row.some((studySet) => studySetMethodRow(studySet) !== 'none');

const keyOfRow = (row: StudySet[], index: number) => row[0]?._id ?? `row-${index}`;

/** The cards in every sort but the custom order. Only the rows near the screen are mounted. */
export function StudySetRows({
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
}: CardsProps) {
  const { height } = useWindowDimensions();
  const paging = useRowPaging({
    isLoadingMore,
    hasPageFailed,
    onEndReached,
    onLookAt: (part) => onLookAt?.(Math.floor(part * studySets.length)),
  });

  const rows = cutIntoRows(studySets, columns);
  const { rowHeight, measureCard } = useRowHeight();
  const [headerHeight, setHeaderHeight] = useState(0);
  const heightOf = (row: StudySet[]) => rowHeight - (hasFooter(row) ? 0 : FOOTER_HEIGHT);

  const places: { index: number; offset: number; length: number }[] = [];
  let end = COLLECTION_SPACE.top + headerHeight;
  for (const [index, row] of rows.entries()) {
    const length = heightOf(row) + COLLECTION_SPACE.betweenRows;
    places.push({ index, offset: end, length });
    end += length;
  }

  function renderRow({ item: row, index }: { item: StudySet[]; index: number }) {
    return (
      <View onLayout={hasFooter(row) ? measureCard : undefined} style={[styles.row, { minHeight: heightOf(row) }]}>
        {row.map((studySet, column) => renderCard(studySet, index * columns + column))}
        {row.length < columns && <View style={styles.vacancy} />}
      </View>
    );
  }

  return (
    <FlatList
      testID="study-set-list"
      data={rows}
      keyExtractor={keyOfRow}
      renderItem={renderRow}
      renderScrollComponent={KEEPS_ITS_PLACE.renderScrollComponent}
      // The list would have to guess where rows are that have changed places, and lose the user's own.
      getItemLayout={(_rows, index) => places[index]!}
      ListHeaderComponent={
        <View onLayout={({ nativeEvent }) => setHeaderHeight((last) => nativeEvent.layout.height || last)}>
          {header}
        </View>
      }
      ListEmptyComponent={emptyState}
      ListFooterComponent={
        (isLoadingMore || hasPageFailed) && studySets.length > 0 ? (
          <NextPage {...{ isLoadingMore, hasPageFailed, onEndReached }} />
        ) : undefined
      }
      refreshControl={refreshControl}
      {...paging}
      // The header takes the place of a row. Small batches keep up with the scroll, and no frame gets long.
      initialNumToRender={Math.max(2, rowsIn(height) - 1)}
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={16}
      windowSize={7}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingTop: COLLECTION_SPACE.top, paddingBottom: bottomPadding }}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'center',
    gap: COLLECTION_SPACE.betweenColumns,
    paddingHorizontal: COLLECTION_SPACE.side,
    marginBottom: COLLECTION_SPACE.betweenRows,
  },
  // Keeps a last, single card in its column.
  vacancy: { width: '48%' },
});
