// Every cell of the drag grid costs time in every frame, so it holds only the cards near the screen.
// All rows are equally high. Plain boxes stand in for those above, and empty space for those below.
import type { StudySet } from '@/contract/models/studySet';
import { clamp } from '@/core/clamp';
import { COLLECTION_SPACE } from '@/features/library/collection/collectionLayout';

export type GridCell = { key: string } & ({ studySet: StudySet; index: number } | { boxHeight: number });

/** The place at which a lifted card hovers, as an index into the whole list. */
export type Hover = { id: string; index: number };

export type GridView = { columns: number; rowHeight: number; topRow: number; rowsOnScreen: number };

export function heightOfRows(count: number, rowHeight: number) {
  return Math.max(0, count * (rowHeight + COLLECTION_SPACE.betweenRows) - COLLECTION_SPACE.betweenRows);
}

/** The cells for the rows on screen and for a screen of rows on either side, and always for a lifted card. */
export function gridCells(studySets: StudySet[], view: GridView, hover?: Hover): GridCell[] {
  const { columns, rowHeight, rowsOnScreen } = view;
  const topRow = Math.min(view.topRow, Math.ceil(studySets.length / columns) - 1);
  const hoverRow = hover ? Math.floor(hover.index / columns) : topRow;
  const firstRow = Math.max(0, Math.min(topRow - rowsOnScreen, hoverRow));
  const endRow = Math.max(topRow + 2 * rowsOnScreen, hoverRow + 1);

  // A box of another height gets another key: the grid then waits for its measure, and no card jumps meanwhile.
  const boxHeight = heightOfRows(firstRow, rowHeight);
  const boxes = Array.from({ length: firstRow > 0 ? columns : 0 }, (_, column) => ({
    key: `box-${column}-${boxHeight}`,
    boxHeight,
  }));
  const cards = withHover(studySets, hover)
    .slice(firstRow * columns, endRow * columns)
    .map((studySet, offset) => ({ key: studySet._id, studySet, index: firstRow * columns + offset }));
  return [...boxes, ...cards];
}

/** Boxes first, and the cards in the list's own order, wherever one of them hovers. */
export function inListOrder(cells: GridCell[], studySets: StudySet[]) {
  const rankOf = (cell: GridCell) => ('studySet' in cell ? studySets.indexOf(cell.studySet) : -1);
  return [...cells].sort((a, b) => rankOf(a) - rankOf(b));
}

function withHover(studySets: StudySet[], hover?: Hover) {
  const lifted = hover && studySets.find((set) => set._id === hover.id);
  if (!lifted) return studySets;
  const others = studySets.filter((set) => set !== lifted);
  others.splice(hover.index, 0, lifted);
  return others;
}

/** The place in the whole list that lies under a point of the grid, whether or not a card is mounted there. */
export function placeAt(
  point: { x: number; y: number },
  { columns, rowHeight, width, count }: { columns: number; rowHeight: number; width: number; count: number },
) {
  'worklet';
  const within = (value: number, end: number) => clamp(Math.floor(value), 0, end - 1);
  const gap = COLLECTION_SPACE.betweenRows;
  const row = within((point.y + gap / 2) / (rowHeight + gap), Math.ceil(count / columns));
  return within(row * columns + within((point.x / width) * columns, columns), count);
}
