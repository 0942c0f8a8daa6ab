import { htmlBlocks } from './html.ts';

const HTML_TABLE = /^[ \t]*<table\b(?:(?!<\/table>)[^]){0,50000}<\/table>/gim;
/** A lesson may show how such a table is written. */
const CODE = /(^[ \t]*```(?:(?!^[ \t]*```)[^])*^[ \t]*```)/m;

/** Markdown may hold a table as web pages do, where its own signs don't suffice. */
export const withHtmlTablesRead = (text: string) =>
  text
    .split(CODE)
    .map((part, index) =>
      index % 2 > 0 ? part : part.replace(HTML_TABLE, (html) => `\n\n${htmlBlocks(html).join('\n\n')}\n\n`),
    )
    .join('');
