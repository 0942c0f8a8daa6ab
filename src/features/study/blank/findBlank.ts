import type { Nodes, Root } from 'mdast';
import { parseMarkdown } from '@/ui/richText/markdown/parseMarkdown';

/** Where the underscores stand in the text, and whether they are part of a formula. */
export type Blank = { start: number; end: number; isInMath: boolean };

/** Underscores that are neither escaped, nor part of a word, nor a subscript. */
const FREE_UNDERSCORES = /(?<![\p{L}\p{N}\\_])_+(?![\p{L}\p{N}_{])/gu;

/** What else may be one: some scripts put no space between words, and an ending may follow a blank. */
const OTHER_UNDERSCORES = /(?<![\\_])_+(?![_{])/g;

const SKIPPED = new Set(['code', 'inlineCode', 'link', 'linkReference', 'image', 'imageReference', 'definition']);
const MATH = new Set(['math', 'inlineMath']);

export const parseItemText = (text: string): Root => parseMarkdown(text, { gfm: false, math: true });

/** The innermost node around the offset. */
function findContainingNode(node: Nodes, offset: number): Nodes | undefined {
  const children: Nodes[] = 'children' in node ? node.children : [];
  const child = children.find(
    ({ position }) => offset >= (position?.start.offset ?? 0) && offset < (position?.end.offset ?? 0),
  );
  return child && (findContainingNode(child, offset) ?? child);
}

/** Every match of the pattern outside code and addresses. */
export function findUnderscores(text: string, pattern: RegExp): Blank[] {
  const runs = [...text.matchAll(pattern)];
  if (runs.length === 0) return [];
  const tree = parseItemText(text);
  return runs.flatMap(({ 0: run, index: start }) => {
    const kind = findContainingNode(tree, start)?.type ?? 'text';
    return SKIPPED.has(kind) ? [] : [{ start, end: start + run.length, isInMath: MATH.has(kind) }];
  });
}

/** The runs of underscores that count as blanks. The first is the one that is asked. */
export function findBlanks(text: string): Blank[] {
  const free = findUnderscores(text, FREE_UNDERSCORES);
  if (free.length > 0) return free;
  const others = findUnderscores(text, OTHER_UNDERSCORES).filter(({ isInMath }) => !isInMath);
  return others.length === 1 ? others : [];
}

export function fillBlank(text: string, { start, end }: Blank, filling: string): string {
  return text.slice(0, start) + filling + text.slice(end);
}
