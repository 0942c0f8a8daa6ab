import type { Nodes, Root } from 'mdast';
import type { Construct, Extension, TokenizeContext } from 'micromark-util-types';
import { restOfLine } from '@/ui/richText/markdown/lines';

/** A shared set brings a stranger's text, and some patterns cost the parser the square of their length, or its stack. */
const MAX_DEPTH = 50;
const MAX_MARKS_IN_PARAGRAPH = 400;
const MAX_PUNCTUATION_RUN = 600;
const MAX_UNDERLINED_HEADINGS = 500;

const CONTAINER_MARKS = /^(?:[ \t>]|[-+*][ \t]|\d{1,9}[.)][ \t]|\[\^[^\]\s]+\]:)+/gm;
const PUNCTUATION_RUN = /(?:[!"')*,.:;?_~\]]|&[a-z]+;)+/gi;
const HEADING_UNDERLINE = /^[ \t>]*(?:=+|-{1,2})[ \t]*$/gm;

function isTooCostly(text: string): boolean {
  const all = (pattern: RegExp): string[] => text.match(pattern) ?? [];
  return (
    all(CONTAINER_MARKS).some((marks) => marks.replace(/\s/g, '').length > 2 * MAX_DEPTH) ||
    all(PUNCTUATION_RUN).some((run) => run.length > MAX_PUNCTUATION_RUN) ||
    all(HEADING_UNDERLINE).length > MAX_UNDERLINED_HEADINGS
  );
}

function isDeeperThan(depth: number, node: Nodes): boolean {
  return depth === 0 || ('children' in node && node.children.some((child) => isDeeperThan(depth - 1, child)));
}

function asWritten(text: string): Root {
  const position = () => ({
    start: { line: 1, column: 1, offset: 0 },
    end: { line: 1, column: text.length + 1, offset: text.length },
  });
  const children = [{ type: 'text' as const, value: text, position: position() }];
  return { type: 'root', position: position(), children: [{ type: 'paragraph', position: position(), children }] };
}

/** A text that is out of bounds, or that the parser fails at, is one paragraph of its source. */
export function parseWithinBounds(text: string, parse: (text: string) => Root): Root {
  if (isTooCostly(text)) return asWritten(text);
  try {
    const tree = parse(text);
    return isDeeperThan(MAX_DEPTH, tree) ? asWritten(text) : tree;
  } catch {
    return asWritten(text);
  }
}

/** Each paragraph, heading and cell is read in a context of its own. */
const marksSeen = new WeakMap<TokenizeContext, number>();

const surplusMark: Construct = {
  tokenize(effects, ok, nok) {
    const seen = (marksSeen.get(this) ?? 0) + 1;
    marksSeen.set(this, seen);
    return (code) => {
      if (seen <= MAX_MARKS_IN_PARAGRAPH) return nok(code);
      effects.enter('data');
      return restOfLine(effects, ['data'], ok)(code);
    };
  },
};

/** Past a number of marks that no real paragraph reaches, the rest of the line stays as it was written. */
export const boundedMarks: Extension = {
  text: Object.fromEntries([...'*_~![]<'].map((mark) => [mark.charCodeAt(0), surplusMark])),
};
