/*
 * Turns the bytes of a Word archive into a title and a flat list of text blocks. readDocx gathers
 * the looks (styles, list indents and a reader for drawings) once and passes them down, and
 * blocksOf then walks the body, entering wrappers it doesn't know. Tables go to docxTables.ts,
 * which gets the text of a cell through readCell and so comes back to blocksOf; paragraphs become
 * runs in runsOf and then headings, list items or plain paragraphs in paragraphBlocks. Siblings
 * share one list of open points, so they must be handled in document order.
 */
import { heading, isAllBold, listItem, marked, paragraph, plain, shifted, type Reading, type Run } from '../blocks.ts';
import {
  allOf,
  childOf,
  childrenOf,
  documentPath,
  nameOf,
  officeTitle,
  openArchive,
  textOf,
  type Archive,
  type Element,
  type Parent,
} from './archive.ts';
import { diagramBlocks } from './diagrams.ts';
import { rowBlocks, tableBlocks, type Row } from './docxTables.ts';
import { officeMath } from './officeMath.ts';
import { picturedBlocks, type PicturedText } from './pictures.ts';
import { asSeen, signAt } from './symbolFonts.ts';
import { tabbedRows, typedLines, withColon } from './typedLines.ts';

/**
 * `level` counts headings from 1. An undefined `bold` or `indent` means that the style says
 * nothing, which differs from false or 0: the `??` chains that read them then go on to the next
 * source.
 */
type Style = { name: string; bold?: boolean; level?: number; isList: boolean; hasTitles: boolean; indent?: number };
/** `lists` tells how far each level of each list is set in. */
type Looks = {
  drawnIn: (paragraph: Element) => string[];
  styles: Map<string | undefined, Style>;
  lists: Map<string | undefined, (number | undefined)[]>;
};
/**
 * `indent` is in twentieths of a point. `list` stays undefined where only the paragraph's style
 * makes it a point.
 */
type Point = { list: string | undefined; level: number; indent: number };
/**
 * `shift.text` keeps the text as it was before it was raised or lowered, so that a following piece
 * can be joined to it and both shifted anew.
 */
type WrittenRun = Run & { underlined?: boolean; shift?: { height: string; text: string } };

/** Deleted text of tracked changes, and boxes beside the text. */
const SKIPPED = new Set(['del', 'moveFrom', 'txbxContent', 'pPr']);
const SIGNS: Record<string, string> = { br: '\n', cr: '\n', tab: '\t', noBreakHyphen: '-' };

/** Where the writer has taken a paragraph out of its list. */
const NO_LIST = '0';

const settingOf = (parent: Element | undefined, name: string) => childOf(parent, name)?.attribs['w:val'];

/** In twentieths of a point */
const USUAL_INDENT = 720;
/**
 * The slack when indents are compared: another list must be set in by more than this to count as
 * nested, and a paragraph may fall short by this much and still belong to a point.
 */
const LEAST_INDENT = 100;

/**
 * `w:start` wins over `w:left`, which only serves as its default. Without either the result is
 * undefined rather than 0, so that callers can fall back on the style or the list.
 */
function indentOf(properties: Element | undefined) {
  const { 'w:left': left, 'w:start': start = left } = childOf(properties, 'ind')?.attribs ?? {};
  return start === undefined ? undefined : Number(start);
}

/**
 * Has three outcomes: undefined without a `b` element, false where it is switched off, and true
 * otherwise, also for a bare `b` without a value.
 */
function boldOf(properties: Element | undefined) {
  return childOf(properties, 'b') && !['0', 'false', 'off'].includes(settingOf(properties, 'b') ?? '');
}

/** A link is underlined for another reason. */
const isUnderlined = (run: Element, properties: Element | undefined) =>
  (settingOf(properties, 'u') ?? 'none') !== 'none' &&
  !childOf(properties, 'rStyle') &&
  nameOf(run.parent as Element) !== 'hyperlink';

export function readDocx(bytes: Uint8Array, pictured?: PicturedText): Reading {
  const archive = openArchive(bytes);
  const path = documentPath(archive);
  const [body] = allOf(archive.xml(path), 'body');
  if (!body) throw new Error('The archive holds no document.');
  const looks = {
    drawnIn: (paragraph: Element) => [
      ...diagramBlocks(archive, path, paragraph),
      ...picturedBlocks(pictured, path, paragraph),
    ],
    styles: readStyles(archive.xml('word/styles.xml')),
    lists: readLists(archive.xml('word/numbering.xml')),
  };
  return { ...titleIn(archive, body, looks), blocks: blocksOf(body, looks) };
}

