// How a story goes, as what its parts say one after the other: "{count} thing cost {money} - ask cost {count} thing".
// Curly brackets keep a part, "-" is a stop that may be missing, and the other signs are those of a regular expression.
import type { Token } from './tokens.ts';

export function pattern(...ways: string[]) {
  const source = ways
    .join('|')
    .replaceAll('(', '(?:')
    .replaceAll(' - ', ' stop? ')
    .replace(/\{([a-z|]+)\}|[a-z]+/gi, (word, kept?: string) =>
      kept ? `(?:(?:${kept}):(\\d+);)` : `(?:${word}:\\d+;)`,
    )
    .replaceAll(' ', '');
  return new RegExp(`^(?:${source})$`);
}

/** The kept parts in the order of the text. */
export function partsOf(tokens: Token[], way: RegExp): Token[] | undefined {
  const text = tokens.map(({ role }, at) => `${role}:${at};`).join('');
  const found = way.exec(text);
  return found?.slice(1).flatMap((at) => (at === undefined ? [] : (tokens[Number(at)] ?? [])));
}
