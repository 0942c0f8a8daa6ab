import type { Nodes } from 'mdast';
import { parseMarkdown } from '@/ui/richText/markdown/parseMarkdown';
import { descendantsOf, sourceOf } from '@/ui/richText/markdown/syntaxTree';

export type MathBlock = Extract<Nodes, { type: 'math' }>;

const LINE_BREAK = /\r\n|\r|\n/;
const ESCAPE_COMMENT_OR_BREAK = /\\[^\r\n]|(?<!\d\s*)%[^\r\n]*(?:\r\n|\r|\n)?|\r\n|\r|\n/g;

/** Comments go first: on one line, a comment would swallow the rest of the formula. */
export function flattenLatex(tex: string): string {
  return tex.replace(ESCAPE_COMMENT_OR_BREAK, (match) => {
    if (match.startsWith('\\')) return match;
    return match.startsWith('%') ? '' : ' ';
  });
}

/** The block's TeX, with what follows the opening fence on its line. */
export function texOf({ meta, value }: MathBlock): string {
  return [meta, value].filter(Boolean).join('\n');
}

/** The block on one line between "$$". Nothing while it lacks its closing fence. */
export function normalizeMathBlock(node: MathBlock, source: string): string | undefined {
  const raw = sourceOf(node, source);
  const fence = /^\${2,}/.exec(raw)?.[0];
  const tex = texOf(node);
  return fence && tex.trim() && raw.endsWith(fence) ? `$$${flattenLatex(tex)}$$` : undefined;
}

/** Puts each complete display formula on one line, and leaves every other character as it is. */
export function normalizeDisplayMath(markdown: string, gfm = true): string {
  if (!markdown.includes('$$') || !LINE_BREAK.test(markdown)) return markdown;
  let normalized = '';
  let copiedUpTo: number | undefined = 0;
  for (const node of descendantsOf(parseMarkdown(markdown, { gfm, math: true }))) {
    const line = node.type === 'math' && normalizeMathBlock(node, markdown);
    if (!line) continue;
    normalized += markdown.slice(copiedUpTo, node.position?.start.offset) + line;
    copiedUpTo = node.position?.end.offset;
  }
  return normalized + markdown.slice(copiedUpTo);
}
