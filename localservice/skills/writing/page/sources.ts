import type { Block } from './blocks.ts';
import { withoutBold } from './markup.ts';

/**
 * "[2] R. Ames. Water. 2009.", "Marsh, H. (2012). Duty.", and "The Victory. (2009). Sea Studies, 4(2), 71." An event has a year as
 * well, but nothing that leads to a page: "Trafalgar (1805). Nelson wins."
 */
const ENTRY =
  /^\[\d{1,3}\] .*(?:\b(?:1[5-9]|20)\d\d[.,;)]|https?:)|^\p{Lu}[\p{L}'’-]+, \p{Lu}\..*\b(?:1[5-9]|20)\d\d|\((?:1[5-9]|20)\d\d\D?[^()]{0,20}\)\. .*(?:https?:|\d ?\(\d+\)[:,] ?\d|\(eds?\.\)|\bpp?\. ?\d|\. \p{Lu}\p{L}+: \p{Lu}[^.:]+\.?$)/u;
const FEWEST = 3;
/** An entry in another form may stand between two. */
const WIDEST_GAP = 2;

/** Without the lists of books and pages from which a text was made. */
export function withoutSources(blocks: Block[]): Block[] {
  const entries = blocks.flatMap((block, index) =>
    (block.kind === 'paragraph' || block.kind === 'point') && ENTRY.test(withoutBold(block.text)) ? index : [],
  );
  const listed = new Set<number>();
  for (let start = 0, end = 0; start < entries.length; start = end) {
    for (end = start + 1; entries[end]! - entries[end - 1]! <= WIDEST_GAP;) end++;
    if (end - start >= FEWEST) for (let index = entries[start]!; index <= entries[end - 1]!; index++) listed.add(index);
  }
  return blocks.filter((_, index) => !listed.has(index));
}
