import type { AlignType, PhrasingContent, RootContent } from 'mdast';
import { isStoredFile } from '@/service/storedFiles';
import { texOf, type MathBlock } from '@/ui/richText/markdown/displayMath';
import { parseMarkdown, type MarkdownFlavour } from '@/ui/richText/markdown/parseMarkdown';
import { withScripts } from '@/ui/richText/markdown/scripts';
import { descendantsOf, readsRightToLeft, sourceOf } from '@/ui/richText/markdown/syntaxTree';
import { guessSymbolCount } from '@/ui/richText/math/guessSymbolCount';

type MathSpan = { type: 'math'; tex: string; display: boolean };
type Picture = { type: 'image'; url: string; alt: string };

export type Inline =
  | string
  | MathSpan
  | Picture
  | { type: 'code'; text: string }
  /** "unbroken": a short formula and the signs that touch it, between which no line may end. */
  | { type: 'strong' | 'emphasis' | 'delete' | 'unbroken'; children: Inline[] }
  | { type: 'link'; url: string; children: Inline[] };

export type ListBlock = {
  type: 'list';
  /** The first number; none for bullets. */
  start?: number;
  isLoose: boolean;
  items: { checked?: boolean; isRightToLeft: boolean; blocks: Block[] }[];
};

export type TableBlock = { type: 'table'; isRightToLeft: boolean; align: AlignType[]; rows: Inline[][][] };

/** What is drawn, free of source positions and references: equal blocks look the same. */
export type Block =
  | MathSpan
  | Picture
  | ListBlock
  | TableBlock
  | { type: 'paragraph'; children: Inline[] }
  | { type: 'heading'; depth: 1 | 2 | 3 | 4 | 5 | 6; children: Inline[] }
  | { type: 'blockquote'; isRightToLeft: boolean; blocks: Block[] }
  | { type: 'codeBlock'; text: string }
  | { type: 'thematicBreak' };

/** Short rows are filled up, so a few lines under a wide header could ask for a million cells. */
const MAX_MISSING_CELLS = 300;

const OPENING_SIGNS = /[\p{Ps}\p{Pi}]{0,3}$/u;
const CLOSING_SIGNS = /^[\p{Pe}\p{Pf}\p{Po}]{0,3}/u;
/** A longer formula might not leave them room in its line. */
const MAX_SYMBOLS_WITH_SIGNS = 12;

const standsAlone = (inline: Inline): inline is MathSpan | Picture =>
  typeof inline !== 'string' && (inline.type === 'image' || (inline.type === 'math' && inline.display));

function paragraphOf(inlines: Inline[]): Block[] {
  const children = inlines
    .map((inline, index) => (typeof inline === 'string' && index === 0 ? inline.trimStart() : inline))
    .map((inline, index) => (typeof inline === 'string' && index === inlines.length - 1 ? inline.trimEnd() : inline))
    .filter((inline) => inline !== '');
  return children.length > 0 ? [{ type: 'paragraph', children }] : [];
}

/** Display math and pictures break out of their paragraph. */
function splitParagraph(inlines: Inline[]): Block[] {
  const blocks: Block[] = [];
  let start = 0;
  inlines.forEach((inline, index) => {
    if (!standsAlone(inline)) return;
    blocks.push(...paragraphOf(inlines.slice(start, index)), inline);
    start = index + 1;
  });
  return [...blocks, ...paragraphOf(inlines.slice(start))];
}

/** Markup is shown as it was written, but for the line break that table cells can't do without. */
const htmlAsText = (html: string) => html.replace(/<br\s*\/?>/gi, '\n');

/** Another host would learn who reads the text, and when: of its picture only the name is shown. */
function picture(url: string, alt?: string | null): Inline {
  if (isStoredFile(url)) return { type: 'image', url, alt: alt ?? '' };
  return alt || (/^https?:/i.test(url) ? url : '');
}

/** Texts that touch become one, which may then hold the whole of "H<sub>2</sub>O". */
function joined(inlines: Inline[]): Inline[] {
  const parts: Inline[] = [];
  for (const inline of inlines) {
    const last = parts.at(-1);
    if (typeof inline === 'string' && typeof last === 'string') parts.splice(-1, 1, last + inline);
    else parts.push(inline);
  }
  return parts.map((part) => (typeof part === 'string' ? withScripts(part) : part));
}

const matchIn = (inline: Inline | undefined, pattern: RegExp) =>
  typeof inline === 'string' ? (pattern.exec(inline)?.[0] ?? '') : '';

