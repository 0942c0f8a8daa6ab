// Documents and slides of free office programs. Their parts have names of their own, but are those of a web page.
import type { Reading } from '../blocks.ts';
import {
  allOf,
  childOf,
  childrenOf,
  nameOf,
  openArchive,
  textOf,
  type Archive,
  type Element,
  type Parent,
} from './archive.ts';
import { htmlBlocks } from './html.ts';

const TAGS: Record<string, string> = { p: 'p', list: 'ul', 'list-item': 'li', table: 'table', 'table-row': 'tr' };
const SIGNS: Record<string, string> = { s: ' ', tab: ' ', 'line-break': '<br/>' };
/** Also the numbers of footnotes, and notes for whoever presents the slides. */
const SKIPPED = /^(?:tracked-changes|table-of-content|annotation|note|notes|sequence-decls|forms)$/;

type Looks = { archive: Archive; bold: Map<string | undefined, boolean> };

export function readOpenDocument(bytes: Uint8Array): Reading {
  const archive = openArchive(bytes);
  const content = archive.xml('content.xml');
  const [body] = allOf(content, 'body');
  if (!body) throw new Error('The archive holds no document.');
  const looks = { archive, bold: boldStyles([archive.xml('styles.xml'), content]) };
  return { title: textOf(allOf(archive.xml('meta.xml'), 'title')[0]), blocks: htmlBlocks(inHtml(body, looks, false)) };
}

/** A style looks as the one that it goes back to, unless it says otherwise. */
function boldStyles(sheets: Parent[]) {
  const styles = new Map(
    sheets.flatMap((sheet) => allOf(sheet, 'style')).map((style) => [style.attribs['style:name'], style]),
  );
  function isBold(style: Element | undefined): boolean {
    const weight = childOf(style, 'text-properties')?.attribs['fo:font-weight'];
    if (weight || !style) return weight === 'bold';
    const { 'style:parent-style-name': parent, 'style:name': name } = style.attribs;
    return parent !== name && isBold(styles.get(parent));
  }
  return new Map([...styles].map(([name, style]) => [name, isBold(style)]));
}

const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

function inHtml(parent: Element, looks: Looks, isBold: boolean): string {
  return parent.children
    .map((node) => {
      if ('attribs' in node) return elementInHtml(node, looks, isBold);
      const text = escaped(textOf(node));
      return isBold && text.trim() ? `<b>${text}</b>` : text;
    })
    .join('');
}

function elementInHtml(element: Element, looks: Looks, isBoldAround: boolean): string {
  const name = nameOf(element);
  if (SKIPPED.test(name)) return '';
  if (name === 'object') return looks.archive.text(`${element.attribs['xlink:href']}/content.xml`);
  if (element.attribs['presentation:class'] === 'title') return `<h2>${escaped(textOf(element))}</h2>`;
  const isBold = looks.bold.get(element.attribs['text:style-name']) ?? isBoldAround;
  const inner = SIGNS[name] ?? inHtml(element, looks, isBold);
  const tag =
    name === 'h'
      ? `h${element.attribs['text:outline-level'] ?? 1}`
      : name === 'table-cell'
        ? cellTag(element, looks)
        : TAGS[name];
  return tag ? `<${tag}>${inner}</${tag}>` : inner;
}

const cellTag = (cell: Element, { bold }: Looks) =>
  childrenOf(cell, 'p').every((line) => bold.get(line.attribs['text:style-name'])) ? 'th' : 'td';
