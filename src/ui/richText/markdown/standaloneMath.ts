import type { Nodes } from 'mdast';
import { texOf } from '@/ui/richText/markdown/displayMath';
import { parseMarkdown } from '@/ui/richText/markdown/parseMarkdown';
import type { MarkdownStyleOverrides } from '@/ui/richText/markdownStyle';

export const standaloneMathStyle: MarkdownStyleOverrides = { math: { fontSize: 24 } };

/** False as soon as the node holds anything but equations and the space between them. */
function collectStandaloneEquations(node: Nodes, equations: string[]): boolean {
  switch (node.type) {
    case 'math':
    case 'inlineMath': {
      const tex = node.type === 'math' ? texOf(node) : node.value;
      equations.push(tex);
      return tex.trim() !== '';
    }
    case 'text':
      return node.value.trim() === '';
    case 'break':
      return true;
    case 'root':
    case 'paragraph':
    case 'strong':
    case 'emphasis':
      return node.children.every((child) => collectStandaloneEquations(child, equations));
    default:
      return false;
  }
}

/** A text of nothing but equations becomes one display block for each. Any other text stays as it is. */
export function getStandaloneMathContent(content: string): { markdown: string; isMathOnly: boolean } {
  const equations: string[] = [];
  const isMathOnly =
    /\$|\\(?:[([]|begin)/.test(content) &&
    collectStandaloneEquations(parseMarkdown(content, { gfm: false, math: true }), equations) &&
    equations.length > 0;
  return { markdown: isMathOnly ? equations.map((tex) => `$$\n${tex}\n$$`).join('\n\n') : content, isMathOnly };
}
