// Some programs tell false letters of a font, while its own numbers tell the right ones.
import { getResolvedPDFJS } from 'unpdf';
import { withSetLetters } from '../../../formulaText.ts';
import type { Font } from '../../lines.ts';
import type { Commands, Glyph } from '../drawn/drawing.ts';
import { withSignsOf } from './fontSigns.ts';
import { dropOf, placesByUse, placesOf, signOf } from './placedSigns.ts';

/** `drop` is how far below its top a large sign has its line, as a multiple of its size. */
type TextItem = { str: string; fontName: string; width?: number; transform?: number[]; drop?: number };
type Fonts = Map<string, Font>;
type Drawn = { font: string; glyph: Glyph };

/** Most fonts have their letters in the usual order, but begin with the blank as their third sign. */
const ORDERED_FROM = 29;
const LAST_ORDERED = 0x7e - ORDERED_FROM;
/** So many letters in that order aren't there by chance. */
const FEWEST_ORDERED = 5;
/** A letter of a formula that is told twice, and one that isn't told at all. */
const MISTOLD = /^(?:([\u{1d400}-\u{1d7ff}ℎ])\1|\ufffd)$/u;

const mayBeMistold = (font: Font | undefined) =>
  font !== undefined && (font.numbered !== undefined || font.isUnnamed || placesOf(font) !== undefined);
const isInked = ({ unicode }: Glyph) => unicode.trim() !== '';
const isOrdered = ({ unicode, originalCharCode }: Glyph) => unicode.charCodeAt(0) === originalCharCode + ORDERED_FROM;

/** What the fonts draw whose letters can't be trusted. */
async function drawnWith(fonts: Map<string, Font>, { fnArray, argsArray }: Commands) {
  const { OPS } = await getResolvedPDFJS();
  const drawn: Drawn[] = [];
  const kept: string[] = [];
  let font = '';
  for (const [index, command] of fnArray.entries()) {
    const [first] = (argsArray[index] ?? []) as never[];
    if (command === OPS.setFont) font = first!;
    else if (command === OPS.save || command === OPS.paintFormXObjectBegin) kept.push(font);
    else if (command === OPS.restore || command === OPS.paintFormXObjectEnd) font = kept.pop() ?? font;
    else if (command === OPS.showText && mayBeMistold(fonts.get(font))) {
      for (const glyph of first! as (Glyph | number | null)[])
        if (glyph !== null && typeof glyph === 'object') drawn.push({ font, glyph });
    }
  }
  return drawn;
}

/**
 * What is written, sign by sign: the same as was drawn, with blanks between. Parts with fonts of their own may have been
 * put together.
 */
function reread(text: string, drawn: Drawn[], signOf: (glyph: Glyph) => string) {
  const parts: (Drawn & { text: string; width: number })[] = [];
  let rest = text;
  let blanks = '';
  while (rest.trim() && drawn.length > 0) {
    const [blank = ''] = /^\s*/.exec(rest)!;
    blanks += blank;
    rest = rest.slice(blank.length);
    const { font, glyph } = drawn.shift()!;
    const told = [glyph.unicode, glyph.unicode.normalize('NFKC')].find((letters) => rest.startsWith(letters));
    if (told === undefined) {
      drawn.length = 0;
      break;
    }
    const last = parts.at(-1);
    const part = last?.font === font ? last : { font, glyph, text: '', width: 0 };
    if (part !== last) parts.push(part);
    const sign = signOf(glyph);
    part.text += blanks + (sign === glyph.unicode ? told : sign);
    part.width += glyph.width * (blanks ? 1.5 : 1);
    blanks = '';
    rest = rest.slice(told.length);
  }
  return { parts, rest: blanks + rest };
}

/** Each part with a font of its own, in its place. */
function rereadItem<Item extends TextItem>(item: Item, drawn: Drawn[], signOf: (glyph: Glyph) => string, fonts: Fonts) {
  const { parts, rest } = reread(item.str, drawn, signOf);
  const { maths, isPlaced, isUnnamed } = fonts.get(item.fontName) ?? {};
  const others = isPlaced && maths && !isUnnamed ? withSignsOf(maths, rest) : rest;
  const width = parts.reduce((sum, part) => sum + part.width, 0);
  const [a = 0, b = 0, c, d, e = 0, f = 0] = item.transform ?? [];
  let start = 0;
  if (parts.length === 0) return [{ ...item, str: others }];
  return parts.map(({ font: fontName, glyph, text, width: own }, index) => {
    const ahead = index === 0 ? 0 : ((start / width) * item.width!) / Math.hypot(a, b);
    start += own;
    return {
      ...item,
      str: text + (index === parts.length - 1 ? others : ''),
      fontName,
      width: parts.length === 1 ? item.width : (own / width) * item.width!,
      transform: [a, b, c, d, e + a * ahead, f + b * ahead],
      drop: glyph.drop,
    };
  });
}