/** The one that its writer has set as such, if there is no other. */
function titleIn(archive: Archive, body: Element, looks: Looks) {
  // Blank title paragraphs drop out here, as the empty text becomes an empty array. With two or
  // more left, none is chosen and the title comes from the archive instead.
  const titles = childrenOf(body, 'p')
    .filter((each) => styleOf(each, looks)?.name === 'title')
    .flatMap((each) => plain(runsOf(each, looks)) || []);
  return titles.length === 1 ? { title: titles[0], isTitled: true } : { title: officeTitle(archive) };
}

/** The ids of styles are translated, but their names ("heading 1") are not. */
function readStyles(sheet: Parent): Looks['styles'] {
  return new Map(
    allOf(sheet, 'style').map((style) => {
      const name = settingOf(style, 'name')?.toLowerCase() ?? '';
      const properties = childOf(style, 'pPr');
      // Outline levels count from 0, and 9 stands for body text. So a style with outline 0 gets
      // level 1, while "heading 2" gets 2 from its name, which goes first.
      const outline = Number(settingOf(properties, 'outlineLvl') ?? 9);
      const named = name === 'title' ? 1 : Number(/^heading (\d)/.exec(name)?.[1]);
      const level = named || (outline < 9 ? outline + 1 : undefined);
      const isList = childOf(properties, 'numPr') !== undefined;
      const indent = indentOf(properties);
      const hasTitles = childrenOf(style, 'tblStylePr').some(
        (part) => part.attribs['w:type'] === 'firstRow' && boldOf(childOf(part, 'rPr')),
      );
      return [
        style.attribs['w:styleId'],
        { name, level, isList, hasTitles, indent, bold: boldOf(childOf(style, 'rPr')) },
      ];
    }),
  );
}

/**
 * A paragraph names a `num`, which in turn points to the `abstractNum` that holds the levels. Both
 * steps are resolved here, so a lookup by the paragraph's own id is enough later.
 */
function readLists(numbering: Parent): Looks['lists'] {
  const forms = new Map(
    allOf(numbering, 'abstractNum').map((form) => [
      form.attribs['w:abstractNumId'],
      childrenOf(form, 'lvl').map((level) => indentOf(childOf(level, 'pPr'))),
    ]),
  );
  return new Map(
    allOf(numbering, 'num').map((list) => [list.attribs['w:numId'], forms.get(settingOf(list, 'abstractNumId')) ?? []]),
  );
}

const FEWEST_ROWS = 3;

type TabbedTable = { rows: Row[]; paragraphs: Element[] };

/** Tables whose columns are set by tabs: in one paragraph, or with one for each row. */
function tabbedTables(elements: Element[], looks: Looks) {
  const tables: TabbedTable[] = [];
  let last: TabbedTable | undefined;
  for (const element of elements) {
    const isPlain = nameOf(element) === 'p' && allOf(element, 'tab').length > 1 && !styleOf(element, looks)?.level;
    const lines = isPlain ? tabbedRows(runsOf(element, looks, styleOf(element, looks)?.bold)) : [];
    const rows = lines.map((cells) =>
      cells.map((runs) => ({ blocks: [marked(runs)], isBold: () => isStressed(runs) })),
    );
    // A table grows only by paragraphs that give one row each, with as many cells as its first
    // row. One paragraph that gave four rows has 4 rows against 1 paragraph, so nothing is added
    // to it.
    const goesOn =
      rows.length === 1 && last?.rows.length === last?.paragraphs.length && last?.rows[0]?.length === rows[0]?.length;
    if (last && goesOn) {
      last.rows.push(...rows);
      last.paragraphs.push(element);
    } else if (rows.length > 0) tables.push((last = { rows, paragraphs: [element] }));
    else last = undefined;
  }
  // Shorter runs of rows are dropped here, and their paragraphs are then read as usual text.
  return tables.filter(({ rows }) => rows.length >= FEWEST_ROWS);
}

