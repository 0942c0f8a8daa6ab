/*
 * Makes blocks of files that hold nothing but text. Decoding stands apart from the two readers,
 * which take text that is already decoded: one splits it at blank lines and refuses any that holds
 * a NUL, the other finds out the separator and hands rows to `table`.
 */
import { table, Unreadable, type Reading } from '../blocks.ts';

const COLUMN_TITLES = /^(term|word|front|question|name|concept|key)s?$/i;

/** By its byte order mark or its declared charset; else as UTF-8 if it is that, and as older Western text if not. */
export function decodeText(bytes: Uint8Array, charset?: string) {
  const marked = { 'ff fe': 'utf-16le', 'fe ff': 'utf-16be' }[
    Array.from(bytes.subarray(0, 2), (byte) => byte.toString(16)).join(' ')
  ];
  try {
    const known = marked ?? charset;
    // Only the guess of UTF-8 is strict. With a known charset, bad bytes become U+FFFD, while a
    // label that `TextDecoder` doesn't know throws and ends below, too.
    return new TextDecoder(known, { fatal: known === undefined }).decode(bytes);
  } catch {
    return new TextDecoder('windows-1252').decode(bytes);
  }
}

export function readPlainText(text: string): Reading {
  if (text.includes('\0')) throw new Unreadable('It is not a text file.');
  const lines = text.replace(/\r\n?/g, '\n');
  return { blocks: lines.split(/\n{2,}/).map((block) => block.trimEnd()) };
}

export function readCsv(text: string): Reading {
  // Quoted cells go first, so that signs inside them don't count: `"a;b",c` leaves `,c`, and the
  // separator is a comma.
  const [firstLine = ''] = text.replace(/"[^"]*"/g, '').split('\n', 1);
  const separator = ['\t', ';'].find((sign) => firstLine.includes(sign)) ?? ',';
  const cell = new RegExp(`(?:"((?:[^"]|"")*)"|([^${separator}\\r\\n]*))(${separator}|\\r\\n?|\\n|$)`, 'g');

  const rows: string[][] = [[]];
  for (const [, quoted, bare = '', end] of text.matchAll(cell)) {
    rows.at(-1)?.push(quoted?.replaceAll('""', '"') ?? bare);
    if (end !== separator) rows.push([]);
  }
  return { blocks: table(rows, { hasTitles: COLUMN_TITLES.test(rows[0]?.[0]?.trim() ?? ''), isGlossary: true }) };
}
