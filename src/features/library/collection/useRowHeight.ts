import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** That of a card at the usual text size. */
const USUAL_HEIGHT = 290;

/** Every row of cards is as high as the highest one measured so far, so that each one's place is known. */
export function useRowHeight() {
  const [rowHeight, setRowHeight] = useState(USUAL_HEIGHT);

  function measureCard({ nativeEvent: { layout } }: LayoutChangeEvent) {
    setRowHeight((highest) => Math.max(highest, Math.round(layout.height)));
  }

  return { rowHeight, measureCard };
}
