// Takes a text apart into what makes sense by itself, in its writer's order, and shortens a long one.
import type { ReadingLength } from '../../../../src/contract/constants.ts';
import { endsInStop } from '../../../ground/language/sentences.ts';
import type { Digest } from '../digest.ts';
import type { Sentence } from '../page/page.ts';
import { leans } from '../terms/leaning.ts';
import { worthOf } from './keyPoints.ts';
import { piecesIn, type Piece } from './pieces.ts';

/** What makes no sense apart, such as a list and the sentence that leads it in. */
export type Thought = { pieces: Piece[]; sentences: Sentence[] };
/** What stands below one heading, or below none if that has ended. */
export type Part = { heading: string | null; level: number; thoughts: Thought[] };

/** A text with so many letters is kept whole. A longer one has a share of the rest, and none has more than `most`. */
const LENGTHS: Record<ReadingLength, { whole: number; share: number; most: number }> = {
  concise: { whole: 0, share: 0.15, most: 8000 },
  auto: { whole: 8000, share: 0.35, most: 32_000 },
  standard: { whole: 8000, share: 0.35, most: 32_000 },
  detailed: { whole: 20_000, share: 0.7, most: 80_000 },
};
/** From here on, a list without numbers may be parted. */
const LONG_LIST = 2000;

const textOf = ({ pieces }: Thought) => pieces.flatMap(({ said }) => said).join(' ');
const lettersIn = (thoughts: Thought[]) => thoughts.reduce((sum, thought) => sum + textOf(thought).length, 0);
const lettersOf = (parts: Part[]) => lettersIn(parts.flatMap(({ thoughts }) => thoughts));

const endOf = ({ said }: Piece) => said.at(-1)!.replaceAll('*', '');
const leadsOn = (piece: Piece) => /[:：?？]$/.test(endOf(piece));

/** The sentences by which each block is told: a question has its own with its answer, which stands below it. */
function sentencesByBlock({ blocks, sections, sentences }: Digest) {
  const own = Map.groupBy(
    sections.flatMap((section) => section.sentences),
    ({ block }) => block,
  );
  const telling = new Set(sentences.map(({ block }) => block));
  const found: Sentence[][] = [];
  for (let index = blocks.length - 1; index >= 0; index--) {
    const isTold = telling.has(index) || blocks[index]!.kind === 'heading';
    found[index] = (isTold ? own.get(index) : found[index + 1]) ?? [];
  }
  return found;
}

/** Whether something belongs to what stands above it, by its form alone. */
function follows({ kind, said, depth, number }: Piece, open: Thought) {
  const last = open.pieces.at(-1)!;
  if (kind === 'figure' || leadsOn(last)) return true;
  // "…, where m is the mass"
  if (kind === 'text') return last.kind === 'figure' && /^\p{Ll}/u.test(said[0]!);
  const before = open.pieces.findLast((piece) => piece.kind === 'point' && piece.depth <= depth);
  if (!before) return depth >= 0 && last.kind === 'text' && !endsInStop(endOf(last));
  if (before.depth < depth) return true;
  return number ? (before.number ?? number) < number : lettersIn([open]) < LONG_LIST;
}

/** All that a text holds. */
export function partsOf(digest: Digest): Part[] {
  const told = sentencesByBlock(digest);
  const piecesOf = piecesIn(digest);
  const parts: Part[] = [{ heading: null, level: 0, thoughts: [] }];
  for (const [index, block] of digest.blocks.entries()) {
    if (block.kind === 'heading') {
      parts.push({ heading: block.text || null, level: block.level, thoughts: [] });
      continue;
    }
    const sentences = told[index]!;
    if (sentences.length === 0) continue;
    const { thoughts } = parts.at(-1)!;
    const isAnswer = told[index - 1] === sentences;
    const pieces = piecesOf(block, sentences, isAnswer);
    for (const [at, piece] of pieces.entries()) {
      if (!/[\p{L}\p{N}]/u.test(piece.said.join(''))) continue;
      const own = pieces.length > 1 ? [sentences[at]!] : sentences;
      const open = thoughts.at(-1);
      if (open && (isAnswer || (at > 0 && leans(own[0]!, digest.language)) || follows(piece, open))) {
        open.pieces.push(piece);
        open.sentences.push(...own);
      } else thoughts.push({ pieces: [piece], sentences: [...own] });
    }
  }
  // A question that nobody answers
  const leadsNowhere = ({ pieces: [first, second] }: Thought) => !second && leadsOn(first!);
  return parts.map((part) => ({ ...part, thoughts: part.thoughts.filter((thought) => !leadsNowhere(thought)) }));
}

/** The weightiest thoughts, and before these what can't be said in other words: steps, tables and formulas. */
function weightiest(thoughts: Thought[], room: number, { weightOf }: Digest) {
  const ranked = thoughts.map((thought) => ({
    thought,
    isExact: thought.pieces.some(({ kind, number }) => kind === 'figure' || number),
    weight: worthOf(
      { text: textOf(thought) },
      thought.sentences.reduce((sum, each) => sum + weightOf(each), 0),
    ),
  }));
  ranked.sort((one, other) => Number(other.isExact) - Number(one.isExact) || other.weight - one.weight);
  const kept = new Set<Thought>();
  let left = room;
  for (const { thought } of ranked) {
    if (left <= 0) break;
    kept.add(thought);
    left -= lettersIn([thought]);
  }
  return kept;
}

/** Every part has its share of the room. */
export function shortened(parts: Part[], room: number, digest: Digest): Part[] {
  const share = room / lettersOf(parts);
  return parts.map((part) => {
    const kept = weightiest(part.thoughts, lettersIn(part.thoughts) * share, digest);
    return { ...part, thoughts: part.thoughts.filter((thought) => kept.has(thought)) };
  });
}

/** What is worth keeping of a text, in as many words as somebody wants. */
export function outlineOf(digest: Digest, length: ReadingLength = 'auto'): Part[] {
  const all = partsOf(digest);
  const { whole, share, most } = LENGTHS[length];
  const parts = shortened(all, whole + share * Math.max(0, lettersOf(all) - whole), digest);
  // Of a book, not every part has its say.
  const kept = weightiest(
    parts.flatMap(({ thoughts }) => thoughts),
    most,
    digest,
  );
  return parts.map((part) => ({ ...part, thoughts: part.thoughts.filter((thought) => kept.has(thought)) }));
}
