import { extractImages, getDocumentProxy, getMeta } from 'unpdf';
import { withPrintedAccents } from '../../writing/cleaning/accents.ts';
import { locked, shifted, type Reading, type Run } from '../blocks.ts';
import { mathsFontOf, withFormulaSigns } from './formulas.ts';
import { withFractions } from './fractions.ts';
import { withLargeSigns } from './largeSigns.ts';
import { layOut } from './layout.ts';
import { withLigatures } from './ligatures.ts';
import { commonest, wordsOf, type Font, type Line, type Page, type Piece } from './lines.ts';
import { withoutOverprint } from './overprint.ts';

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
    const words = str.replace(/[\uffff\ufffe]/g, ' ');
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

/** The head of a page may be drawn from its outer end. */
const FARTHEST_BACK = 8;

/** In the order in which they are drawn, which follows the columns where the places don't. */
function linesOf(pieces: Piece[]) {
  const rows: Piece[][] = [];
  let anchor: Piece | undefined;
  for (const piece of pieces) {
    const isBlank = !piece.text.trim();
    const isLevel = anchor && Math.abs(piece.y - anchor.y) < Math.max(piece.size, anchor.size) * 0.6;
    if (anchor && (isBlank || (isLevel && anchor.left - piece.right < piece.size * FARTHEST_BACK))) {
      insert(piece, rows.at(-1) ?? []);
      if (!isBlank && piece.size > anchor.size) anchor = piece;
    } else if (!isBlank) rows.push([(anchor = piece)]);
  }
  return rows.map(lineOf);
}

const RIGHT_TO_LEFT = /[\p{sc=Arabic}\p{sc=Hebrew}]/u;

/** "13" may be drawn before the "Chapter" that stands in front of it. */
function insert(piece: Piece, row: Piece[]) {
  const isBehind = (other: Piece) => other.left > piece.right - piece.size * 0.1;
  const place = RIGHT_TO_LEFT.test(piece.text) ? -1 : row.findIndex(isBehind);
  row.splice(place < 0 ? row.length : place, 0, piece);
}

/** Word processors draw the bullets of their second level as an "o", far ahead of the first word. */
const GAP_BEHIND_BULLET = 0.8;

function withRoundBullet([first, ...rest]: Piece[]): Piece[] {
  if (!first) return rest;
  const next = rest.find((piece) => piece.text.trim());
  const isBullet = first.text.trim() === 'o' && next && next.left - first.right > next.size * GAP_BEHIND_BULLET;
  return [isBullet ? { ...first, text: '•' } : first, ...rest];
}

/** French print sets the mark of a footnote off from its word, by less than a blank. */
const leadsToFootnote = ({ text, left, right, y, size }: Piece, next: Piece | undefined) =>
  !text.trim() && right - left < size * 0.2 && next !== undefined && next.y < y - size * 0.1;

/** In a table, or behind a tab. */
const GAP_BETWEEN_CELLS = 1.5;

function lineOf(printed: Piece[]): Line {
  const row = withRoundBullet(printed).filter((piece, index, all) => !leadsToFootnote(piece, all[index + 1]));
  const inked = row.filter((piece) => piece.text.trim());
  const size = commonest(inked.map((piece) => [piece.size, piece.text.length])) ?? 0;
  const y = inked.find((piece) => piece.size === size)?.y ?? 0;

  const cells = inked.filter((piece, index) => {
    const before = inked[index - 1];
    return before && piece.left - before.right > size * GAP_BETWEEN_CELLS;
  });
  const runs = row.map((piece, index) => {
    const before = row[index - 1];
    const lift = piece.size < size * 0.85 ? (y - piece.y) / size : 0;
    if (Math.abs(lift) > 0.1 && piece.text.trim()) {
      return {
        text: before ? shifted(piece.text, lift > 0 ? 'raised' : 'lowered', before.text) : '',
        bold: piece.bold,
      };
    }
    // Beside a large first letter, two lines may be taken for one.
    const isNextLine = before && piece.left < before.right - size;
    const standsApart =
      before &&
      (isNextLine ||
        piece.left - before.right > size * 0.2 ||
        (/\p{L}{2}$/u.test(before.text) && piece.size > before.size * 1.5));
    const gap = cells.includes(piece) ? '\t' : standsApart ? ' ' : '';
    return { text: gap + piece.text, bold: piece.bold };
  });
  return {
    runs: withRunsJoined(runs),
    left: Math.min(...inked.map((piece) => piece.left)),
    right: Math.max(...inked.map((piece) => piece.right)),
    y,
    size,
    cellAt: cells.length === 1 ? cells[0]?.left : undefined,
    isTypewritten: inked.every((piece) => piece.isTypewriter),
  };
}

/** An accent and its letter may stand in two runs. */
function withRunsJoined(runs: Run[]) {
  const joined: Run[] = [];
  for (const run of runs) {
    const last = joined.at(-1);
    if (last && last.bold === run.bold) last.text += run.text;
    else joined.push(run);
  }
  return joined.map(({ text, bold }) => ({ bold, text: withPrintedAccents(text) }));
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
