/*
 * Reads a presentation slide by slide. The shapes of each slide become boxes, and what repeats
 * across slides is taken out before a title is sought among the rest. A slide then gives its
 * title, its other boxes and its tables, followed by diagrams and the text of pictures. Paths,
 * pages and boxes are matched by index, so a step may empty a slide's list but must not drop the
 * slide.
 */
import { code, heading, listItem, plain, shifted, table, type Reading, type Run } from '../blocks.ts';
import {
  allOf,
  childOf,
  childrenOf,
  nameOf,
  officeTitle,
  openArchive,
  relationsOf,
  slidePaths,
  textOf,
  type Element,
  type Parent,
} from './archive.ts';
import { diagramBlocks } from './diagrams.ts';
import { officeMath } from './officeMath.ts';
import { picturedBlocks, type PicturedText } from './pictures.ts';
import { asSeen } from './symbolFonts.ts';

/** The places of a slide's number, date, head and foot. */
const MARGINS = ['sldNum', 'dt', 'hdr', 'ftr'];

export function readPptx(bytes: Uint8Array, pictured?: PicturedText): Reading {
  const archive = openArchive(bytes);
  if (relationsOf(archive, 'ppt/presentation.xml').size === 0) throw new Error('The archive holds no presentation.');
  const slides = slidePaths(archive);
  const pages = slides.map((path) => archive.xml(path));
  const boxes = withoutRunningHeads(pages.map(boxesOf));
  // Only a centred title on the first slide counts. If it is missing or empty, `officeTitle` steps
  // in and `isTitled` is false.
  const opening = boxes[0]?.find(({ role }) => role === 'ctrTitle')?.words;
  return {
    title: opening || officeTitle(archive),
    isTitled: Boolean(opening),
    blocks: pages.flatMap((page, index) => [
      ...slideBlocks(boxes[index] ?? [], page),
      ...diagramBlocks(archive, slides[index]!, page),
      ...picturedBlocks(pictured, slides[index]!, page),
    ]),
  };
}

/** `place` is known of text that its writer put somewhere, outside the slide's layout. */
type Box = { role: string; words: string; lines: string[]; place?: { x: number; y: number } };

const boxesOf = (slide: Parent): Box[] =>
  allOf(slide, 'sp').map((shape) => {
    const [holder] = allOf(shape, 'ph');
    const { x, y } = allOf(shape, 'off')[0]?.attribs ?? {};
    return {
      role: holder?.attribs.type ?? '',
      words: wordsOf(shape),
      lines: isCode(shape)
        ? [code(allOf(shape, 'p').map(textOf).join('\n'))]
        : allOf(shape, 'p').map((each) => listItem(runsOf(each), Number(childOf(each, 'pPr')?.attribs.lvl ?? 0))),
      place: holder ? undefined : { x: Number(x), y: Number(y) },
    };
  });

/**
 * The lookahead keeps out names such as "Monotype Corsiva", a script font.
 */
const TYPEWRITER_FONT = /mono(?!type)|courier|consolas|menlo/i;

/** A box may set the font of all its text at once. */
function isCode(shape: Element) {
  const [usual] = allOf(allOf(shape, 'lstStyle')[0], 'latin');
  // Blank runs often keep another font and would spoil the test. The check of the length below is
  // needed because `every` is true of an empty list.
  const runs = allOf(shape, 'r').filter((run) => textOf(run).trim());
  const isTyped = (run: Element) => TYPEWRITER_FONT.test((allOf(run, 'latin')[0] ?? usual)?.attribs.typeface ?? '');
  return runs.length > 0 && runs.every(isTyped);
}

/** Programs that write slides type the name of the course and the number of the slide into boxes of their own. */
function withoutRunningHeads(slides: Box[][]) {
  const seen = new Set<string>();
  return slides.map((boxes, index) =>
    boxes.filter(({ words, place }) => {
      // Boxes that fill a place of the layout have no key and stay. Of "Biology" at the same point
      // on slides 1 and 2, the first is kept and the second dropped; a box that says "3" on the
      // third slide goes at first sight.
      const key = place && `${place.x} ${place.y} ${words}`;
      if (!key) return true;
      const isRepeated = seen.has(key) || words === String(index + 1);
      seen.add(key);
      return !isRepeated;
    }),
  );
}

const LONGEST_TITLE = 90;

/** Where the layout has no place for a title, the topmost line is one. */
function titleAmong(boxes: Box[]) {
  const named = boxes.filter(({ role }) => role === 'title' || role === 'ctrTitle');
  if (named.some(({ words }) => words)) return named;
  // Without a second placed box with words, the topmost one stays ordinary text, so that a slide's
  // only box isn't turned into a bare heading.
  const [top, next] = boxes
    .filter(({ place, words }) => place && words)
    .toSorted((a, b) => (a.place?.y ?? 0) - (b.place?.y ?? 0));
  // "Cell division" passes. "Cells divide." fails by its full stop, and "3.1" because it has no
  // two letters in a row.
  const isTitle =
    next && top?.lines.length === 1 && top.words.length <= LONGEST_TITLE && /\p{L}{2}.*[^.,;:]$/u.test(top.words);
  return isTitle ? [top] : [];
}

function slideBlocks(boxes: Box[], slide: Parent) {
  const titles = titleAmong(boxes);
  const rest = boxes.filter((box) => !titles.includes(box) && !MARGINS.includes(box.role));
  const tables = allOf(slide, 'tbl').flatMap((each) => {
    const rows = childrenOf(each, 'tr').map((row) => childrenOf(row, 'tc').map(wordsOf));
    return table(rows, { hasTitles: childOf(each, 'tblPr')?.attribs.firstRow === '1' });
  });
  return [...titles.map(({ words }) => heading(2, words)), ...rest.flatMap(({ lines }) => lines), ...tables];
}

/**
 * The space after each paragraph keeps its last word from running into the first word of the next.
 */
const wordsOf = (shape: Element) => plain(allOf(shape, 'p').flatMap((each) => [...runsOf(each), { text: ' ' }]));

function runsOf(line: Element) {
  const runs: Run[] = [];
  for (const part of childrenOf(line)) {
    const properties = childOf(part, 'rPr');
    const { b, baseline = '0' } = properties?.attribs ?? {};
    const font = (childOf(properties, 'sym') ?? childOf(properties, 'latin'))?.attribs.typeface;
    const words = asSeen(textOf(childOf(part, 't')), font);
    const text = nameOf(part) === 'br' ? ' ' : words + allOf(part, 'oMath').map(officeMath).join(' ');
    // The sign tells the direction: "30000" is raised, "-25000" lowered, and the default "0"
    // leaves the text as it is.
    const lift = parseInt(baseline);
    runs.push({
      text: lift ? shifted(text, lift > 0 ? 'raised' : 'lowered', runs.at(-1)?.text ?? '') : text,
      bold: b === '1' || b === 'true',
    });
  }
  return runs;
}
