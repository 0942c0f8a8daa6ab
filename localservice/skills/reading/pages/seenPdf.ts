// What a PDF doesn't say as text: scanned and drawn pages, and print that stands only in a page's pictures.
import { getResolvedPDFJS, renderPageAsImage, type getDocumentProxy } from 'unpdf';
import { endsInStop } from '../../../ground/language/sentences.ts';
import type { Run } from '../blocks.ts';
import { commonest, FEWEST_CHARACTERS, isBare, wordsOf, type Line, type Page } from './lines.ts';
import type { Photo } from './photos/eyes/strips.ts';
import { textOf } from './photos/photographedPage.ts';
import { cut, lookAt, MOST, type Box } from './photos/picturedText.ts';
import { BadlyWritten, linesInFigure, photoFrom, recognise } from './photos/recognition.ts';
import { isDrawn, isPicture, within, type Matrix } from './signs/drawn/drawing.ts';

export type Pdf = Awaited<ReturnType<typeof getDocumentProxy>>;
type PdfPage = Awaited<ReturnType<Pdf['getPage']>>;

/** Of a page that is looked at, in pixels. */
const LONGER_SIDE = 1920;
/** Of a scan's own pictures. An A4 page has 35 million at 600 dots an inch. */
const MOST_PIXELS = 2 ** 26;

/** Of a page's area. Smaller pictures are logos and signs, but a large one may come in strips. */
const LEAST = { all: 0.04, part: 0.004 };
/** Of a page's area. A scan takes that much. */
const WHOLE_PAGE = 0.8;
/** Of a scanned page's letters. More than a stamp isn't what the scanner read. */
const MOST_STAMPED = 0.2;
/** The way to draw text that is only there to be found. */
const INVISIBLE = 3;
/** So many words tell whether a scanner has read well, and of these so many must agree. */
const FEWEST_SEEN = 20;
const SHARE_AGREED = 0.7;
/** Of all signs. Where too little can be seen, its text must at least look like words. */
const SHARE_IN_WORDS = 0.35;
/** On so many pages, a picture in the same place is their ground, or a logo. */
const GROUND = 3;

/** As a picture, whether it was scanned, photographed or drawn. */
export async function seenPage(pdf: Pdf, number: number) {
  const { width, height } = (await pdf.getPage(number)).getViewport({ scale: 1 });
  return renderPageAsImage(pdf, number, {
    canvasImport: () => import('@napi-rs/canvas'),
    scale: LONGER_SIDE / Math.max(width, height),
    maxCanvasPixels: MOST_PIXELS,
  });
}

/** The pages of a document that is nothing but pictures, one by one. None of a long one. */
export async function* scansIn(pdf: Pdf) {
  if (pdf.numPages > MOST.looks) return;
  for (let number = 1; number <= pdf.numPages; number++) {
    const { items } = await (await pdf.getPage(number)).getTextContent();
    if (items.map((item) => ('str' in item ? item.str : '')).join('').length >= FEWEST_CHARACTERS) return;
  }
  for (let number = 1; number <= pdf.numPages; number++) yield seenPage(pdf, number);
}

/** The pages with what was seen on them, and what couldn't be read. */
export async function withSeenText(pdf: Pdf, pages: Page[], hasPictures: boolean) {
  const until = performance.now() + MOST.seconds * 1000;
  const bare: number[] = [];
  for (const [index, page] of pages.entries()) if (isBare(page) && (await hasDrawing(pdf, index + 1))) bare.push(index);
  // A few pages without text are a cover and plates.
  const empty = bare.length < pages.length / 4 ? [] : bare;
  const full = [...pages.keys()].filter((index) => !empty.includes(index));
  const found = hasPictures ? await picturesIn(pdf, full) : [];
  const scanned = found.filter(({ isScan }) => isScan).map(({ index }) => index);
  const sample = scanned[Math.floor(scanned.length / 2)];
  const isMisread = sample !== undefined && !(await isWellScanned(pdf, sample, pages[sample]!));
  const scans = isMisread ? [...empty, ...scanned].toSorted((a, b) => a - b) : empty;
  const size = commonest(
    pages
      .filter((page, index) => !isBare(page) && !scans.includes(index))
      .flatMap((page) => page.map((line): [number, number] => [line.size, line.right - line.left])),
  );
  const read = new Map<number, Page>();
  const unread: number[] = [];
  let seen = 0;
  const mayGoOn = () => seen < MOST.looks && performance.now() < until;

  for (const index of scans) {
    if (!mayGoOn()) break;
    seen++;
    try {
      const page = await recognise(await photoFrom(await seenPage(pdf, index + 1)), size);
      if (page.length > 0) read.set(index, page);
    } catch (error) {
      if (!(error instanceof BadlyWritten)) throw error;
      unread.push(index + 1);
    }
  }
  // Where next to nothing is typed, the few pages that could be read tell little of the rest.
  const isTyped = pages.some((page, index) => !scans.includes(index) && !isBare(page));
  if (!isTyped && unread.length > read.size) throw new BadlyWritten();
  const gaps = [
    ...(read.size > 0 && scans.length > seen ? [`Only its first ${seen} scanned pages were read.`] : []),
    ...(unread.length > 0 ? [`What is written on ${pagesIn(unread)} can't be read well enough to study from.`] : []),
  ];

  for (const [index, box] of largePictures(found.filter(({ isScan }) => !isScan))) {
    if (!mayGoOn()) break;
    seen++;
    read.set(index, await withPicturedText(pdf, index + 1, pages[index]!, box, size));
  }
  const textOn = (page: Page, index: number) => read.get(index) ?? (scans.includes(index) ? [] : page);
  return { pages: pages.map(textOn), gap: gaps.join(' ') };
}

