import { toMarkdown } from './markup.ts';
import type { Outline, Sentence } from './outline.ts';

const MAX_NEIGHBOUR_LENGTH = 250;

/** A sentence with those beside it in its paragraph, so that an explanation says more than the item did. */
export function passageAround(sentence: Sentence, { sentenceAt }: Outline, leftOut?: ReadonlySet<Sentence>) {
  const neighbour = (step: number) => {
    const other = sentenceAt.get(sentence.position + step);
    if (other?.block !== sentence.block || leftOut?.has(other)) return '';
    return other.text.length <= MAX_NEIGHBOUR_LENGTH ? other.text : '';
  };
  return toMarkdown([neighbour(-1), sentence.text, neighbour(1)].join(' ').trim());
}
