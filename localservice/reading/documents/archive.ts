import { posix } from 'node:path';
import { strFromU8, unzipSync } from 'fflate';
import { DomUtils, parseDocument } from 'htmlparser2';
import { MIB } from '../../../src/contract/rules/uploadLimits.ts';
import { Unreadable } from '../blocks.ts';

const MAX_UNPACKED = 60 * MIB;

export type Element = ReturnType<typeof DomUtils.findAll>[number];
export type Parent = Element | ReturnType<typeof parseDocument>;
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
  const byName = new Map(Object.entries(files).map(([name, file]) => [name.replaceAll('\\', '/').toLowerCase(), file]));

  function text(path: string) {
    const file = byName.get(posix.normalize(`/${path}`).slice(1).toLowerCase());
    return file ? strFromU8(file) : '';
  }
  /** Programs store what is new to others twice. */
  function xml(path: string) {
    const document = parseDocument(text(path), { xmlMode: true });
    allOf(document, 'Fallback').forEach(DomUtils.removeElement);
    return document;
  }
  return { text, xml };
}

/** Those of an office file in the order in which they came into it. */
export function picturesIn(bytes: Uint8Array) {
  const isPicture = (name: string) => /\/media\/.*\.(?:jpe?g|png)$/i.test(name);
  const files = unzipSync(bytes, { filter: ({ name }) => isPicture(name) });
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

export const officeTitle = (archive: Archive) => textOf(allOf(archive.xml('docProps/core.xml'), 'title')[0]);
