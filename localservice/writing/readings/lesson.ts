import { isUnspaced } from '../../language/words.ts';
import type { Digest } from '../facts/digest.ts';
import { byWeight, distinctBy } from '../facts/fact.ts';
import { sentenceTests } from '../items/writtenTests.ts';
import { quote, toMarkdown, toPlainText } from '../text/markup.ts';
import { keyPointsOf, withBoldTerm, withFollowUps, type Point, type ReadingLength } from './keyPoints.ts';
import { withTables } from './tables.ts';

type Told = Point & { followUp?: string };

const SENTENCES_PER_PARAGRAPH = 3;
/** A longer section is taught in stretches, each with its own question. */
const POINTS_PER_QUESTION = 15;
/** What has only just been said needs no question. */
const FEWEST_POINTS_TO_ASK = 3;

/** Sentences run together as prose, while glossary lines and list items stay a list. */
function proseOf(points: Told[], lineOf: (point: Told) => string) {
  const blocks: { isList: boolean; lines: string[] }[] = [];
  for (const point of points) {
    const line = lineOf(point);
    const isList =
      point.items.length === 0 && (point.sentence.isListed || (point.fact !== undefined && !point.fact.gap));
    const open = blocks.at(-1);
    if (open?.isList === isList && (isList || open.lines.length < SENTENCES_PER_PARAGRAPH)) open.lines.push(line);
    else blocks.push({ isList, lines: [line] });
    if (point.items.length > 0) blocks.push({ isList: true, lines: point.items.map(toMarkdown) });
  }
  return blocks.map(({ isList, lines }) =>
    isList && lines.length > 1
      ? lines.map((line) => `- ${line}`).join('\n')
      : lines.join(isUnspaced(lines[0] ?? '') ? '' : ' '),
  );
}

function stretchesOf(points: Told[]) {
  const size = Math.ceil(points.length / Math.ceil(points.length / POINTS_PER_QUESTION));
  return [...Map.groupBy(points, (_, index) => Math.floor(index / size)).values()];
}

/** What the student should be able to say by now, with the answer. */
const checkOf = ({ question, modelAnswer }: { question: string; modelAnswer: string }) =>
  quote(`**${question}**\n\n${modelAnswer}`);

export function lesson(digest: Digest, length?: ReadingLength) {
  const testOf = new Map(sentenceTests(digest).map((test) => [test.sentence, test]));
  const lineOf = (point: Told) => withBoldTerm(point.followUp ? `${point.text} ${point.followUp}` : point.text, point);
  const told = (points: Point[]): Told[] => (length === 'concise' ? points : withFollowUps(points, digest));

  const blocks = keyPointsOf(digest, length).flatMap((part) => [
    ...(part.heading ? [`## ${toMarkdown(part.heading)}`] : []),
    // A sentence that defines two terms is told once.
    ...withTables(told(distinctBy(part.points, ({ text }) => text)), part, (points) =>
      stretchesOf(points).flatMap((stretch) => {
        const [best] =
          stretch.length < FEWEST_POINTS_TO_ASK
            ? []
            : byWeight(stretch.flatMap(({ sentence }) => testOf.get(sentence) ?? []));
        return [...proseOf(stretch, lineOf), ...(best ? [checkOf(best.fields)] : [])];
      }),
    ),
  ]);
  return { content: blocks.join('\n\n'), title: toPlainText(digest.title) };
}
