import type { ReadingLength } from '../../../src/contract/constants.ts';
import { isUnspaced } from '../../language/words.ts';
import type { Digest } from '../digest.ts';
import { quote, toMarkdown, toPlainText } from '../page/markup.ts';
import { writtenTests } from '../questions/writtenTests.ts';
import { keyPointsOf, withBoldTerm, type Point } from './keyPoints.ts';
import { withTables } from './tables.ts';

const SENTENCES_PER_PARAGRAPH = 3;
/** A longer section is taught in stretches, each with its own question. */
const POINTS_PER_QUESTION = 12;
/** What has only just been said needs no question. */
const FEWEST_POINTS_TO_ASK = 3;

/** Sentences run together as prose, while pairs and points stay a list. */
function proseOf(points: Point[]) {
  const blocks: { isList: boolean; lines: string[] }[] = [];
  for (const point of points) {
    const isList = point.sentence.isPoint || point.sentence.pair !== undefined;
    const line = withBoldTerm(point, toMarkdown);
    const open = blocks.at(-1);
    if (open?.isList === isList && (isList || open.lines.length < SENTENCES_PER_PARAGRAPH)) open.lines.push(line);
    else blocks.push({ isList, lines: [line] });
  }
  return blocks.map(({ isList, lines }) =>
    isList && lines.length > 1
      ? lines.map((line) => `- ${line}`).join('\n')
      : lines.join(isUnspaced(lines[0] ?? '') ? '' : ' '),
  );
}

function stretchesOf(points: Point[]) {
  const size = Math.ceil(points.length / Math.ceil(points.length / POINTS_PER_QUESTION));
  return [...Map.groupBy(points, (_, index) => Math.floor(index / size)).values()];
}

export function lesson(digest: Digest, length?: ReadingLength) {
  const tests = writtenTests(digest).sort((one, other) => other.weight - one.weight);
  /** What the student should be able to say by now, with the answer. */
  const checkOf = (points: Point[]) => {
    const taught = new Set(points.map(({ sentence }) => sentence));
    const test = points.length < FEWEST_POINTS_TO_ASK ? undefined : tests.find(({ sentence }) => taught.has(sentence));
    return test ? quote(`**${test.fields.question}**\n\n${test.fields.modelAnswer}`) : [];
  };
  const blocks = keyPointsOf(digest, length).flatMap((part) => [
    ...(part.heading ? [`## ${toMarkdown(part.heading)}`] : []),
    ...withTables(part, (points) =>
      stretchesOf(points).flatMap((stretch) => [...proseOf(stretch), checkOf(stretch)].flat()),
    ),
  ]);
  return { content: blocks.join('\n\n'), title: toPlainText(digest.title) };
}
