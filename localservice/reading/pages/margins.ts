import { bodySize, LARGER, wordsOf, type Line, type Page } from './lines.ts';

const PAGE_NUMBER = /^[-–— ]*(page |p\. )?(\d{1,4}|[ivx]{1,6})( ?(\/|of) ?\d{1,4})?[-–— ]*$/i;
const CONTENTS_ENTRY = /(\. ?){5}\s*[\divx, –-]+$/;

/** A foot may have two rows that stand apart, such as a note on the print run below the number of the page. */
const MOST_ROWS = 2;

/** Takes out running heads and feet, page numbers, and the lines of a table of contents. */
export function withoutMargins(pages: Page[], rows = MOST_ROWS): Page[] {
  const largest = bodySize(pages.flat()) * LARGER;
  const candidates = pages.flatMap((page, index) =>
    outerLines(page)
      .filter((line) => line.size <= largest)
      .map((line) => ({ line, index, signs: signsOf(line, index) })),
  );

  const pagesBySign = new Map<string, Set<number>>();
  for (const { index, signs } of candidates) {
    for (const sign of signs) pagesBySign.set(sign, (pagesBySign.get(sign) ?? new Set()).add(index));
  }
  const enough = pages.length < 6 ? 2 : 3;
  const recurs = (sign: string) => (pagesBySign.get(sign)?.size ?? 0) >= enough;
  const margins = new Set(
    candidates
      .filter(({ line, signs }) => PAGE_NUMBER.test(wordsOf(line)) || signs.some(recurs))
      .map(({ line }) => line),
  );

  const kept = pages.map((page) => page.filter((line) => !margins.has(line) && !CONTENTS_ENTRY.test(wordsOf(line))));
  return margins.size > 0 && rows > 1 ? withoutMargins(kept, rows - 1) : kept;
}

/** The top and the bottom row, where they stand apart from the rest. */
function outerLines(page: Page) {
  const sorted = page.toSorted((a, b) => a.y - b.y);
  return [sorted, sorted.toReversed()].flatMap((lines) => {
    const [outermost] = lines;
    if (!outermost) return [];
    const distance = (line: Line) => Math.abs(line.y - outermost.y) / outermost.size;
    const row = lines.filter((line) => distance(line) < 1.5);
    const next = lines[row.length];
    const innermost = row.at(-1) ?? outermost;
    return !next || distance(next) - distance(innermost) > 1.5 ? row : [];
  });
}

/** How many words a running head keeps beside the title of each section. */
const SHARED_WORDS = 4;
const MOST_WORDS_OF_HEAD = 14;

/** What a margin has in common with those of other pages: its words, or a number that counts along with the pages. */
function signsOf(line: Line, pageIndex: number) {
  const text = wordsOf(line);
  const numbers = [/^\d{1,4}\b/, /\b\d{1,4}$/].flatMap((place) => place.exec(text) ?? []);
  const words = text.replace(/\d+/g, '').split(' ');
  // Two sentences of a text may begin or end alike.
  const mayBeHead = words.length > SHARED_WORDS && words.length <= MOST_WORDS_OF_HEAD && !/[.!?]$/.test(text);
  const ends = mayBeHead ? [words.slice(0, SHARED_WORDS), words.slice(-SHARED_WORDS)] : [];
  return [
    `words ${words.join(' ')}`,
    ...ends.map((shared, place) => `end ${place} ${shared.join(' ')}`),
    ...numbers.map((number) => `count ${Number(number) - pageIndex}`),
  ];
}
