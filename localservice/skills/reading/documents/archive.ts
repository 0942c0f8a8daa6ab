import { posix } from 'node:path';
import { strFromU8, unzipSync, type UnzipFileInfo } from 'fflate';
import { DomUtils } from 'htmlparser2';
import { MIB } from '../../../../src/contract/rules/uploadLimits.ts';
import { Unreadable } from '../blocks.ts';
import { parseMarkup } from './markup.ts';

const MAX_UNPACKED = 60 * MIB;

export type Element = ReturnType<typeof DomUtils.findAll>[number];
export type Parent = Element | ReturnType<typeof parseMarkup>;
export type Archive = ReturnType<typeof openArchive>;

/** Sizes are taken from the archive's directory before anything is unpacked, and pictures never are. */
export function openArchive(bytes: Uint8Array) {
  let total = 0;
  const files = unzipSync(bytes, {
    filter({ name, originalSize }) {
      if (!/\.(xml|rels|opf|x?html?)$/i.test(name)) return false;
      total += originalSize;
      if (total > MAX_UNPACKED) throw new Unreadable(`It unpacks to more than ${MAX_UNPACKED / MIB} MB of text.`);
      return true;
    },
  });
  const byName = new Map(Object.entries(files).map(([name, file]) => [plainName(name), file]));

  function text(path: string) {
    const file = byName.get(plainName(path));
    return file ? strFromU8(file) : '';
  }
  /** Programs store what is new to others twice. */
  function xml(path: string) {
    const document = parseMarkup(text(path), { xmlMode: true });
    allOf(document, 'Fallback').forEach(DomUtils.removeElement);
    return document;
  }
  /** Unpacked by itself, since all of them together may be large. */
  function picture(path: string): Uint8Array | undefined {
    const isWanted = (name: string) => PICTURE.test(name) && plainName(name) === plainName(path);
    const filter = ({ name, originalSize }: UnzipFileInfo) => isWanted(name) && originalSize <= MAX_UNPACKED;
    return Object.values(unzipSync(bytes, { filter }))[0];
  }
  return { text, xml, picture };
}

const PICTURE = /\/media\/.*\.(?:jpe?g|png)$/i;

const plainName = (path: string) =>
  posix
    .normalize(`/${path.replaceAll('\\', '/')}`)
    .slice(1)
    .toLowerCase();

/** Told by the archive's directory. */
export function hasPictures(bytes: Uint8Array) {
  const names: string[] = [];
  unzipSync(bytes, { filter: ({ name }) => names.push(name) < 0 });
  return names.some((name) => PICTURE.test(name));
}

/** Those of an office file in the order in which they came into it. */
export function picturesIn(bytes: Uint8Array) {
  const files = unzipSync(bytes, { filter: ({ name }) => PICTURE.test(name) });
  const inOrder = new Intl.Collator('en', { numeric: true });
  return Object.entries(files)
    .toSorted(([name], [other]) => inOrder.compare(name, other))
    .map(([, picture]) => picture);
}

/** Without the prefix of its namespace, which each program chooses freely. */
export const nameOf = ({ name }: Element) => name.slice(name.indexOf(':') + 1);

export const childrenOf = (parent: Parent | undefined, name?: string) =>
  (parent?.children ?? []).filter((node) => 'attribs' in node).filter((each) => !name || nameOf(each) === name);

export const childOf = (parent: Parent | undefined, name: string) => childrenOf(parent, name)[0];

export const allOf = (parent: Parent | undefined, name: string) =>
  DomUtils.findAll((each) => nameOf(each) === name, parent?.children ?? []);

export const textOf = (element: Parent['children'][number] | undefined) =>
  element ? DomUtils.textContent(element) : '';

/** Where the other files lie that the one at `path` names by these ids. */
export function relationsOf(archive: Archive, path: string) {
  const { dir, base } = posix.parse(path);
  return new Map(
    allOf(archive.xml(`${dir}/_rels/${base}.rels`), 'Relationship').map(({ attribs }) => [
      attribs.Id,
      posix.resolve('/', dir, attribs.Target ?? ''),
    ]),
  );
}

/** Word in a browser may call it "document2.xml". */
export function documentPath(archive: Archive) {
  const relations = allOf(archive.xml('_rels/.rels'), 'Relationship');
  const main = relations.find(({ attribs }) => attribs.Type?.endsWith('/officeDocument'));
  return main?.attribs.Target ?? 'word/document.xml';
}

/** The order of the slides is that of this list, whatever their files are called. */
export function slidePaths(archive: Archive) {
  const paths = relationsOf(archive, 'ppt/presentation.xml');
  return allOf(archive.xml('ppt/presentation.xml'), 'sldId').flatMap((id) => paths.get(id.attribs['r:id']) ?? []);
}

export const officeTitle = (archive: Archive) => textOf(allOf(archive.xml('docProps/core.xml'), 'title')[0]);