/** Finds the fonts without a name that hold signs. */
function withPlaces(drawn: Map<string, Glyph[]>, fonts: Fonts) {
  const unnamed = [...drawn].filter(([font]) => fonts.get(font)!.isUnnamed);
  for (let round = 0; round < 2; round++) {
    const isAmongOthers = [...fonts.values()].some(({ places }) => places === 'otherSigns');
    for (const [name, glyphs] of unnamed) {
      const font = fonts.get(name)!;
      font.places ??= placesByUse(glyphs, isAmongOthers);
      if (font.places) font.maths = font.places === 'otherSigns' ? 'signs' : 'largeSigns';
    }
  }
}

/** What a number tells, where the letter is false. */
function signByNumber({ unicode, originalCharCode }: Glyph, { maths }: Font, isOrderedFont: boolean) {
  const number = String.fromCharCode(originalCharCode);
  if (maths === 'word' && MISTOLD.test(unicode)) {
    const sign = withSignsOf(maths, number);
    return sign === number ? (MISTOLD.exec(unicode)?.[1] ?? '') : withSetLetters(sign);
  }
  const isTold = !isOrderedFont || unicode !== number || originalCharCode > LAST_ORDERED;
  return isTold ? undefined : String.fromCharCode(originalCharCode + ORDERED_FROM);
}

/** Both in what is written and in what is drawn, since the two are compared later. */
export async function withNumberedSigns<Item extends TextItem>(items: Item[], commands: Commands, fonts: Fonts) {
  const drawn = await drawnWith(fonts, commands);
  const byFont = Map.groupBy(drawn, ({ font }) => font);
  const glyphsOf = new Map([...byFont].map(([font, own]) => [font, own.map(({ glyph }) => glyph)]));
  withPlaces(glyphsOf, fonts);
  // The same font may come in several parts, of which one tells less than another.
  const named = Map.groupBy(glyphsOf, ([font]) => fonts.get(font)!.numbered!);
  const ordered = new Set(
    [...named].flatMap(([name, parts]) => {
      const numbers = parts.flatMap(([, glyphs]) => glyphs.filter(isOrdered).map((glyph) => glyph.originalCharCode));
      return new Set(numbers).size >= FEWEST_ORDERED ? name : [];
    }),
  );

  const signs = new Map<Glyph, string>();
  const mistold = new Set<string>();
  for (const [name, glyphs] of glyphsOf) {
    const font = fonts.get(name)!;
    const places = placesOf(font);
    font.isPlaced = places !== undefined;
    for (const glyph of glyphs) {
      const sign = places
        ? signOf(glyph, places, font.madeFor)
        : signByNumber(glyph, font, ordered.has(font.numbered ?? ''));
      if (sign === undefined) continue;
      if (places && font.maths === 'largeSigns') glyph.drop = dropOf(glyph, places);
      signs.set(glyph, sign);
      mistold.add(name);
    }
  }

  // What is told as a blank isn't written at all.
  const written = drawn.filter(({ glyph }) => isInked(glyph));
  const isUnnamed = (font: string) => fonts.get(font)?.isUnnamed === true;
  const unnamed = [...mistold].some(isUnnamed) ? written.filter(({ font }) => isUnnamed(font)) : undefined;
  const queues = new Map([...mistold].map((name) => [name, written.filter(({ font }) => font === name)]));
  const whole = items.flatMap((item): (Item & TextItem)[] => {
    const queue = isUnnamed(item.fontName) ? unnamed : queues.get(item.fontName);
    return queue ? rereadItem(item, queue, (glyph) => signs.get(glyph) ?? glyph.unicode, fonts) : [item];
  });
  for (const [glyph, sign] of signs) {
    glyph.isUnwritten = !isInked(glyph) && sign.trim() !== '';
    glyph.isSpace &&= !glyph.isUnwritten;
    glyph.unicode = sign;
  }
  return whole;
}
