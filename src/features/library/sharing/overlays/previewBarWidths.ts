const BAR_COUNT = 4;
const SHORTEST = 35;
const LONG = 80;

/** Four percentages, at least one of them long. They are decoration: a preview tells nothing of anybody's progress. */
export function previewBarWidths(random = Math.random): number[] {
  const between = (least: number, most: number) => least + Math.floor(random() * (most - least + 1));
  const widths = Array.from({ length: BAR_COUNT }, () => between(SHORTEST, 100));
  if (widths.every((width) => width < LONG)) widths[between(0, BAR_COUNT - 1)] = between(LONG, 100);
  return widths;
}