function keepSigns(inlines: Inline[]): Inline[] {
  const parts = [...inlines];
  inlines.forEach((inline, index) => {
    if (typeof inline === 'string' || inline.type !== 'math' || inline.display) return;
    if (guessSymbolCount(inline.tex) > MAX_SYMBOLS_WITH_SIGNS) return;
    const [before, after] = [parts[index - 1], parts[index + 1]];
    const opening = matchIn(before, OPENING_SIGNS);
    const closing = matchIn(after, CLOSING_SIGNS);
    if (opening) parts[index - 1] = (before as string).slice(0, -opening.length);
    if (closing) parts[index + 1] = (after as string).slice(closing.length);
    if (opening || closing) parts[index] = { type: 'unbroken', children: [opening, inline, closing] };
  });
  return parts;
}

export function toBlocks(markdown: string, flavour: MarkdownFlavour): Block[] {
  const tree = parseMarkdown(markdown, flavour);

  let definitions: Map<string, string> | undefined;

  function definedUrl(identifier: string): string {
    // Reversed, since the first definition of a name holds.
    definitions ??= new Map(
      descendantsOf(tree)
        .flatMap((node) => (node.type === 'definition' ? [[node.identifier, node.url] as const] : []))
        .reverse(),
    );
    return definitions.get(identifier) ?? '';
  }

  function toInline(node: PhrasingContent): Inline {
    switch (node.type) {
      case 'text':
        return node.value;
      case 'html':
        return htmlAsText(node.value);
      case 'break':
        return '\n';
      case 'inlineCode':
        return { type: 'code', text: node.value };
      case 'inlineMath':
        return { type: 'math', tex: node.value, display: /^(?:\$\$|\\\[|\\begin)/.test(sourceOf(node, markdown)) };
      case 'strong':
      case 'emphasis':
      case 'delete':
        return { type: node.type, children: toInlines(node.children) };
      case 'link':
        return { type: 'link', url: node.url, children: toInlines(node.children) };
      case 'linkReference':
        return { type: 'link', url: definedUrl(node.identifier), children: toInlines(node.children) };
      case 'image':
        return picture(node.url, node.alt);
      case 'imageReference':
        return picture(definedUrl(node.identifier), node.alt);
      case 'footnoteReference':
        return `[${node.label}]`;
    }
  }

  const toInlines = (nodes: PhrasingContent[]) => keepSigns(joined(nodes.map(toInline)));

  /** A formula that is still arriving shows as its source, and is typeset once it is whole. */
  function mathBlock(node: MathBlock): Block[] {
    const tex = texOf(node);
    const source = sourceOf(node, markdown).trimEnd();
    // Dollar signs alone may be a price range.
    if (!tex.trim()) return /^\$+$/.test(source) ? paragraphOf([source]) : [];
    const isClosed = source.endsWith('$$');
    return [
      isClosed ? { type: 'math', tex: tex.replace(/\${2,}\s*$/, ''), display: true } : { type: 'codeBlock', text: tex },
    ];
  }

  function toBlock(node: RootContent): Block[] {
    switch (node.type) {
      case 'paragraph':
        return splitParagraph(toInlines(node.children));
      case 'heading':
        return [{ type: 'heading', depth: node.depth, children: toInlines(node.children) }];
      case 'blockquote':
        return [{ type: 'blockquote', isRightToLeft: readsRightToLeft(node), blocks: node.children.flatMap(toBlock) }];
      case 'code':
        return [{ type: 'codeBlock', text: node.value }];
      case 'math':
        return mathBlock(node);
      case 'thematicBreak':
        return [{ type: 'thematicBreak' }];
      case 'html':
        return splitParagraph([htmlAsText(node.value)]);
      case 'list': {
        const start = node.ordered ? (node.start ?? 1) : undefined;
        const items = node.children.map((item) => ({
          checked: item.checked ?? undefined,
          isRightToLeft: readsRightToLeft(item),
          blocks: item.children.flatMap(toBlock),
        }));
        return [{ type: 'list', start, isLoose: node.spread ?? false, items }];
      }
      case 'table': {
        const align = node.align ?? [];
        const missingCells = node.children.reduce(
          (sum, row) => sum + Math.max(0, align.length - row.children.length),
          0,
        );
        if (missingCells > MAX_MISSING_CELLS) return [{ type: 'codeBlock', text: sourceOf(node, markdown) }];
        // Every row has as many cells as the header.
        const rows = node.children.map((row) =>
          align.map((_, column) => toInlines(row.children[column]?.children ?? [])),
        );
        return [{ type: 'table', isRightToLeft: readsRightToLeft(node), align, rows }];
      }
      case 'footnoteDefinition':
        return [{ type: 'paragraph', children: [`[${node.label}]`] }, ...node.children.flatMap(toBlock)];
      default:
        return [];
    }
  }

  return tree.children.flatMap(toBlock);
}
