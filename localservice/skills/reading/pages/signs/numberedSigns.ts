// Some programs tell false letters of a font, while its own numbers tell the right ones.
import { getResolvedPDFJS } from 'unpdf';
import { withSetLetters } from '../../formulaText.ts';
import type { Font } from '../lines.ts';
import type { Commands, Glyph } from './drawing.ts';
import { withSignsOf } from './fontSigns.ts';

type TextItem = { str: string; fontName: string };

/** Most fonts have their letters in the usual order, but begin with the blank as their third sign. */
const ORDERED_FROM = 29;
const LAST_ORDERED = 0x7e - ORDERED_FROM;
/** So many letters in that order aren't there by chance. */
const FEWEST_ORDERED = 5;
/** A letter of a formula that is told twice, and one that isn't told at all. */
const MISTOLD = /^(?:([\u{1d400}-\u{1d7ff}ℎ])\1|\ufffd)$/u;

const isInked = ({ unicode }: Glyph) => unicode.trim() !== '';
const isOrdered = ({ unicode, originalCharCode }: Glyph) => unicode.charCodeAt(0) === originalCharCode + ORDERED_FROM;

async function drawnWith(fonts: Map<string, Font>, { fnArray, argsArray }: Commands) {
  const { OPS } = await getResolvedPDFJS();
  const drawn = new Map<string, Glyph[]>();
  const kept: string[] = [];
  let font = '';
  for (const [index, command] of fnArray.entries()) {
    const [first] = (argsArray[index] ?? []) as never[];
    if (command === OPS.setFont) font = first!;
    else if (command === OPS.save || command === OPS.paintFormXObjectBegin) kept.push(font);
    else if (command === OPS.restore || command === OPS.paintFormXObjectEnd) font = kept.pop() ?? font;
    else if (command === OPS.showText && fonts.get(font)?.numbered) {
      const signs = drawn.get(font) ?? [];
      drawn.set(font, signs);
      for (const glyph of first! as (Glyph | number | null)[])
        if (glyph !== null && typeof glyph === 'object' && isInked(glyph)) signs.push(glyph);
    }
  }
  return drawn;
}

/** What is written with the font, sign by sign. It holds the same signs as were drawn, with blanks between them. */
function reread(text: string, glyphs: Glyph[], signOf: (glyph: Glyph) => string) {
  let [read, rest] = ['', text];
  while (rest) {
    const [blank = ''] = /^\s*/.exec(rest)!;
    read += blank;
    rest = rest.slice(blank.length);
    const glyph = rest ? glyphs.shift() : undefined;
    if (!glyph) return read + rest;
    const told = [glyph.unicode, glyph.unicode.normalize('NFKC')].find((letters) => rest.startsWith(letters));
    if (told === undefined) {
      glyphs.length = 0;
      return read + rest;
    }
    read += signOf(glyph);
    rest = rest.slice(told.length);
  }
  return read;
}

/** Both in what is written and in what is drawn, since the two are compared later. */
export async function withNumberedSigns<Item extends TextItem>(
  items: Item[],
  commands: Commands,
  fonts: Map<string, Font>,
): Promise<Item[]> {
  const drawn = await drawnWith(fonts, commands);
  // The same font may come in several parts, of which one tells less than another.
  const named = Map.groupBy(drawn, ([font]) => fonts.get(font)!.numbered!);
  const ordered = new Set(
    [...named].flatMap(([name, parts]) => {
      const numbers = parts.flatMap(([, glyphs]) => glyphs.filter(isOrdered).map((glyph) => glyph.originalCharCode));
      return new Set(numbers).size >= FEWEST_ORDERED ? name : [];
    }),
  );

  const signs = new Map<Glyph, string>();
  const mistold = new Map<string, Glyph[]>();
  for (const [font, glyphs] of drawn) {
    const { maths, numbered = '' } = fonts.get(font)!;
    for (const glyph of glyphs) {
      const number = String.fromCharCode(glyph.originalCharCode);
      const [, toldTwice = ''] = (maths === 'word' && MISTOLD.exec(glyph.unicode)) || [];
      const sign = maths ? withSignsOf(maths, number) : number;
      if (maths === 'word' && MISTOLD.test(glyph.unicode))
        signs.set(glyph, sign === number ? toldTwice : withSetLetters(sign));
      else if (ordered.has(numbered) && glyph.unicode === number && glyph.originalCharCode <= LAST_ORDERED)
        signs.set(glyph, String.fromCharCode(glyph.originalCharCode + ORDERED_FROM));
      else continue;
      mistold.set(font, glyphs);
    }
  }
  const signOf = (glyph: Glyph) => signs.get(glyph) ?? glyph.unicode;
  const whole = items.map((item) => {
    const glyphs = mistold.get(item.fontName);
    return glyphs ? { ...item, str: reread(item.str, glyphs, signOf) } : item;
  });
  for (const [glyph, sign] of signs) glyph.unicode = sign;
  return whole;
}
