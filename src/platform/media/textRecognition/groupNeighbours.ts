import type { Rect } from '@/platform/media/imageSize';

/** Puts together all that are linked by a chain of neighbours. The groups come in the order of their first members. */
export function groupNeighbours(rects: Rect[], areNeighbours: (first: Rect, second: Rect) => boolean): Rect[][] {
  const free = new Set(rects);
  const groups: Rect[][] = [];
  for (const first of free) {
    free.delete(first);
    const group = [first];
    for (const member of group) {
      for (const rect of free) {
        if (!areNeighbours(member, rect)) continue;
        free.delete(rect);
        group.push(rect);
      }
    }
    groups.push(group);
  }
  return groups;
}
