import { useState } from 'react';
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native';
import { useAnimatedReaction, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { COLLECTION_SPACE } from '@/features/library/collection/collectionLayout';
import type { ScrollGeometry } from '@/features/library/collection/gridPaging';
import type { GridView } from '@/features/library/collection/gridWindow';

/** No card is lower than this. */
const LEAST_ROW_HEIGHT = 200;

/** Which rows of the grid are on screen. Every row is as high as the highest card measured so far. */
export function useGridView(columns: number, geometry: SharedValue<ScrollGeometry>) {
  const { height } = useWindowDimensions();
  const [rowHeight, setRowHeight] = useState(LEAST_ROW_HEIGHT);
  const [topRow, setTopRow] = useState(0);
  const pitch = rowHeight + COLLECTION_SPACE.betweenRows;

  useAnimatedReaction(
    () => Math.max(0, Math.floor(geometry.get().offset / pitch)),
    (row, previous) => {
      if (row !== previous) scheduleOnRN(setTopRow, row);
    },
  );

  function measureCard({ nativeEvent: { layout } }: LayoutChangeEvent) {
    setRowHeight((highest) => Math.max(highest, Math.round(layout.height)));
  }

  const view: GridView = { columns, rowHeight, topRow, rowsOnScreen: Math.ceil(height / pitch) };
  return { view, measureCard };
}
