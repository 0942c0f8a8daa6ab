import { withSetLetters } from '../../../formulaText.ts';
import type { Piece } from '../../lines.ts';
import { withSignsOf, type MathsFont, type Places } from './fontSigns.ts';

/** The fonts in which formulas are set. The first four are LaTeX's: letters, signs, and signs that grow with what they hold. */
const MATHS_FONTS: [MathsFont, RegExp][] = [
  ['letters', /^(?:cmmi|mmgreek|lmmathi|[prt]?xmi|ntxmi|new[pt]xmi)/i],
  ['signs', /^(?:cmsy|lmmaths|(?:tex-)?matha|mm(?:etc|extra|rel|neg|bin|var|arr))/i],
  ['largeSigns', /^(?:cmex|lmmathe|[pt]xex|(?:tex-)?mathx)/i],
  ['comparisons', /^msam/i],
  ['symbols', /^(?:euclid|ca)?symbol/i],
  ['extra', /^(?:mt-?|euclid)extra/i],
  ['word', /^cambria/i],
];
/** Fonts whose signs have an order of their own. */
const OTHERS: [Places, RegExp][] = [
  ['otherSigns', /^(?:tex-)?matha/i],
  ['otherLargeSigns', /^(?:tex-)?mathx/i],
  ['mmEtc', /^mmetc/i],
  ['mmExtra', /^mmextra/i],
  ['mmRelation', /^mmrelation/i],
  ['mmNegate', /^mmnegate/i],
  ['mmBinary', /^mmbinary/i],
  ['mmVariable', /^mmvariable$/i],
  ['mmVariableA', /^mmvariablea/i],
  ['mmVariableB', /^mmvariableb/i],
  ['mmGreek', /^mmgreek/i],
  ['mmArrow', /^mmarrow/i],
];
export const placesByName = (name: string) => OTHERS.find(([, names]) => names.test(name))?.[0];
export const mathsFontOf = (name: string) => MATHS_FONTS.find(([, names]) => names.test(name))?.[0];

/** "x 6= y" and "x 7→ y": the stroke through the next sign, and the tail of an arrow */
const OPENS_SIGN = /[67]$/;
const withOpening = (opening: string, text: string) =>
  opening === '6' ? text.replace(/^\s*(\S)/u, '$1\u0338').normalize() : text;

/** Letters that lean over the room behind them, which is narrower than a blank: both as parts of the size. */
const LEANING = '[FMNPTUVWYf]';
const ROOM_WITHIN = new RegExp(`(?<=${LEANING}) (?=\\p{L})`, 'gu');
const ENDS_LEANING = new RegExp(`${LEANING}$`);
const WIDEST_ROOM = 0.2;

/** Gives formulas their own signs back, and takes the blanks out of "F eCl", "P (A)" and "T ime". */
export function withFormulaSigns(pieces: Piece[]): Piece[] {
  const written: Piece[] = [];
  let opening = '';
  for (const piece of pieces) {
    if (!piece.text.trim() && (opening || isRoom(piece, written.at(-1)))) continue;
    const text = withOpening(opening, withSigns(piece));
    opening = (piece.maths === 'signs' && OPENS_SIGN.exec(text)?.[0]) || '';
    const rest = opening ? text.slice(0, -1) : text;
    if (rest) written.push({ ...piece, text: piece.maths === 'letters' ? withSetLetters(rest) : rest });
  }
  return written;
}

const isRoom = ({ left, right, size }: Piece, before: Piece | undefined) =>
  before?.maths === 'letters' && ENDS_LEANING.test(before.text) && right - left < size * WIDEST_ROOM;

function withSigns({ text, maths, isPlaced }: Piece) {
  if (!maths) return text;
  const signs = isPlaced ? text : withSignsOf(maths, text);
  if (maths === 'letters') return signs.replace(ROOM_WITHIN, '');
  return maths === 'signs'
    ? signs.replace(/([67])\s*(\D)/gu, (_, ...[opening = '', sign = '']: string[]) => withOpening(opening, sign))
    : signs;
}
