import type { SeenLine } from './eyes.ts';

/** In heights of a line: how near to the photo's edge its end lies if the edge cuts it. */
const AT_EDGE = 0.5;
const FEWEST_CUT = 3;
/** Of the photo's width. What is wider is the page that is meant, taken from too close. */
const WIDEST = 1 / 3;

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
    if (right - left > width * WIDEST) continue;
    kept = kept.filter(({ spot }) => spot.left < left - spot.high || spot.right > right + spot.high);
  }
  return kept;
}
