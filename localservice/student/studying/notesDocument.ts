// Notes are kept as markdown. These are the ways to and from the rich-text document that the contract also offers.
import type { Nodes } from 'mdast';
import remarkGfm from 'remark-gfm';
import remarkMath from 'remark-math';
import remarkParse from 'remark-parse';
import remarkStringify from 'remark-stringify';
import { unified } from 'unified';
import type { RichTextDocument, RichTextNode } from '../../../src/contract/models/reading.ts';

/**
 * One processor serves both directions, so the tables, strikethrough and math that it parses can
 * also be written. The bullet is set because remark would write "*" by default.
 */
const markdown = unified().use(remarkParse).use(remarkGfm).use(remarkMath).use(remarkStringify, { bullet: '-' });

type Marks = NonNullable<RichTextNode['marks']>;

/** Markdown's names with the document's. */
const MARKS = new Map([
  ['strong', 'bold'],
  ['emphasis', 'italic'],
  ['delete', 'strike'],
]);
const CONTAINERS = new Map(
  ['paragraph', 'blockquote', 'listItem', 'table', 'tableRow', 'tableCell'].map((type) => [type, type]),
)
  .set('thematicBreak', 'horizontalRule')
  .set('break', 'hardBreak');

/**
 * Looks a name up backwards: "horizontalRule" gives "thematicBreak". An unknown or absent type
 * gives undefined.
 */
const nameIn = (names: Map<string, string>, type = '') => [...names].find(([, name]) => name === type)?.[0];

export function toDocument(text: string): RichTextDocument {
  return { type: 'doc', content: documentNodes(markdown.parse(text), []) };
}

/**
 * Markdown nests its emphasis, while the document lists marks on each text. So marks are handed
 * down and grow on the way: in **a *b*** the "b" gets bold, then italic. A node without a case
 * gives its value as text or passes its children up, as the root does.
 */
function documentNodes(node: Nodes, marks: Marks): RichTextNode[] {
  const content = (inner = marks) =>
    'children' in node ? node.children.flatMap((child) => documentNodes(child, inner)) : [];
  const text = (value: string, all = marks) => [{ type: 'text', text: value, marks: all.length > 0 ? all : undefined }];

  switch (node.type) {
    case 'heading':
      return [{ type: 'heading', attrs: { level: node.depth }, content: content() }];
    case 'list':
      return [{ type: node.ordered ? 'orderedList' : 'bulletList', content: content() }];
    case 'code':
      return [{ type: 'codeBlock', content: text(node.value) }];
    case 'inlineMath':
    case 'math':
      return [{ type: node.type === 'math' ? 'blockMath' : 'inlineMath', attrs: { latex: node.value } }];
    case 'inlineCode':
      return text(node.value, [...marks, { type: 'code' }]);
    case 'link':
      return content([...marks, { type: 'link', attrs: { href: node.url } }]);
    default:
      if (MARKS.has(node.type)) return content([...marks, { type: MARKS.get(node.type) }]);
      if (CONTAINERS.has(node.type)) return [{ type: CONTAINERS.get(node.type), content: content() }];
      return 'value' in node ? text(node.value) : content();
  }
}

/** Of a node that markdown has no form for, the content is kept. */
export function toMarkdownText(document: RichTextDocument) {
  // The serializer ends with a line break. Trimming it lets notes come back from a round trip
  // unchanged.
  return markdown.stringify({ type: 'root', children: markdownNodes(document) as never }).trim();
}

const asText = (value: unknown) => (typeof value === 'string' ? value : '');

/**
 * The reverse of documentNodes. A type that isn't known, "doc" among them, is replaced by its
 * children, so its text survives.
 */
function markdownNodes({ type, attrs = {}, text, marks = [], content = [] }: RichTextNode): object[] {
  if (text !== undefined) return [markedText(text, marks)];
  const children = content.flatMap(markdownNodes);

  switch (type) {
    case 'heading':
      // A level that is missing or not a number becomes 1.
      return [{ type, depth: Number(attrs.level) || 1, children }];
    case 'bulletList':
    case 'orderedList':
      return [{ type: 'list', ordered: type === 'orderedList', spread: false, children }];
    case 'codeBlock':
      // Code holds plain text only, so marks within the block are dropped.
      return [{ type: 'code', value: content.map((part) => part.text).join('') }];
    case 'inlineMath':
    case 'blockMath':
      return [{ type: type === 'blockMath' ? 'math' : 'inlineMath', value: asText(attrs.latex) }];
    default:
      return nameIn(CONTAINERS, type) ? [{ type: nameIn(CONTAINERS, type), children }] : children;
  }
}

function markedText(value: string, marks: Marks) {
  // Inline code has no children in markdown, so it is the innermost node and not a wrapper. The
  // loop below passes over its mark.
  const bare = { type: marks.some(({ type }) => type === 'code') ? 'inlineCode' : 'text', value };
  // Wraps from the last mark to the first, which leaves the first outermost: [bold, italic]
  // becomes strong around emphasis, the order in which documentNodes collected them.
  return marks.reduceRight<object>((inner, { type, attrs }) => {
    if (type === 'link') return { type, url: asText(attrs?.href), children: [inner] };
    return nameIn(MARKS, type) ? { type: nameIn(MARKS, type), children: [inner] } : inner;
  }, bare);
}
