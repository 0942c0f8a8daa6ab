import { toMarkdown } from './markup.ts';
import type { Outline, Sentence } from './outline.ts';

const MAX_NEIGHBOUR_LENGTH = 250;

/** A sentence with those beside it in its paragraph, so that an explanation says more than the item did. */
export function passageAround(sentence: Sentence, { sentenceAt }: Outline) {
  const neighbour = (step: number) => {
    const other = sentenceAt.get(sentence.position + step);
    return other?.block === sentence.block && other.text.length <= MAX_NEIGHBOUR_LENGTH ? other.text : '';
  };
  return toMarkdown([neighbour(-1), sentence.text, neighbour(1)].join(' ').trim());
}
