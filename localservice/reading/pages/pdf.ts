import { extractImages, getDocumentProxy, getMeta } from 'unpdf';
import { locked, type Reading } from '../blocks.ts';
import { mathsFontOf, withFormulaSigns } from './formulas.ts';
import { withFractions } from './fractions.ts';
import { withLargeSigns } from './largeSigns.ts';
import { layOut } from './layout.ts';
import { withLigatures } from './ligatures.ts';
import { commonest, wordsOf, type Font, type Page, type Piece } from './lines.ts';
import { withoutOverprint } from './overprint.ts';
import { linesOf } from './printedLines.ts';

type Pdf = Awaited<ReturnType<typeof getDocumentProxy>>;

const MAX_SCANNED_PAGES = 60;
/** A scanner's stamp is text, but doesn't make the page one of text. */
const FEWEST_CHARACTERS = 40;
/** Among those of LaTeX, "SFSX1095" is a bold sans serif, and "LinLibertineTB" a bold book face. */
const BOLD_FONT =
  /bold|black|heavy|demi|-medi($|ital)|[a-z]bx|cmb\d|-bd|sf(b[il]|rb|s[ox]|xc)\d|^(.{6}\+)?lin\p{L}+t[bz]i?$/iu;
/** Their letters are drawn as squares, ticks and arrows. */
const DINGBATS_FONT = /dingbats|wingdings|webdings/i;
const TYPEWRITER_FONT = /mono(?!type)|courier|consolas|menlo|nimbusmon|(cm|sf)tt/i;

async function open(bytes: Uint8Array, settings: Parameters<typeof getDocumentProxy>[1] = {}) {
  try {
    return await getDocumentProxy(new Uint8Array(bytes), { verbosity: 0, ...settings });
  } catch (error) {
    throw error instanceof Error && error.name === 'PasswordException' ? locked() : error;
  }
}

export async function readPdf(bytes: Uint8Array): Promise<Reading> {
  // Looking up a font draws the page, whose pictures aren't needed for that.
  const pdf = await open(bytes, { maxImageSize: 1, fontExtraProperties: true });
  const fonts = new Map<string, Font>();
  const pages: Page[] = [];
  for (let number = 1; number <= pdf.numPages; number++)
    pages.push(linesOf(withFractions(await piecesOf(pdf, number, fonts))));
  const title = (await getMeta(pdf)).info.Title;

  const bare = [...pages.keys()].filter(
    (index) => (pages[index] ?? []).map(wordsOf).join('').length < FEWEST_CHARACTERS,
  );
  // A few pages without text are a cover and plates.
  if (bare.length < pages.length / 4) return { title, blocks: layOut(pages) };

  const scans = await recogniseScans(await open(bytes), bare.slice(0, MAX_SCANNED_PAGES), commonSize(pages, bare));
  const isCut = scans.size > 0 && bare.length > MAX_SCANNED_PAGES;
  return {
    title,
    blocks: layOut(pages.map((page, index) => scans.get(index) ?? page)),
    gap: isCut ? `Only its first ${MAX_SCANNED_PAGES} scanned pages were read.` : undefined,
  };
}

const commonSize = (pages: Page[], bare: number[]) =>
  commonest(
    pages
      .flatMap((page, index) => (bare.includes(index) ? [] : page))
      .map((line) => [line.size, line.right - line.left]),
  );

async function piecesOf(pdf: Pdf, number: number, fonts: Map<string, Font>) {
  const page = await pdf.getPage(number);
  const items = (await page.getTextContent()).items.filter((item) => 'str' in item).filter((item) => item.str);

  const newFonts = new Set(items.map((item) => item.fontName).filter((font) => !fonts.has(font)));
  if (newFonts.size > 0) await page.getOperatorList();
  for (const font of newFonts) {
    const { name = '' } = (page.commonObjs.has(font) ? page.commonObjs.get(font) : {}) as { name?: string };
    fonts.set(font, {
      bold: BOLD_FONT.test(name),
      isTypewriter: TYPEWRITER_FONT.test(name),
      isDingbats: DINGBATS_FONT.test(name),
      maths: mathsFontOf(name),
    });
  }

  const viewport = page.getViewport({ scale: 1 });
  const pieces = items.flatMap(({ str, transform, width, fontName }): Piece[] => {
    const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = transform as number[];
    const [left = 0, y = 0] = viewport.convertToViewportPoint(e, f) as number[];
    const [aheadX = 0, aheadY = 0] = viewport.convertToViewportPoint(e + a, f + b) as number[];
    const size = Math.round(Math.hypot(c, d) * 2) / 2;
    const isSlanted = Math.abs(aheadY - y) > Math.abs(aheadX - left) * 0.3;
    const font = fonts.get(fontName);
    // Before a figure, a soft hyphen is a minus: "10⁻⁴".
    const words = str.replace(/[\uffff\ufffe]/g, ' ').replace(/\u00ad(?=\d)/g, '-');
    const text = font?.maths ? words : withLigatures(words);
    const piece = {
      bold: false,
      isTypewriter: false,
      ...font,
      text: font?.isDingbats ? text.replace(/[àè]/g, '→').replace(/[\p{L}\p{Cc}]/gu, '•') : text,
      left,
      right: left + width,
      y,
      size,
    };
    // Watermarks and the labels of axes.
    return isSlanted || size === 0 ? [] : [piece];
  });
  page.cleanup();
  return withLargeSigns(withFormulaSigns(withoutOverprint(pieces)));
}

/** A scanned page is one large picture. */
async function scanOn(pdf: Pdf, number: number) {
  const page = await pdf.getPage(number);
  const { width, height } = page.getViewport({ scale: 1 });
  const pictures = await extractImages(pdf, number);
  page.cleanup();
  return pictures
    .filter(({ bounds }) => bounds.width * bounds.height > (width * height) / 4)
    .toSorted((a, b) => b.data.length - a.data.length)[0];
}

async function recogniseScans(pdf: Pdf, indexes: number[], size: number | undefined) {
  const { recognise } = await import('./recognition.ts');
  const scans = new Map<number, Page>();
  for (const index of indexes) {
    const scan = await scanOn(pdf, index + 1);
    const lines = scan ? await recognise(scan.data, { raw: scan, size }) : [];
    if (lines.length > 0) scans.set(index, lines);
  }
  return scans;
}

/** The pages of a document that is nothing but pictures, one by one. None of a long one. */
export async function* scansIn(bytes: Uint8Array) {
  const pdf = await open(bytes);
  if (pdf.numPages > MAX_SCANNED_PAGES) return;
  for (let number = 1; number <= pdf.numPages; number++) {
    const { items } = await (await pdf.getPage(number)).getTextContent();
    if (items.map((item) => ('str' in item ? item.str : '')).join('').length >= FEWEST_CHARACTERS) return;
  }
  for (let number = 1; number <= pdf.numPages; number++) {
    const scan = await scanOn(pdf, number);
    if (scan) yield scan;
  }
}
