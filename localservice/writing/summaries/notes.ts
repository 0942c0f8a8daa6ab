import type { ReadingLength } from '../../../src/contract/constants.ts';
import type { Digest } from '../digest.ts';
import { hasFormula, toMarkdown } from '../page/markup.ts';
import { keyPointsOf, withBoldTerm, type Part, type Point } from './keyPoints.ts';
import { withTables } from './tables.ts';

function noteOf(point: Point) {
  const { pair } = point.sentence;
  if (!pair?.points) return `- ${withBoldTerm(point, toMarkdown)}`;
  return [`- **${toMarkdown(pair.term)}**:`, ...pair.points.map((each) => `  - ${toMarkdown(each)}`)].join('\n');
}

/** The points and tables of a part, in markdown. */
export const notesOn = (part: Part) => withTables(part, (points) => [points.map(noteOf).join('\n')]).join('\n\n');

/** `keypoints` are the bold phrases, letter for letter, which the app picks out in colour. */
export function notes(digest: Digest, length?: ReadingLength) {
  const parts = keyPointsOf(digest, length);
  const content = parts.flatMap((part) => [...(part.heading ? [`## ${toMarkdown(part.heading)}`] : []), notesOn(part)]);
  const keypoints = parts.flatMap(({ points }) =>
    points.flatMap(({ text, term }) => (term && text.includes(term) && !hasFormula(term) ? term : [])),
  );
  return { content: content.join('\n\n'), keypoints: [...new Set(keypoints)] };
}
