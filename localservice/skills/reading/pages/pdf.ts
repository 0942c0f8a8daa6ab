import { getDocumentProxy, getMeta } from 'unpdf';
import { locked, type Reading } from '../blocks.ts';
import { gridsIn, withoutRules, type Grid } from './layout/grids.ts';
import { layOut } from './layout/layout.ts';
import { isBare, type Font, type Page, type Piece } from './lines.ts';
import { linesOf } from './printedLines.ts';
import type { Pdf } from './seenPdf.ts';
import { drawnBy, fontsIn, isDrawn, type Matrix } from './signs/drawn/drawing.ts';
import { mathsFontOf, placesByName } from './signs/fonts/formulaFonts.ts';
import { withNumberedSigns } from './signs/fonts/numberedSigns.ts';
import { withSignsRead } from './signs/signs.ts';

/** Each has an object of its own, whose entries are never compressed. */
const PICTURE = /\/Subtype\s*\/Image/;
/** Among those of LaTeX, "SFSX1095" is a bold sans serif, and "LinLibertineTB" a bold book face. */
const BOLD_FONT = /bold|black|heavy|demi|-medi($|ital)|[a-z]bx|cmb\d|-bd|sf(b[il]|rb|s[ox]|xc)\d|^lin\p{L}+t[bz]i?$/iu;
/** Their letters are drawn as squares, ticks and arrows. */
const DINGBATS_FONT = /dingbats|wingdings|webdings/i;
const TYPEWRITER_FONT = /mono(?!type)|courier|consolas|menlo|nimbusmon|(cm|sf)tt/i;

type FontTold = { name?: string; composite?: boolean; type?: string; fontMatrix?: number[] };

export async function openPdf(bytes: Uint8Array, settings: Parameters<typeof getDocumentProxy>[1] = {}) {
  try {
    return await getDocumentProxy(new Uint8Array(bytes), { verbosity: 0, ...settings });
  } catch (error) {
    throw error instanceof Error && error.name === 'PasswordException' ? locked() : error;
  }
}

export async function readPdf(bytes: Uint8Array): Promise<Reading> {
  // Looking up a font draws the page, whose pictures aren't needed for that.
  const pdf = await openPdf(bytes, { maxImageSize: 1, fontExtraProperties: true });
  const fonts = new Map<string, Font>();
  const pages: Page[] = [];
  const grids: Grid[][] = [];
  let hasDrawnPages = false;
  for (let number = 1; number <= pdf.numPages; number++) {
    const printed = await piecesOf(pdf, number, fonts);
    pages.push(linesOf(printed.pieces));
    grids.push(printed.grids);
    hasDrawnPages ||= printed.isDrawn && isBare(pages.at(-1)!);
  }
  const title = (await getMeta(pdf)).info.Title;

  const hasPictures = PICTURE.test(Buffer.from(bytes).toString('latin1'));
  if (!hasPictures && !hasDrawnPages) return { title, blocks: layOut(pages, grids) };
  const { withSeenText } = await import('./seenPdf.ts');
  const seen = await withSeenText(await openPdf(bytes), pages, hasPictures);
  return { title, blocks: layOut(seen.pages, grids), gap: seen.gap };
}

async function piecesOf(pdf: Pdf, number: number, fonts: Map<string, Font>) {
  const page = await pdf.getPage(number);
  const written = (await page.getTextContent()).items.filter((item) => 'str' in item).filter((item) => item.str);

  const commands = await page.getOperatorList();
  const used = new Set([...written.map((item) => item.fontName), ...(await fontsIn(commands))]);
  for (const font of [...used].filter((name) => !fonts.has(name))) {
    const told = (page.commonObjs.has(font) ? page.commonObjs.get(font) : {}) as FontTold;
    const { name: fullName = '', composite: isNumbered, type, fontMatrix = [] } = told;
    // A part of a font has six letters of its own before its name.
    const name = fullName.replace(/^[A-Z]{6}\+/, '');
    fonts.set(font, {
      bold: BOLD_FONT.test(name),
      isTypewriter: TYPEWRITER_FONT.test(name),
      isDingbats: DINGBATS_FONT.test(name),
      maths: mathsFontOf(name),
      places: placesByName(name),
      madeFor: /\d+$/.exec(name)?.[0],
      isUnnamed: name === 'Type3',
      scale: type === 'Type3' ? (fontMatrix[0] ?? 0.001) * 1000 : 1,
      numbered: isNumbered ? fullName : undefined,
    });
  }
  const items = await withNumberedSigns(written, commands, fonts);

  // Word's font for formulas may have lost its name.
  for (const { str, fontName } of items) if (/[\u{1d434}-\u{1d467}]/u.test(str)) fonts.get(fontName)!.maths ??= 'word';

  const viewport = page.getViewport({ scale: 1 });
  const toPage = (x: number, y: number) => viewport.convertToViewportPoint(x, y) as number[];
  const pieces = items.flatMap(({ str, dir, transform, width, fontName, drop }): Piece[] => {
    const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = transform as number[];
    const [left = 0, y = 0] = toPage(e, f);
    const [aheadX = 0, aheadY = 0] = toPage(e + a, f + b);
    const size = Math.round(Math.hypot(c, d) * 2) / 2;
    const isSlanted = Math.abs(aheadY - y) > Math.abs(aheadX - left) * 0.3;
    const font = fonts.get(fontName) ?? { bold: false, isTypewriter: false };
    // Some of its numbers are those of letters that are read from the right.
    const text = font.maths === 'word' && dir === 'rtl' ? [...str].toReversed().join('') : str;
    // Watermarks and the labels of axes.
    return isSlanted || size === 0 || !text ? [] : [{ ...font, text, left, right: left + width, y, size, drop }];
  });
  const drawn = await drawnBy(commands, viewport.transform as Matrix, fonts);
  page.cleanup();
  const grids = gridsIn(drawn.boxes);
  const lines = withoutRules(drawn.bars, grids, drawn.boxes);
  return { pieces: withSignsRead(pieces, { ...drawn, bars: lines }, fonts), grids, isDrawn: await isDrawn(commands) };
}