function blocksOf(parent: Element, looks: Looks): string[] {
  // Starts empty for each parent, so points in a cell or a box don't nest under those outside.
  const above: Point[] = [];
  // The first paragraph of a tabbed table carries all its rows and the others an empty array, so
  // the table is written once, at its start, and the rest give nothing.
  const tabbed = new Map(
    tabbedTables(childrenOf(parent), looks).flatMap(({ rows, paragraphs }) =>
      paragraphs.map((paragraph, index) => [paragraph, index === 0 ? rows : []]),
    ),
  );
  return childrenOf(parent).flatMap((element) => {
    const name = nameOf(element);
    const rows = tabbed.get(element);
    if (rows) return rows.length > 0 ? rowBlocks(rows) : [];
    if (name === 'tbl') return tableBlocks(element, (cell) => readCell(cell, looks), marksTitles(element, looks));
    if (name !== 'p') return SKIPPED.has(name) ? [] : blocksOf(element, looks);
    return [
      ...paragraphBlocks(element, looks, above),
      ...boxesIn(element).flatMap((box) => blocksOf(box, looks)),
      ...looks.drawnIn(element),
    ];
  });
}

/** The boxes that are tied to a paragraph. */
const boxesIn = (paragraph: Element) =>
  allOf(paragraph, 'txbxContent').filter((box) => {
    // Climbs from the box to the paragraph and stops early at a skipped element. A box within a
    // box is thus left out here, and is read when blocksOf goes through the outer one.
    let holder = box.parent as Element;
    while (holder !== paragraph && !SKIPPED.has(nameOf(holder))) holder = holder.parent as Element;
    return holder === paragraph;
  });

const readCell = (cell: Element, looks: Looks) => ({
  blocks: blocksOf(cell, looks).filter(Boolean),
  isBold() {
    const lines = childrenOf(cell, 'p').map((each) => runsOf(each, looks, styleOf(each, looks)?.bold));
    const signs = lines.flat().filter(({ text }) => text.trim());
    // A cell without visible text passes the second test, so an empty cell doesn't keep a row from
    // counting as bold.
    return lines.every(isStressed) && (signs.length === 0 || signs.some(({ bold, underlined }) => bold || underlined));
  },
});

/** By the table's own setting, or by the looks of its style. */
function marksTitles(element: Element, looks: Looks) {
  const properties = childOf(element, 'tblPr');
  const isStyled = childOf(properties, 'tblLook')?.attribs['w:firstRow'] === '1';
  return (
    childOf(childOf(childOf(element, 'tr'), 'trPr'), 'tblHeader') !== undefined ||
    (isStyled && looks.styles.get(settingOf(properties, 'tblStyle'))?.hasTitles === true)
  );
}

const styleOf = (element: Element, looks: Looks) => looks.styles.get(settingOf(childOf(element, 'pPr'), 'pStyle'));

/**
 * Whether something stands in the list of a point. Many go on with another list where they mean a list within the first, and
 * only its indent tells.
 */
const isWithin = ({ list, level, indent }: Point, point: Point) =>
  list === point.list ? level > point.level : indent > point.indent + LEAST_INDENT;

/** Nothing for a paragraph outside of any list. */
function pointOf(properties: Element | undefined, style: Style | undefined, { lists }: Looks): Point | undefined {
  const numbering = childOf(properties, 'numPr');
  const list = settingOf(numbering, 'numId');
  // The explicit "0" goes before the style, so a paragraph can leave a list that its style would
  // put it in.
  if (list === NO_LIST || !(numbering || style?.isList)) return undefined;
  const level = Number(settingOf(numbering, 'ilvl') ?? 0);
  // Without an indent in the list's form, each level counts as 720 further in: level 1 gives (1 +
  // 1) * 720 = 1440.
  const usual = lists.get(list)?.[level] ?? (level + 1) * USUAL_INDENT;
  return { list, level, indent: indentOf(properties) ?? usual };
}

/** Many number their titles as a list, with text between its points. */
const standsAlone = ({ previousSibling, nextSibling }: Element, looks: Looks) =>
  [previousSibling, nextSibling].every(
    (next) =>
      next && 'attribs' in next && nameOf(next) === 'p' && !pointOf(childOf(next, 'pPr'), styleOf(next, looks), looks),
  );

