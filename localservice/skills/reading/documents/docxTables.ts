// Tables of a document. Students and teachers also use them to lay out whole pages.
import { heading, table } from '../blocks.ts';
import { childOf, childrenOf, nameOf, type Element } from './archive.ts';

/** A merged cell stands in each place that it covers, always as the same object. */
type Cell = { blocks: string[]; isBold: () => boolean };
export type Row = Cell[];

/** Word has no wider tables. */
const MOST_COLUMNS = 63;
/** In twentieths of a point: the usual margins of a cell, and a letter. */
const NARROWEST = 300;
const LONGEST_NAME = 80;
/** In columns */
const WIDE = 5;
/** A cell with more than that is a text by itself. */
const LONGEST_CELL = 1000;
const NOTHING: Cell = { blocks: [], isBold: () => true };

/** Forms wrap rows and cells in fields to fill in. */
const partsOf = (parent: Element, name: string): Element[] =>
  childrenOf(parent).flatMap((each) => {
    if (nameOf(each) === name) return [each];
    return /^(?:sdt|sdtContent|customXml)$/.test(nameOf(each)) ? partsOf(each, name) : [];
  });

function numberOf(properties: Element | undefined, name: string) {
  const number = Number(childOf(properties, name)?.attribs['w:val'] ?? 0);
  return Math.min(number || 0, MOST_COLUMNS);
}

function rowsOf(element: Element, readCell: (cell: Element) => Cell) {
  const rows: Row[] = [];
  for (const row of partsOf(element, 'tr')) {
    const cells = Array<Cell>(numberOf(childOf(row, 'trPr'), 'gridBefore')).fill(NOTHING);
    for (const each of partsOf(row, 'tc')) {
      const properties = childOf(each, 'tcPr');
      const merged = childOf(properties, 'vMerge');
      const above = merged && merged.attribs['w:val'] !== 'restart' ? rows.at(-1)?.[cells.length] : undefined;
      const cell = above ?? readCell(each);
      cells.push(...Array<Cell>(numberOf(properties, 'gridSpan') || 1).fill(cell));
    }
    rows.push(cells);
  }
  return withoutSlivers(rows, widthsOf(element));
}

const widthsOf = (element: Element) =>
  childrenOf(childOf(element, 'tblGrid'), 'gridCol').map((column) => Number(column.attribs['w:w'] ?? 0));

/**
 * Where the edges of cells were drawn by hand, those of two rows lie a few points apart, and Word counts a column between them.
 * No text fits into it, so a cell that reaches into one doesn't reach below the next title.
 */
function withoutSlivers(rows: Row[], widths: number[]) {
  const isSliver = (column: number) =>
    (widths[column] ?? 0) > 0 &&
    widths[column]! < NARROWEST &&
    rows.every((row) => !isFilled(row[column] ?? NOTHING) || [row[column - 1], row[column + 1]].includes(row[column]));
  const columns = [...widths.keys()].filter((column) => !isSliver(column));
  return widths.length > columns.length ? rows.map((row) => columns.flatMap((column) => row[column] ?? [])) : rows;
}

