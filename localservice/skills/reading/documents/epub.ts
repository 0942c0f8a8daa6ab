import { posix } from 'node:path';
import { locked, type Reading } from '../blocks.ts';
import { allOf, openArchive, textOf } from './archive.ts';
import { htmlBlocks } from './html.ts';

export function readEpub(bytes: Uint8Array): Reading {
  const archive = openArchive(bytes);
  const packagePath = allOf(archive.xml('META-INF/container.xml'), 'rootfile')[0]?.attribs['full-path'];
  if (!packagePath) throw new Error('The archive holds no book.');

  // Fonts are often scrambled in books that are otherwise open.
  const encrypted = allOf(archive.xml('META-INF/encryption.xml'), 'CipherReference');
  if (encrypted.some(({ attribs }) => /\.x?html?$/i.test(attribs.URI ?? ''))) throw locked();

  const book = archive.xml(packagePath);
  const chapters = allOf(book, 'item').filter(({ attribs }) => !attribs.properties?.split(' ').includes('nav'));
  const addresses = new Map(chapters.map(({ attribs }) => [attribs.id, attribs.href?.replace(/#.*/, '')]));
  const inOrder = new Set(allOf(book, 'itemref').flatMap(({ attribs }) => addresses.get(attribs.idref) ?? []));

  return {
    title: textOf(allOf(book, 'title')[0]),
    isTitled: true,
    blocks: [...inOrder].flatMap((address) =>
      htmlBlocks(archive.text(posix.join(posix.dirname(packagePath), decodeURIComponent(address)))),
    ),
  };
}