async function hasDrawing(pdf: Pdf, number: number) {
  const page = await pdf.getPage(number);
  const commands = await page.getOperatorList();
  page.cleanup();
  return isDrawn(commands);
}

const pagesIn = (numbers: number[]) => `${numbers.length > 1 ? 'pages' : 'page'} ${numbers.join(', ')}`;

type Pictured = { index: number; boxes: Box[]; area: number; isScan: boolean };

async function picturesIn(pdf: Pdf, indices: number[]) {
  const found: Pictured[] = [];
  for (const index of indices) {
    const page = await pdf.getPage(index + 1);
    found.push({ index, ...(await picturesOn(page)) });
    page.cleanup();
  }
  return found;
}

/** Where on each page the large pictures stand. */
function largePictures(found: Pictured[]) {
  const nameOf = (box: Box) => Object.values(box).map(Math.round).join(' ');
  const alike = Map.groupBy(
    found.flatMap(({ boxes }) => boxes.map(nameOf)),
    (name) => name,
  );
  return found.flatMap(({ index, boxes, area }): [number, Box][] => {
    const own = boxes.filter((box) => alike.get(nameOf(box))!.length < GROUND && areaOf(box) > area * LEAST.part);
    if (own.reduce((sum, box) => sum + areaOf(box), 0) < area * LEAST.all) return [];
    return [[index, around(own)]];
  });
}

/** What a scanner has read and laid behind its pages may be worthless. The middle of one of them tells, as it is read anew. */
async function isWellScanned(pdf: Pdf, index: number, page: Page) {
  const text = page.map(wordsOf).join(' ');
  const own = wordsIn(text);
  const photo = await photoFrom(await seenPage(pdf, index + 1));
  const { width, height } = photo;
  const middle = cut(photo, { left: 0, right: width, top: height * 0.4, bottom: height * 0.65 }, 1);
  const seen = wordsIn((await linesInFigure(middle)).map(textOf).join(' '));
  if (seen.length < FEWEST_SEEN) return own.join('').length > text.length * SHARE_IN_WORDS;
  return seen.filter((word) => own.includes(word)).length > seen.length * SHARE_AGREED;
}

/** Those that stand by themselves, at most with a mark behind them. */
const wordsIn = (text: string): string[] => text.toLowerCase().match(/(?<!\S)[\p{L}\p{M}]{3,}(?=\p{P}?(?!\S))/gu) ?? [];

const areaOf = ({ left, right, top, bottom }: Box) => (right - left) * (bottom - top);

const around = (boxes: Box[]): Box => ({
  left: Math.min(...boxes.map(({ left }) => left)),
  right: Math.max(...boxes.map(({ right }) => right)),
  top: Math.min(...boxes.map(({ top }) => top)),
  bottom: Math.max(...boxes.map(({ bottom }) => bottom)),
});

