import type { Nodes, Root, RootContent } from 'mdast';
import { cjkFriendlyExtension } from 'micromark-extension-cjk-friendly';
import type { Extension } from 'micromark-util-types';
import remarkGfm from 'remark-gfm';
import remarkMath from 'remark-math';
import remarkParse from 'remark-parse';
import { unified, type PluggableList, type Processor } from 'unified';
import { bracketMath } from '@/ui/richText/markdown/bracketMath';
import { dollarMath } from '@/ui/richText/markdown/dollarMath';
import { environmentMath } from '@/ui/richText/markdown/environmentMath';
import { boundedMarks, parseWithinBounds } from '@/ui/richText/markdown/parseWithinBounds';
import { parseKeepingBarsInMath } from '@/ui/richText/markdown/tableBars';

/** The extensions to CommonMark: GitHub's, and TeX. */
export type MarkdownFlavour = { gfm: boolean; math: boolean };

function syntax(extension: Extension) {
  return function (this: Processor) {
    (this.data().micromarkExtensions ??= []).push(extension);
  };
}

export function extensionsOf({ gfm, math }: MarkdownFlavour): PluggableList {
  // A single tilde means "about" or "up to", and strikes nothing out.
  const github: PluggableList = gfm ? [[remarkGfm, { singleTilde: false }]] : [];
  const emphasis = syntax(cjkFriendlyExtension());
  return [
    ...github,
    emphasis,
    ...(math ? [remarkMath, syntax(dollarMath), syntax(bracketMath), syntax(environmentMath)] : []),
    syntax(boundedMarks),
  ];
}

type Parsed = { text: string; tree: Root };

/** A streamed answer is read as it came and as it is shown, and other texts may be drawn in between. */
const REMEMBERED_TEXTS = 4;

/** Shorter texts are read whole, and don't push a growing answer out of memory. */
const LONG_TEXT = 400;

function createParser(flavour: MarkdownFlavour) {
  const processor = unified().use(remarkParse).use(extensionsOf(flavour));
  const parse = (text: string) => parseWithinBounds(text, (bounded) => processor.parse(bounded));
  const parseWhole = flavour.gfm && flavour.math ? (text: string) => parseKeepingBarsInMath(text, parse) : parse;
  let recent: Parsed[] = [];

  return (text: string): Root => {
    // A definition ("[1]: …") changes how text far above it reads.
    if (text.length < LONG_TEXT || text.includes(']:')) return parseWhole(text);
    const [best] = recent
      .map((earlier) => ({ earlier, ...settledPart(earlier, text) }))
      .sort((a, b) => b.offset - a.offset);
    const rest = parseWhole(text.slice(best?.offset));
    const tree = best?.offset ? continued(best, rest) : rest;
    const others = recent.filter(
      (earlier) => !(best?.offset && earlier === best.earlier && text.startsWith(earlier.text)),
    );
    recent = [{ text, tree }, ...others].slice(0, REMEMBERED_TEXTS);
    return tree;
  };
}

type SettledPart = { blocks: RootContent[]; offset: number; lines: number };

/**
 * The leading blocks of an earlier text that read the same in `text`. They end at a blank line, before a block
 * that is itself followed by another: the last one may yet turn out to belong to the one above it.
 */
function settledPart({ text: earlierText, tree: { children } }: Parsed, text: string): SettledPart {
  for (let index = children.length - 2; index > 0; index--) {
    const start = children[index]?.position?.start;
    const nextOffset = children[index + 1]?.position?.start.offset;
    if (start?.offset === undefined || !text.startsWith(earlierText.slice(0, nextOffset))) continue;
    if (text.endsWith('\n\n', start.offset)) {
      return { blocks: children.slice(0, index), offset: start.offset, lines: start.line - 1 };
    }
  }
  return { blocks: [], offset: 0, lines: 0 };
}

function continued({ blocks, offset, lines }: SettledPart, rest: Root): Root {
  function shift(node: Nodes) {
    if (node.position) {
      const { start, end } = node.position;
      const moved = (point: typeof start) => ({
        ...point,
        line: point.line + lines,
        offset: (point.offset ?? 0) + offset,
      });
      node.position = { start: node.type === 'root' ? start : moved(start), end: moved(end) };
    }
    if ('children' in node) node.children.forEach(shift);
  }
  shift(rest);
  return { ...rest, children: [...blocks, ...rest.children] };
}

const parsers = new Map<string, ReturnType<typeof createParser>>();

/** Of a text that grows, only the end is read again. Trees share their nodes, so never change one. */
export function parseMarkdown(text: string, flavour: MarkdownFlavour): Root {
  const id = `${flavour.gfm} ${flavour.math}`;
  const parser = parsers.get(id) ?? createParser(flavour);
  parsers.set(id, parser);
  return parser(text);
}
