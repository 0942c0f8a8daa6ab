// In which order the lines of a photographed page are read. It comes without the order in which it was printed.

type Box = { left: number; right: number; y: number; size: number };

/** One may reach a little into the next column. */
const shareColumn = (a: Box, b: Box) =>
  Math.min(a.right, b.right) - Math.max(a.left, b.left) >
  Math.min(a.size, (a.right - a.left) / 2, (b.right - b.left) / 2);

const isLevel = (a: Box, b: Box) => Math.abs(a.y - b.y) < Math.min(a.size, b.size) / 2;

/**
 * What stands above comes first in its own column, and the left column before the right one, as far as nothing that
 * spans both stands between them.
 */
export function inReadingOrder<Item extends Box>(boxes: Item[]): Item[] {
  const sorted = boxes.toSorted((a, b) => a.y - b.y);
  const comesBefore = (a: Item, b: Item) => {
    if (shareColumn(a, b)) return isLevel(a, b) ? a.left < b.left : a.y < b.y;
    const [upper, lower] = a.y < b.y ? [a, b] : [b, a];
    const isParted = sorted.some(
      (other) => other.y > upper.y && other.y < lower.y && shareColumn(other, a) && shareColumn(other, b),
    );
    return isParted ? a.y < b.y : a.left < b.left;
  };

  const ordered: Item[] = [];
  const told = new Set<Item>();
  function tell(item: Item) {
    if (told.has(item)) return;
    told.add(item);
    for (const other of sorted) if (comesBefore(other, item)) tell(other);
    ordered.push(item);
  }
  for (const item of sorted) tell(item);
  return ordered;
}
