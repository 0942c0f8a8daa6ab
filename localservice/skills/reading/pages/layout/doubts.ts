// Leaves out what was seen but not surely read, since a student can't tell it from the rest.
import { endsInStop, splitSentences } from '../../../../ground/language/sentences.ts';

/** No text holds this sign. It stays in its line until the whole text shows which sentence the line belongs to. */
const DOUBT = '\ufdd2';

/** Marks a word behind its first sign, since lines are put together by what they begin and end with. */
export const inDoubt = (word: string) => word.replace(/\S/u, (sign) => sign + DOUBT);

const isDoubtful = (text: string) => text.includes(DOUBT);

/** The signs before a heading or a point, with the blanks that tell how far it is set in. */
const OPENING = /^(?: *- |#+ |(?:\d{1,2}|\p{L})[.)] )?/u;

/** How far a point is set in. A paragraph stands above the points of its list. */
const depthOf = (opening: string) => (/^(?:#|$)/.test(opening) ? -1 : opening.search(/\S/));

/** A row says something only together with the titles. */
function surelyReadTable(table: string) {
  const [titles = '', line = '', ...rows] = table.split('\n');
  const kept = rows.filter((row) => !isDoubtful(row));
  return isDoubtful(titles) || kept.length === 0 ? '' : [titles, line, ...kept].join('\n');
}

/** A sentence goes with the rest of its paragraph, which may lean on it, and with the points that it leads to. */
export function surelyRead(blocks: string[]) {
  if (!blocks.some(isDoubtful)) return blocks;
  let goneAt = Infinity;
  return blocks.map((block) => {
    if (block.startsWith('|')) return surelyReadTable(block);
    const [opening] = OPENING.exec(block)!;
    const depth = depthOf(opening);
    if (depth > goneAt) return '';
    goneAt = Infinity;
    const sentences = splitSentences(block.slice(opening.length));
    const end = sentences.findIndex(isDoubtful);
    if (end < 0) return block;
    if (!opening.startsWith('#') && !endsInStop(sentences.at(-1)!)) goneAt = depth;
    const text = sentences.slice(0, end).join(' ');
    // A stretch of bold words may have lost its end.
    return text && opening + (text.split('**').length % 2 ? text : text.replaceAll('**', ''));
  });
}