/** In points from the top left. Each picture is drawn as a square that was stretched, turned and moved. */
async function picturesOn(page: PdfPage) {
  const { OPS } = await getResolvedPDFJS();
  const viewport = page.getViewport({ scale: 1 });
  const area = viewport.width * viewport.height;
  const { fnArray, argsArray } = await page.getOperatorList();
  const kept: (typeof state)[] = [];
  let state = { place: viewport.transform as Matrix, isInvisible: false };
  const boxes: Box[] = [];
  /** Letters in all, and those that can be seen. */
  const letters = { all: 0, seen: 0 };
  let isCovered = false;
  for (const [index, step] of fnArray.entries()) {
    const args = argsArray[index] as unknown[];
    if (step === OPS.save || step === OPS.paintFormXObjectBegin) kept.push({ ...state });
    if (step === OPS.restore || step === OPS.paintFormXObjectEnd) state = kept.pop() ?? state;
    if (step === OPS.transform) state.place = within(state.place, args as Matrix);
    if (step === OPS.paintFormXObjectBegin && args[0]) state.place = within(state.place, args[0] as Matrix);
    if (step === OPS.setTextRenderingMode) state.isInvisible = args[0] === INVISIBLE;
    if (step === OPS.showText) {
      const { length } = args[0] as unknown[];
      letters.all += length;
      if (!state.isInvisible) letters.seen += length;
    }
    if (!isPicture(step, OPS)) continue;
    const [a, b, c, d, e, f] = state.place;
    const [xs, ys] = [
      [e, e + a, e + c, e + a + c],
      [f, f + b, f + d, f + b + d],
    ];
    const inside = (value: number, end: number) => Math.min(end, Math.max(0, value));
    const box = {
      left: inside(Math.min(...xs), viewport.width),
      right: inside(Math.max(...xs), viewport.width),
      top: inside(Math.min(...ys), viewport.height),
      bottom: inside(Math.max(...ys), viewport.height),
    };
    boxes.push(box);
    if (areaOf(box) < area * WHOLE_PAGE) continue;
    isCovered = true;
    if (!(await isSeenThrough(page, args[0]))) letters.seen = 0;
  }
  return { boxes, area, isScan: isCovered && letters.seen < letters.all * MOST_STAMPED };
}

/** Its red, green and blue come with a fourth number. */
const WITH_OPACITY = 3;

/** Publishers lay a faint emblem over their pages. */
async function isSeenThrough({ objs, commonObjs }: PdfPage, name: unknown) {
  if (typeof name !== 'string') return false;
  const store = name.startsWith('g_') ? commonObjs : objs;
  const picture = await new Promise<{ kind?: number } | null>((resolve) => void store.get(name, resolve));
  return picture?.kind === WITH_OPACITY;
}

/** Labels of a figure stay out. Whole sentences and definitions come in where the picture stands. */
async function withPicturedText(pdf: Pdf, number: number, page: Page, box: Box, size = 10): Promise<Page> {
  const whole = await photoFrom(await seenPage(pdf, number));
  const scale = await hideOwnText(pdf, number, whole);
  const { passages } = await lookAt(cut(whole, box, scale), scale);
  return passages.reduce((result, { lines, texts }) => {
    const place = {
      left: box.left + Math.min(...lines.map(({ left }) => left)),
      right: box.left + Math.max(...lines.map(({ right }) => right)),
      y: box.top + lines[0]!.y,
    };
    const own = texts.map((text): Line => ({ ...place, runs: runsOf(text), size, pieces: [], opensEntry: true }));
    return result.toSpliced(placeFor(place, page, result), 0, ...own);
  }, page);
}

/** Paints over what the PDF says by itself, so that it isn't read again. Returns how many pixels a point has. */
async function hideOwnText(pdf: Pdf, number: number, { pixels, width, height }: Photo) {
  const page = await pdf.getPage(number);
  const viewport = page.getViewport({ scale: 1 });
  const scale = width / viewport.width;
  for (const item of (await page.getTextContent()).items) {
    if (!('str' in item) || !item.str.trim()) continue;
    const [, , c = 0, d = 0, e = 0, f = 0] = item.transform as number[];
    const size = Math.hypot(c, d);
    const [x = 0, y = 0] = viewport.convertToViewportPoint(e, f) as number[];
    const within = (place: number, end: number) => Math.min(end, Math.max(0, Math.round(place * scale)));
    const [left, right] = [within(x - size * 0.1, width), within(x + item.width + size * 0.1, width)];
    const [top, bottom] = [within(y - size, height), within(y + size * 0.35, height)];
    // In the colour of the ground beside it.
    const from = (top * width + left) * 3;
    const ground = pixels.slice(from, from + 3);
    for (let row = top; row < bottom; row++)
      for (let column = left; column < right; column++) pixels.set(ground, (row * width + column) * 3);
  }
  page.cleanup();
  return scale;
}

/** What layout wrote as Markdown goes through it again with the whole page. */
function runsOf(text: string): Run[] {
  if (text.startsWith('#')) return [{ text: text.replace(/^#+ /, ''), bold: true }];
  return text
    .replace(/^\s*- /, '• ')
    .split('**')
    .map((part, index) => ({ text: part, bold: index % 2 === 1 }));
}

type Place = { left: number; right: number; y: number };

/** Before what stands below it in its column, but never within a sentence. */
function placeFor(place: Place, page: Page, all: Page) {
  const column = page.filter(({ left, right }) => left < place.right && right > place.left);
  const below = column.find(({ y }) => y > place.y);
  const above = column.findLast(({ y }) => y <= place.y);
  let index = below ? all.indexOf(below) : above ? all.indexOf(above) + 1 : all.length;
  while (
    index > 0 &&
    index < all.length &&
    /^\p{Ll}/u.test(wordsOf(all[index]!)) &&
    !endsInStop(wordsOf(all[index - 1]!))
  )
    index++;
  return index;
}
