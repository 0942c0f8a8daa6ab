import type { ReadingLength } from '../../../src/contract/constants.ts';
import type { Digest } from '../digest.ts';
import { hasFormula, toMarkdown } from '../page/markup.ts';
import { headingOf, keyPointsOf, proseOf, type Part, type Point } from './keyPoints.ts';
import { withTables } from './tables.ts';

/** What one point of the text says stays one. */
function noteOf(said: Point[]) {
  const { pair, number, steps } = said[0]!.sentence;
  const mark = number ? `${number}.` : steps ? '   -' : '-';
  if (!pair?.points) return `${mark} ${proseOf(said)}`;
  const opener = `\n${' '.repeat(mark.length)} - `;
  return [`${mark} **${toMarkdown(pair.term)}**:`, ...pair.points.map(toMarkdown)].join(opener);
}

/** Points as a list, in markdown. */
export function listOf(points: Point[]) {
  const notes = Map.groupBy(points, ({ sentence }) => (sentence.isPoint ? sentence.block : sentence));
  return [...notes.values()].map(noteOf).join('\n');
}

/** The points and tables of a part, in markdown. */
export const notesOn = (part: Part) => withTables(part, (points) => [listOf(points)]).join('\n\n');

/** `keypoints` are the bold phrases, letter for letter, which the app picks out in colour. */
export function notes(digest: Digest, length?: ReadingLength) {
  const parts = keyPointsOf(digest, length);
  const content = parts.flatMap((part, index) => [...headingOf(part, index), notesOn(part)]);
  const keypoints = parts.flatMap(({ points }) =>
    points.flatMap(({ text, term }) => (term && text.includes(term) && !hasFormula(term) ? term : [])),
  );
  return { content: content.join('\n\n'), keypoints: [...new Set(keypoints)] };
}
