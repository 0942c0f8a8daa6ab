import { clamp } from '@/core/clamp';
import type { PillMetrics } from '@/ui/layout/pillMetrics';

/** Where the indicator rests for each tab, counted from the pill's start edge. */
export function indicatorGeometry({ pillWidth, tabIndicatorWidth, tabIndicatorInset }: PillMetrics, tabCount: number) {
  const travel = pillWidth - tabIndicatorWidth - 2 * tabIndicatorInset;
  const first = tabIndicatorInset + (tabCount > 1 ? 0 : travel / 2);
  const spacing = tabCount > 1 ? travel / (tabCount - 1) : 0;
  const positionOf = (tab: number) => first + tab * spacing;

  return {
    first,
    last: positionOf(tabCount - 1),
    positionOf,
    /** How far a tab's icon and label move from the middle of their slot to sit on the resting indicator. */
    contentOffsetOf: (tab: number) => positionOf(tab) + tabIndicatorWidth / 2 - ((tab + 0.5) * pillWidth) / tabCount,
    nearestTab: (position: number) =>
      spacing === 0 ? 0 : clamp(Math.round((position - first) / spacing), 0, tabCount - 1),
  };
}
