import { useState } from 'react';

export type RowSpacing = { paddingTop: number; paddingBottom: number; gap: number };

/** The height that the rows with these keys take together, as far as they have been measured. */
export function useMeasuredRowsHeight(keys: readonly string[], { paddingTop, paddingBottom, gap }: RowSpacing) {
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());

  function handleRowLayout(key: string, height: number) {
    setHeights((known) => (known.get(key) === height ? known : new Map(known).set(key, height)));
  }

  const measured = keys.flatMap((key) => heights.get(key) ?? []);
  const rowsAndGaps = measured.reduce((sum, height) => sum + gap + height, -gap);
  return { contentMinHeight: measured.length > 0 ? paddingTop + rowsAndGaps + paddingBottom : 0, handleRowLayout };
}
