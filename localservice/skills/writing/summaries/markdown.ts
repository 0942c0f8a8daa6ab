// Writes an outline as notes or as a text, so that it reads well on a phone.
import { endsInStop } from '../../../ground/language/sentences.ts';
import { isUnspaced } from '../../../ground/language/words.ts';
import { toMarkdown } from '../page/markup.ts';
import type { Part, Thought } from './outline.ts';
import type { Piece } from './pieces.ts';

/** On a phone, nobody reads on beyond so many letters without a pause. */
const LONGEST_BREATH = 300;

function breathsOf(said: string[]) {
  const breaths: string[] = [];
  for (const text of said) {
    const open = breaths.at(-1);
    if (!open || open.length + text.length > LONGEST_BREATH || !endsInStop(open.replaceAll('*', '')))
      breaths.push(text);
    else breaths[breaths.length - 1] = open + (isUnspaced(open) ? '' : ' ') + text;
  }
  return breaths;
}

type Line = { text: string; isListed: boolean };

/** Lists, tables and formulas as they stand. All else as paragraphs, or as points of a list. */
function linesOf(pieces: Piece[], form: 'paragraphs' | 'points') {
  const lines: Line[] = [];
  let said: string[] = [];
  /** The points inside which the next one may stand. */
  let around: { depth: number; indent: string; number?: number }[] = [];
  const addPoint = (text: string, depth: number, number = 0) => {
    const goesOn = around.some((point) => point.depth === depth && point.number);
    // Without a gap, markdown takes a list that begins with another number than 1 for more of the line above.
    if (number > 1 && !goesOn && lines.length > 0) lines.at(-1)!.isListed = false;
    around = around.filter((point) => point.depth < depth);
    const indent = around.at(-1)?.indent ?? '';
    const mark = number ? `${number}. ` : '- ';
    lines.push({ text: indent + mark + text, isListed: true });
    around.push({ depth, indent: indent + ' '.repeat(mark.length), number });
  };
  const addBlock = (text: string) => {
    lines.push({ text, isListed: false });
    around = [];
  };
  const endText = () => {
    for (const text of breathsOf(said))
      if (form === 'points') addPoint(text, -1);
      else addBlock(text);
    said = [];
  };
  let open: Piece | undefined;
  for (const piece of pieces) {
    const { kind, depth, number } = piece;
    if (kind === 'text' && (!open || form === 'paragraphs')) {
      said.push(...piece.said);
      continue;
    }
    endText();
    if (kind === 'point') {
      // "2. Follow these steps: (a) …", where the letters stand as far out as the number.
      const isInside = open?.number && !number && depth === open.depth && /[:：]\**$/.test(open.said.at(-1)!);
      const [first = '', ...rest] = breathsOf(piece.said);
      addPoint(first, isInside ? depth + 0.5 : depth, number);
      for (const more of rest) addPoint(more, depth + 0.7);
      if (!isInside) open = piece;
    } else if (kind === 'text') for (const text of breathsOf(piece.said)) addPoint(text, open!.depth + 0.7);
    else if (open && piece.said[0]!.startsWith('$')) lines.at(-1)!.text += ` ${piece.said[0]!}`;
    else addBlock(piece.said[0]!);
  }
  endText();
  return lines;
}

const joined = (lines: Line[]) =>
  lines
    .map(({ text, isListed }, index) => (isListed && lines[index + 1]?.isListed ? `${text}\n` : `${text}\n\n`))
    .join('')
    .trimEnd();

export const asPoints = (thoughts: Thought[]) => joined(thoughts.flatMap(({ pieces }) => linesOf(pieces, 'points')));
export function asParagraphs(thoughts: Thought[]) {
  const pieces = thoughts.flatMap((thought) => thought.pieces);
  return joined(linesOf(pieces, 'paragraphs'));
}

const [HIGHEST, DEEPEST] = [2, 4];

/**
 * Each part below its heading, if it says anything. The title of it all has no level of its own, and is left out where nothing stands
 * right below it. Where a heading has ended, a line parts what follows.
 */
export function withHeadings(parts: Part[], write: (thoughts: Thought[]) => string) {
  const headed = parts.filter(({ heading }) => heading);
  const [first, ...others] = headed;
  const title = others.every(({ level }) => level > first!.level) ? first : undefined;
  const levels = [...new Set((title ? others : headed).map(({ level }) => level))].sort((one, other) => one - other);
  const headingOf = ({ heading, level }: Part) =>
    `${'#'.repeat(Math.min(DEEPEST, HIGHEST + Math.max(0, levels.indexOf(level))))} ${toMarkdown(heading!.trim())}`;

  const blocks: string[] = [];
  let above: Part[] = [];
  for (const part of parts) {
    above = above.filter(({ level }) => level < part.level);
    if (part.heading) above.push(part);
    if (part.thoughts.length === 0) continue;
    if (!part.heading && blocks.length > 0) blocks.push('---');
    blocks.push(...above.filter((each) => each !== title || each === part).map(headingOf), write(part.thoughts));
    above = [];
  }
  return blocks.join('\n\n');
}