/** `above` holds the points under which a paragraph may stand. */
function paragraphBlocks(element: Element, looks: Looks, above: Point[]): string[] {
  const properties = childOf(element, 'pPr');
  const style = styleOf(element, looks);
  if (style?.name.startsWith('toc ')) return [];
  const runs = runsOf(element, looks, style?.bold);
  const text = plain(runs);
  if (!text) return [];
  if (style?.level) {
    // A heading closes all open points, so a list after it starts at depth 0 again.
    above.length = 0;
    return [heading(style.level, text)];
  }

  const point = pointOf(properties, style, looks);
  if (point && !(isTitle(runs) && standsAlone(element, looks))) {
    // Drops points until one is left that this one stands within; the number left is its depth.
    // After levels 0 and 1 of a list, a new level 0 removes both and gets depth 0. A point of
    // another list at 1440 stays under one at 720, as 1440 > 720 + 100.
    while (above.length > 0 && !isWithin(point, above.at(-1)!)) above.pop();
    above.push(point);
    return [listItem(withColon(runs), above.length - 1)];
  }
  const indent = (indentOf(properties) ?? style?.indent ?? 0) + LEAST_INDENT;
  // A paragraph closes the points that are set in further than itself. With an indent of 1400 it
  // counts as 1500 and stays under a point at 1440; without any it counts as 100 and closes one at
  // 720.
  while (above.length > 0 && indent < above.at(-1)!.indent) above.pop();
  // Underlined titles are made bold here, so that both kinds come out alike.
  return typedLines(runs).map((line) => paragraph(isTitle(line) ? line.map((run) => ({ ...run, bold: true })) : line));
}

const isStressed = (line: WrittenRun[]) =>
  isAllBold(line.map(({ text, bold, underlined }) => ({ text, bold: bold || underlined })));

/** Many underline their titles. */
const isTitle = (line: WrittenRun[]) => isStressed(line) && /\p{L}/u.test(plain(line));

function textIn(run: Element) {
  const font = childOf(childOf(run, 'rPr'), 'rFonts')?.attribs['w:ascii'];
  return childrenOf(run)
    .map((part) => {
      if (nameOf(part) === 't') return asSeen(textOf(part), font);
      if (nameOf(part) === 'sym') return signAt(part.attribs['w:char'] ?? '', part.attribs['w:font']);
      // Of a ruby only the base text is kept, without the reading beside it. Parts that aren't
      // known give no text.
      return nameOf(part) === 'ruby' ? textOf(childOf(part, 'rubyBase')) : (SIGNS[nameOf(part)] ?? '');
    })
    .join('');
}

const onOwnLine = (formulas: Run[]) => [{ text: '\n' }, ...formulas.flatMap((formula) => [formula, { text: '\n' }])];

/**
 * Nested elements add to the same `runs`, so a run inside a link can still see the one before it.
 */
function runsOf(parent: Element, looks: Looks, isBoldStyle = false, runs: WrittenRun[] = []) {
  for (const element of childrenOf(parent)) {
    const name = nameOf(element);
    if (name === 'oMath') runs.push({ text: officeMath(element) });
    else if (name === 'oMathPara') runs.push(...onOwnLine(runsOf(element, looks)));
    else if (name === 'r') {
      // The run's own bold setting goes first, even if it is false, then its character style, then
      // that of the paragraph.
      const properties = childOf(element, 'rPr');
      const height = settingOf(properties, 'vertAlign') ?? 'baseline';
      const where = height === 'superscript' ? 'raised' : 'lowered';
      // A power may come in several pieces.
      const begun = height !== 'baseline' && runs.at(-1)?.shift?.height === height ? runs.pop() : undefined;
      const text = (begun?.shift?.text ?? '') + textIn(element);
      // The earlier piece is already taken off, so the last run is now the base. For "x" with "1"
      // and "0" raised apart, the "1" is removed, and "10" is shifted as a whole behind "x".
      runs.push({
        text: height === 'baseline' ? text : shifted(text, where, runs.at(-1)?.text ?? ''),
        shift: { height, text },
        bold: boldOf(properties) ?? looks.styles.get(settingOf(properties, 'rStyle'))?.bold ?? isBoldStyle,
        underlined: isUnderlined(element, properties),
      });
    } else if (!SKIPPED.has(name)) runsOf(element, looks, isBoldStyle, runs);
  }
  return runs;
}
