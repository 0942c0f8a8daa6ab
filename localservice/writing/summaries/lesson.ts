import type { ReadingLength } from '../../../src/contract/constants.ts';
import type { Digest } from '../digest.ts';
import { quote, toPlainText } from '../page/markup.ts';
import { writtenTests } from '../questions/writtenTests.ts';
import { headingOf, keyPointsOf, proseOf, type Point } from './keyPoints.ts';
import { listOf } from './notes.ts';
import { withTables } from './tables.ts';

const SENTENCES_PER_PARAGRAPH = 3;
/** A longer section is taught in stretches, each with its own question. */
const POINTS_PER_QUESTION = 12;
/** What has only just been said needs no question. */
const FEWEST_POINTS_TO_ASK = 3;

/** Sentences run together as prose, while pairs and points stay a list. */
function textOf(points: Point[]) {
  const blocks: { isList: boolean; said: Point[] }[] = [];
  for (const point of points) {
    const isList = point.sentence.isPoint || point.sentence.pair !== undefined;
    const open = blocks.at(-1);
    if (open?.isList === isList && (isList || open.said.length < SENTENCES_PER_PARAGRAPH)) open.said.push(point);
    else blocks.push({ isList, said: [point] });
  }
  return blocks.map(({ isList, said }) => (isList && said.length > 1 ? listOf(said) : proseOf(said)));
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
  const blocks = keyPointsOf(digest, length).flatMap((part, index) => [
    ...headingOf(part, index),
    ...withTables(part, (points) =>
      stretchesOf(points).flatMap((stretch) => [...textOf(stretch), checkOf(stretch)].flat()),
    ),
  ]);
  return { content: blocks.join('\n\n'), title: toPlainText(digest.title) };
}
