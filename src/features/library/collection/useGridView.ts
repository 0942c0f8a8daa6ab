import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedReaction, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { COLLECTION_SPACE } from '@/features/library/collection/collectionLayout';
import type { ScrollGeometry } from '@/features/library/collection/gridPaging';
import type { GridView } from '@/features/library/collection/gridWindow';
import { useRowHeight } from '@/features/library/collection/useRowHeight';

/** Which rows of the grid are on screen. */
export function useGridView(columns: number, geometry: SharedValue<ScrollGeometry>) {
  const { height } = useWindowDimensions();
  const { rowHeight, measureCard } = useRowHeight();
  const [topRow, setTopRow] = useState(0);
  const pitch = rowHeight + COLLECTION_SPACE.betweenRows;

  useAnimatedReaction(
    () => Math.max(0, Math.floor(geometry.get().offset / pitch)),
    (row, previous) => {
      if (row !== previous) scheduleOnRN(setTopRow, row);
    },
  );

  const view: GridView = { columns, rowHeight, topRow, rowsOnScreen: Math.ceil(height / pitch) };
  return { view, measureCard };
}
