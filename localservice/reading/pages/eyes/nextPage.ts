import type { SeenLine } from './eyes.ts';

/** In heights of a line: how near to the photo's edge its end lies if the edge cuts it. */
const AT_EDGE = 0.5;
const FEWEST_CUT = 3;
/** Of all print. More is no next page, but one that fills the photo. */
const LARGEST_SHARE = 0.4;

const lengthOf = (lines: SeenLine[]) => lines.reduce((sum, { spot }) => sum + spot.right - spot.left, 0);

/** An open book shows a part of the page beside the one that is meant. The photo's edge cuts its lines. */
export function withoutNextPage(seen: SeenLine[], width: number) {
  let kept = seen;
  for (const gapOf of [({ spot }: SeenLine) => spot.left, ({ spot }: SeenLine) => width - spot.right]) {
    const cut = kept.filter((line) => gapOf(line) < line.spot.high * AT_EDGE);
    if (cut.length < FEWEST_CUT) continue;
    const [left, right] = [
      Math.min(...cut.map(({ spot }) => spot.left)),
      Math.max(...cut.map(({ spot }) => spot.right)),
    ];
    const beside = kept.filter(({ spot }) => spot.left >= left - spot.high && spot.right <= right + spot.high);
    if (lengthOf(beside) < lengthOf(kept) * LARGEST_SHARE) kept = kept.filter((line) => !beside.includes(line));
  }
  return kept;
}
