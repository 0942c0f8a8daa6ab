import { bodySize, LARGER, wordsOf, type Line, type Page } from './lines.ts';

const PAGE_NUMBER = /^[-–— ]*(page |p\. )?(\d{1,4}|[ivx]{1,6})( ?(\/|of) ?\d{1,4})?[-–— ]*$/i;
const CONTENTS_ENTRY = /(\. ?){5}\s*[\divx, –-]+$/;

/** On fewer pages, two lines may be alike by chance. */
const FEWEST_PAGES = 3;
/** Of all pages. Elsewhere than at their edges, lines may be alike on more of them. */
const SHARE_OF_PAGES = 1 / 3;

type Signed<Sign> = { line: Line; sign: Sign };

/** Takes out running heads and feet, page numbers, and the lines of a table of contents. */
export function withoutMargins(pages: Page[]): Page[] {
  const heads = outerLinesOf(pages).map((page) =>
    page.map((line) => ({ line, sign: wordsOf(line).replace(/\d+/g, '') })),
  );
  const text = without(
    pages,
    alikeIn(heads).flatMap((alike) => (alike.length < pages.length - 1 ? allButFirst(alike, pages) : alike)),
  );
  // However large and close to the text it is.
  const placed = text.map((page) => page.map((line) => ({ line, sign: `${Math.round(line.y / 3)} ${wordsOf(line)}` })));
  const inner = without(
    text,
    alikeIn(placed, pages.length * SHARE_OF_PAGES).flatMap((alike) => allButFirst(alike, pages)),
  );
  return without(inner, numbersIn(outerLinesOf(inner))).map((page) =>
    page.filter((line) => !CONTENTS_ENTRY.test(wordsOf(line))),
  );
}

function without(pages: Page[], lines: Line[]): Page[] {
  const gone = new Set(lines);
  return pages.map((page) => page.filter((line) => !gone.has(line)));
}

/** The lines that have the same sign on many pages, together. */
function alikeIn<Sign>(pages: Signed<Sign>[][], fewest = 0): Line[][] {
  const enough = Math.max(fewest, Math.min(pages.length, FEWEST_PAGES), 2);
  const signs = Map.groupBy(
    pages.flatMap((page, index) => page.map((each) => ({ ...each, index }))),
    ({ sign }) => sign,
  );
  return [...signs.values()]
    .filter((alike) => new Set(alike.map(({ index }) => index)).size >= enough)
    .map((alike) => alike.map(({ line }) => line));
}

/** What is as large as the text may be the title, or a point of a slide that grows from page to page. */
function allButFirst(alike: Line[], pages: Page[]) {
  const body = bodySize(pages.flat());
  return alike.filter((line, index) => index > 0 || line.size < body);
}

/** The numbers of the pages, alone or beside a title: they count along. */
function numbersIn(pages: Page[]) {
  const numbersOf = (line: Line) => [/^\d{1,4}\b/, /\b\d{1,4}$/].flatMap((place) => place.exec(wordsOf(line)) ?? []);
  const counted = pages.map((page, index) =>
    page.flatMap((line) => numbersOf(line).map((number) => ({ line, sign: Number(number) - index }))),
  );
  return [...pages.flat().filter((line) => PAGE_NUMBER.test(wordsOf(line))), ...alikeIn(counted).flat()];
}

/** The top and the bottom row of each page, where they stand apart from the rest and are no headings. */
function outerLinesOf(pages: Page[]) {
  const largest = bodySize(pages.flat()) * LARGER;
  return pages.map((page) => {
    const sorted = page.toSorted((a, b) => a.y - b.y);
    const rows = [sorted, sorted.toReversed()].flatMap((lines) => {
      const [outermost] = lines;
      if (!outermost) return [];
      const distance = (line: Line) => Math.abs(line.y - outermost.y) / outermost.size;
      const row = lines.filter((line) => distance(line) < 1.5);
      const next = lines[row.length];
      const innermost = row.at(-1) ?? outermost;
      return !next || distance(next) - distance(innermost) > 1.5 ? row : [];
    });
    return rows.filter((line) => line.size <= largest);
  });
}
