import { splitSentences } from '../../../../ground/language/sentences.ts';
import type { Block } from '../../page/blocks.ts';
import type { Line } from './measures.ts';

const partsOf = (block: Block) =>
  block.kind === 'table'
    ? block.rows.map((row) => row.filter(Boolean).join(' | '))
    : block.kind === 'heading'
      ? [block.text]
      : splitSentences(block.text);

export const linesOf = (blocks: Block[]): Line[] =>
  blocks.flatMap((block, index) =>
    block.kind === 'asked'
      ? []
      : partsOf(block).flatMap((text, part) =>
          text ? { text, block: index, part, kind: block.kind === 'table' ? 'row' : block.kind } : [],
        ),
  );
