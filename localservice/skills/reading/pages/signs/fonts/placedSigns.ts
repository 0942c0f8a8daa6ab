// The fonts in which LaTeX sets formulas have each sign at a fixed place, which a program may tell in place of the sign.
import type { Font } from '../../lines.ts';
import type { Glyph } from '../drawn/drawing.ts';
import { EITHER, signAt, withSignsOf, type Places } from './fontSigns.ts';

const OF_LATEX: (Places | undefined)[] = ['letters', 'signs', 'largeSigns'];
/** Of a thousand. What is as wide as a blank may be one. */
const WIDEST_BLANK = 500;
/** "A ∩ B" may be told as "A \\ B" by a program that also has the narrower sign itself. */
const NARROWEST_SECTION = 600;

/** Its parts stand above or below a part of a formula. */
const LEVEL_BRACE = /[\ufe37\ufe38]/;

export const placesOf = ({ places, maths }: Font) => places ?? (OF_LATEX.includes(maths) ? maths : undefined);

/** Of some letters, one program tells nothing. Each has a width of its own, for the size that the font was made for. */
const BY_WIDTH: Record<string, Record<number, string>> = {
  8: { 596: 'β', 620: 'λ', 639: 'μ' },
  10: { 444: 'δ', 494: 'ν', 518: 'γ', 566: 'β', 571: 'σ', 576: 'κ', 583: 'λ', 596: 'φ', 603: 'μ' },
  12: { 433: 'δ', 484: 'ν', 507: 'γ', 553: 'β', 556: 'σ', 564: 'κ', 571: 'λ', 580: 'φ', 589: 'μ' },
};
function letterByWidth({ width }: Glyph, madeFor = '') {
  const letters = Object.entries(BY_WIDTH[madeFor] ?? {});
  return letters.find(([own]) => Math.abs(Number(own) - width) < 1.5)?.[1] ?? '';
}

/** Some programs tell the sign, others its place, and others its former place in a font that they have cut down. */
export function signOf(glyph: Glyph, places: Places, madeFor?: string) {
  const { unicode, originalCharCode, width } = glyph;
  const place = String.fromCharCode(originalCharCode);
  const sign = signAt(places, place);
  if (places.startsWith('other')) return sign;
  if (places.startsWith('mm')) return signAt(places, unicode);
  if (unicode === '\0' && place !== unicode) {
    if (places === 'letters') return letterByWidth(glyph, madeFor);
    if (places === 'largeSigns') return `(${EITHER}`;
  }
  if (places === 'largeSigns' && (LEVEL_BRACE.test(unicode) || (unicode === place && /[z-}]/.test(place)))) return '';
  if (places === 'signs' && unicode === '\\') return width > NARROWEST_SECTION ? '∩' : unicode;
  if (unicode === ' ' && place >= ' ') return width < WIDEST_BLANK ? unicode : signAt(places, unicode);
  if (unicode === place || unicode === ' ') return sign;
  return unicode === sign ? unicode : withSignsOf(places as NonNullable<Font['maths']>, unicode);
}

/** How far below its top each size of a large sign has its line, as a multiple of the size: by their places. */
const DROPS: [number, RegExp][] = [
  [0.75, /[FJLNPQS-W]/],
  [0.81, /[HR]/],
  [0.85, /[\0-\x0f]/],
  [0.95, /[GKMOXY[-_]/],
  [1.15, /[\x10\x11./DEh-o]/],
  [1.36, /[IZ]/],
  [1.45, /[\x12-\x1f]/],
  [1.75, /[ -\-]/],
];
const OTHER_DROPS: [number, RegExp][] = [
  [0.75, /[\xb0\xb1\x93\x94]/],
  [0.81, /\xb3/],
  [0.85, /[\0\x08\x10\x18 (@D]/],
  [0.95, /[\xb8\xb9\xa3\xa4]/],
  [1.15, /[\x01\x09\x11\x19!)AE]/],
  [1.36, /\xbb/],
  [1.45, /[\x02\x0a\x12\x1a"*BF]/],
  [1.72, /[\x03\x0b\x13\x1b#+CG]/],
];

/** Large signs hang from above their line. */
export function dropOf({ unicode, originalCharCode }: Glyph, places: Places) {
  const number = String.fromCharCode(originalCharCode);
  const isOther = places === 'otherLargeSigns';
  const isAtPlace = isOther || unicode === number || unicode === signAt(places, number);
  const place = isAtPlace ? number : unicode;
  const drops = isOther ? OTHER_DROPS : DROPS;
  return drops.find(([, signs]) => signs.test(place))?.[0];
}

/** Brackets come in pairs, and hold formulas without any of these letters. */
const BRACKETS = { opening: 'p', closing: 'q', never: /[aeino]/ };
/** The small ones of those that grow come in pairs as well, each eight places after the other. */
const PAIRS = Array.from('\0\x01\x02\x03\x10\x11\x12\x13');
const PARTS = /[l-o\x14-\x16\x1c-\x1e\x24-\x26\xb0-\xbf]/;
/** Text has these only where it has other letters as well. */
const SIGNS = /[\0-\x0a\x10\x12\x18{}\xa0-\xa5\xd0-\xde\xf0-\xf9]/;

/** What is drawn with a font whose name is unknown tells whether it holds signs, if others of the text do. */
export function placesByUse(glyphs: Glyph[], isAmongOthers: boolean): Places | undefined {
  const drawn = glyphs.map(({ originalCharCode }) => String.fromCharCode(originalCharCode)).join('');
  const count = (sign: string) => drawn.split(sign).length - 1;
  const isPaired = (opening: string, closing: string) => count(opening) > 0 && count(opening) === count(closing);
  if (isPaired(BRACKETS.opening, BRACKETS.closing) && !BRACKETS.never.test(drawn)) return 'otherSigns';
  if (!isAmongOthers || /[eiCGILMNSTUV,.]/.test(drawn)) return undefined;
  const areLarge =
    PARTS.test(drawn) || PAIRS.some((sign) => isPaired(sign, String.fromCharCode(sign.charCodeAt(0) + 8)));
  if (areLarge) return 'otherLargeSigns';
  return SIGNS.test(drawn) && !/[a-z]/.test(drawn) ? 'otherSigns' : undefined;
}