const isFilled = ({ blocks }: Cell) => blocks.length > 0;
const saysMore = ({ blocks }: Cell) => blocks.length > 1;
const isItem = (block: string) => /^ *- /.test(block);
const isHeading = (block: string) => block.startsWith('#');
const isTable = (block: string) => block.startsWith('| ');
const withoutMarks = (block: string) => block.replace(/^ *(?:#+|-) /, '').replaceAll('**', '');

const nameIn = ({ blocks }: Cell) => blocks.map(withoutMarks).join(' ');
const isName = (cell: Cell) => nameIn(cell).length <= LONGEST_NAME && !cell.blocks.some(isItem);

/** Its points and paragraphs in one line. */
const lineOf = ({ blocks }: Cell) =>
  blocks.map(withoutMarks).reduce((line, block) => {
    const goesOn = /[.:;,!?]$/.test(line) || /^\p{Ll}{2}/u.test(block);
    return line ? `${line}${goesOn ? ' ' : '; '}${block}` : block;
  }, '');

/** A band tells of the rows below it, entries name what they tell of, and other cells hold texts of their own. */
type Part = { kind: 'band' | 'entries' | 'texts'; rows: Row[] };

const areAlike = (row: Row, other: Row) =>
  row.length === other.length &&
  row.every((cell, column) => (cell === row[column - 1]) === (other[column] === other[column - 1]));

function partsIn(rows: Row[]) {
  const parts: Part[] = [];
  for (const row of rows) {
    const [first, ...others] = new Set(row.filter(isFilled));
    if (!first) continue;
    const last = parts.at(-1);
    const isBand = others.length === 0 && (last?.kind !== 'entries' || row.every((cell) => cell === first));
    const goesOn = last && last.rows.length > 1 && isTitled(last.rows) && areAlike(row, last.rows[0]!);
    const isText = saysMore(first) && !isName(first) && !goesOn;
    const kind = isBand ? 'band' : isText ? 'texts' : 'entries';
    if (!isBand && kind === last?.kind) last.rows.push(row);
    else parts.push({ kind, rows: [row] });
  }
  return parts;
}

const blocksIn = (cells: Row) => [...new Set(cells)].flatMap(({ blocks }) => blocks);

/** Behind the table, a heading in a cell would go on. So a title opens a list wherever its cell holds one or short lines. */
function underTitle(title: string, lines: string[]) {
  const areShort = lines.every((line) => isItem(line) || line.length <= LONGEST_NAME);
  if (!title || !areShort || lines.length === 0) return [...(title ? [heading(4, title)] : []), ...lines];
  const isOutline = !lines.every(isItem);
  return [
    /[:?!]$/.test(title) ? title : `${title}:`,
    ...lines.map((line) => (isItem(line) ? `${isOutline ? '  ' : ''}${line}` : `- ${line}`)),
  ];
}

function ownBlocks({ blocks }: Cell) {
  const isTitle = (block: string, index: number) =>
    isHeading(block) || (index === 0 && isItem(block) && blocks.slice(1).every((other) => /^ +- /.test(other)));
  const starts = blocks.flatMap((block, index) => (isTitle(block, index) ? [index] : []));
  const opening = blocks.slice(0, starts[0]);
  return [
    ...opening,
    ...starts.flatMap((start, index) =>
      underTitle(withoutMarks(blocks[start]!), blocks.slice(start + 1, starts[index + 1])),
    ),
  ];
}

const textsIn = (cells: Row) => [...new Set(cells)].flatMap(ownBlocks);

/** "Advantages" beside "Disadvantages", each above its list */
const belowTitles = (titles: Row, rows: Row[]) =>
  [...new Set(titles)].flatMap((title) =>
    underTitle(nameIn(title), textsIn(rows.flatMap((row) => row.filter((_, column) => titles[column] === title)))),
  );

/** Texts of a row, each below the title of its column. What is merged tells of the whole row. */
function belowNameAndTitles(titles: Row, [name = NOTHING, ...cells]: Row) {
  const titlesOf = (cell: Cell) => new Set(titles.slice(1).filter((_, column) => cells[column] === cell));
  const below = (title: Cell) => cells.filter((cell) => titlesOf(cell).size === 1 && titlesOf(cell).has(title));
  const deeper = (blocks: string[]) => blocks.map((block) => block.replace(/^#+(?= )/, '######'));
  return [
    heading(4, nameIn(name)),
    ...deeper(textsIn(cells.filter((cell) => titlesOf(cell).size > 1))),
    ...[...new Set(titles.slice(1))].flatMap((title) => {
      const texts = textsIn(below(title));
      return texts.length > 0 ? [heading(5, nameIn(title)), ...deeper(texts)] : [];
    }),
  ];
}

/** Without columns that are empty, or part of the one before. */
function withoutIdleColumns(rows: Row[]) {
  const columns = [...(rows[0]?.keys() ?? [])].filter(
    (column) =>
      rows.some((row) => isFilled(row[column] ?? NOTHING)) && rows.some((row) => row[column] !== row[column - 1]),
  );
  return rows.map((row) => columns.map((column) => row[column] ?? NOTHING));
}

const withoutRepeatedRows = (rows: Row[]) =>
  rows.filter((row, index) => row.some((cell, column) => cell !== rows[index - 1]?.[column]));

/** "Pressure – millibars", or a whole sentence */
const speaksForItself = (cell: Cell) => /\p{L}(?: ?:| [=–—-]) |\.$/u.test(lineOf(cell));

/** Two lists of terms side by side, as their bold words tell. */
const arePairs = (rows: Row[]) =>
  rows.every(
    (row) => row.length === 4 && row.every((cell, column) => !isFilled(cell) || cell.isBold() === (column % 2 === 0)),
  );

/** Names above what says more than they do, and which don't come back below. */
function areNamesOf(titles: Row, rows: Row[]) {
  const [, ...columns] = titles.map((title, column) => {
    const cells = rows.map((row) => lineOf(row[column] ?? NOTHING));
    const name = nameIn(title);
    return { name, longest: Math.max(...cells.map((cell) => cell.length)), isAlone: !cells.includes(name) };
  });
  const sumOf = (lengths: number[]) => lengths.reduce((sum, length) => sum + length, 0);
  return (
    titles.every((title) => isFilled(title) && isName(title)) &&
    columns.every(({ name, longest, isAlone }) => isAlone && longest >= name.length) &&
    sumOf(columns.map(({ longest }) => longest)) > 2 * sumOf(columns.map(({ name }) => name.length))
  );
}

/** In bold, or with a first cell that is empty or names both ways: "Case\Number". */
function isMarkedAsTitles([corner = NOTHING, ...others]: Row) {
  if (others.length < 2) return corner.isBold() && others.every(({ isBold }) => isBold());
  return !isFilled(corner) || /^[^$\\]+\\[^$\\]+$/.test(nameIn(corner)) || others.every(({ isBold }) => isBold());
}

/** Many don't mark their titles, though without any, nobody could tell many columns apart. */
const isTitled = ([titles = [], ...rows]: Row[]) =>
  isMarkedAsTitles(titles) ||
  (titles.length >= WIDE &&
    !rows.some((row) => row.some((cell, column) => column > 0 && isFilled(cell) && cell === titles[column]))) ||
  (titles.length > 2 && areNamesOf(titles, rows));

/** What a merged cell says holds for all that it covers. Without titles, it is said once. */
const writtenTable = (rows: Row[], hasTitles: boolean) =>
  table(
    withoutRepeatedRows(rows).map((row, index) =>
      row
        .filter((cell, column) => hasTitles || cell !== row[column - 1])
        .map((cell, column) => (column === 0 || (hasTitles && index === 0) ? nameIn(cell) : lineOf(cell))),
    ),
    { hasTitles },
  );

function entriesIn(rows: Row[], titles: Row | undefined) {
  const cells = rows.flat().filter(isFilled);
  if (rows.every((row) => row.length < 2) || (!titles && cells.every(speaksForItself))) return blocksIn(cells);
  if (!titles && arePairs(rows))
    return [0, 2].flatMap((column) =>
      writtenTable(
        rows.map((row) => row.slice(column, column + 2)),
        false,
      ),
    );
  const isLong = (cell: Cell) => lineOf(cell).length > LONGEST_CELL || cell.blocks.some(isTable);
  if (!cells.some(isLong) && (titles || !cells.some(saysMore)))
    return writtenTable(titles && titles !== rows[0] ? [titles, ...rows] : rows, titles !== undefined);
  if (titles) return rows.filter((row) => row !== titles).flatMap((row) => belowNameAndTitles(titles, row));
  return rows.flatMap((row) => {
    const [first = NOTHING, ...others] = new Set(row);
    if (!row.some(saysMore)) return writtenTable([row], false);
    const isPlain = !saysMore(first) && !nameIn(first).includes('$');
    return isPlain ? underTitle(nameIn(first), textsIn(others)) : textsIn(row);
  });
}

export const tableBlocks = (element: Element, readCell: (cell: Element) => Cell, hasTitles: boolean) =>
  rowBlocks(rowsOf(element, readCell), hasTitles);

/** `hasTitles` tells that the table's form marks its first row. */
export function rowBlocks(rows: Row[], hasTitles = false) {
  let titles: Row | undefined;
  const parts = partsIn(rows);
  return parts.flatMap(({ kind, rows }, index) => {
    const [top = []] = rows;
    if (kind === 'band') return blocksIn(top);
    const isTitle = (part?: Part) =>
      part?.kind === 'entries' && part.rows.length === 1 && !part.rows[0]!.some(saysMore);
    const above = parts[index - 1];
    if (kind === 'texts') return isTitle(above) ? belowTitles(above!.rows[0]!, rows) : rows.flatMap(textsIn);
    if (parts[index + 1]?.kind === 'texts' && isTitle(parts[index])) return [];

    // A cell beside all rows is their title.
    const label = rows.length > 1 && rows.every(([first]) => first === top[0]) ? top[0]! : NOTHING;
    const entries = withoutIdleColumns(rows.map((row) => row.map((cell) => (cell === label ? NOTHING : cell))));
    const goesOn = titles?.length === entries[0]?.length;
    const hasOwn = (hasTitles && index === 0) || (goesOn ? isMarkedAsTitles(entries[0]!) : isTitled(entries));
    if (hasOwn) titles = entries[0];
    else if (!goesOn) titles = undefined;
    return [...label.blocks, ...entriesIn(entries, titles)];
  });
}
