import type { ReadingLength } from '../../../../src/contract/constants.ts';
import type { Digest } from '../digest.ts';
import { quote, toPlainText } from '../page/markup.ts';
import { writtenTests } from '../questions/writtenTests.ts';
import { asParagraphs, withHeadings } from './markdown.ts';
import { outlineOf, type Thought } from './outline.ts';

/** A longer part is taught in stretches, each with its own question. */
const SENTENCES_PER_QUESTION = 12;
/** What has only just been said needs no question. */
const FEWEST_SENTENCES_TO_ASK = 3;

function stretchesOf(thoughts: Thought[]) {
  const stretches: Thought[][] = [[]];
  for (const thought of thoughts) {
    if (stretches.at(-1)!.flatMap(({ sentences }) => sentences).length >= SENTENCES_PER_QUESTION) stretches.push([]);
    stretches.at(-1)!.push(thought);
  }
  return stretches;
}

export function lesson(digest: Digest, length?: ReadingLength) {
  const tests = writtenTests(digest).sort((one, other) => other.weight - one.weight);
  /** What the student should be able to say by now, with the answer. */
  const checkOf = (thoughts: Thought[]) => {
    const taught = new Set(thoughts.flatMap(({ sentences }) => sentences));
    const test = taught.size < FEWEST_SENTENCES_TO_ASK ? undefined : tests.find(({ sentence }) => taught.has(sentence));
    return test ? [quote(`**${test.fields.question}**\n\n${test.fields.modelAnswer}`)] : [];
  };
  const content = withHeadings(outlineOf(digest, length), (thoughts) =>
    stretchesOf(thoughts)
      .flatMap((stretch) => [asParagraphs(stretch), ...checkOf(stretch)])
      .join('\n\n'),
  );
  return { content, title: toPlainText(digest.title) };
}
