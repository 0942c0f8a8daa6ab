import type { Link, Nodes, PhrasingContent, Root, RootContent, Text } from 'mdast';
import remarkStringify from 'remark-stringify';
import { unified } from 'unified';
import { annotationUrl, buildKeywordPattern, type Keyword } from '@/ui/richText/markdown/annotations';
import { flattenLatex, normalizeMathBlock, type MathBlock } from '@/ui/richText/markdown/displayMath';
import { extensionsOf, parseMarkdown } from '@/ui/richText/markdown/parseMarkdown';
import { descendantsOf, plainTextOf, sourceOf } from '@/ui/richText/markdown/syntaxTree';

export type AnnotationOptions = {
  keywords?: readonly Keyword[];
  /** Bold passages with exactly this text become key points. */
  keypoints?: readonly string[];
  /** Its first occurrence in each run of text is marked as the answer. */
  highlightText?: string;
  math?: boolean;
  gfm?: boolean;
};

const text = (value: string): Text => ({ type: 'text', value });
const link = (url: string, child: PhrasingContent): Link => ({ type: 'link', url, children: [child] });
const isLink = ({ type }: Nodes) => type === 'link' || type === 'linkReference';

function createAnnotator({ keywords = [], keypoints = [], highlightText }: AnnotationOptions) {
  const keywordPattern = buildKeywordPattern(keywords);

  function linkKeywords({ value }: Text): PhrasingContent[] | undefined {
    const pieces: PhrasingContent[] = [];
    let end = 0;
    for (const { 0: match, index: start } of keywordPattern ? value.matchAll(keywordPattern) : []) {
      const index = keywords.findIndex(({ term }) => term.toLowerCase() === match.toLowerCase());
      if (start > end) pieces.push(text(value.slice(end, start)));
      pieces.push(link(annotationUrl('keyword', index), text(match)));
      end = start + match.length;
    }
    if (pieces.length === 0) return undefined;
    return end < value.length ? [...pieces, text(value.slice(end))] : pieces;
  }

  function linkAnswer({ value }: Text): PhrasingContent[] | undefined {
    if (!highlightText || !value.includes(highlightText)) return undefined;
    const start = value.indexOf(highlightText);
    const unbreakable = text(highlightText.replaceAll(' ', '\u00A0'));
    const after = value.slice(start + highlightText.length);
    return [text(value.slice(0, start)), link(annotationUrl('answer'), unbreakable), text(after)];
  }

  function annotateChild(node: RootContent): RootContent[] {
    if (node.type === 'text') return linkKeywords(node) ?? linkAnswer(node) ?? [node];
    if (node.type === 'strong' && keypoints.includes(plainTextOf(node).trim()) && !descendantsOf(node).some(isLink)) {
      return [link(annotationUrl('keypoint'), node)];
    }
    return [annotateNode(node)];
  }

  /** The node itself when nothing in it is annotated, else a copy. */
  function annotateNode<Node extends Root | RootContent>(node: Node): Node {
    if (isLink(node) || !('children' in node)) return node;
    const before: RootContent[] = node.children;
    const children = before.flatMap(annotateChild);
    return children.every((child, index) => child === before[index]) ? node : { ...node, children };
  }

  return annotateNode;
}

/** Wraps keywords, key points and the answer in annotation links. A text with none comes back untouched. */
export function annotateMarkdown(markdown: string, options: AnnotationOptions): string {
  const { keywords, keypoints, highlightText, gfm = true, math = true } = options;
  if (!keywords?.length && !keypoints?.length && !highlightText) return markdown;

  const tree = parseMarkdown(markdown, { gfm, math });
  const annotated = createAnnotator(options)(tree);
  if (annotated === tree) return markdown;

  const handlers = {
    // The source of a formula over several lines also holds the marks of the quote around it.
    inlineMath: (node: Extract<Nodes, { type: 'inlineMath' }>) =>
      /[\r\n]/.test(node.value) ? `$$${flattenLatex(node.value)}$$` : sourceOf(node, markdown),
    math: (node: MathBlock) => normalizeMathBlock(node, markdown) ?? sourceOf(node, markdown),
  };
  return unified().use(remarkStringify, { handlers }).use(extensionsOf({ gfm, math })).stringify(annotated);
}
