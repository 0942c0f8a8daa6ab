// What a picture within a document says: whole sentences and definitions. Labels of a figure stay out.
import { endsInStop } from '../../language/sentences.ts';
import { isUnspaced } from '../../language/words.ts';
import type { Photo } from './eyes/strips.ts';
import { layOut } from './layout.ts';
import type { Page } from './lines.ts';
import { pageOf, usualSizeOf } from './photographedPage.ts';
import { linesInFigure } from './recognition.ts';

export type Box = { left: number; right: number; top: number; bottom: number };

/** Whatever comes first ends the looking. The service gives a document ten minutes. */
export const MOST = { looks: 60, seconds: 400 };

/** `scale` tells how many pixels the unit of the lines has. A picture of print holds hardly anything but sentences. */
export async function lookAt(picture: Photo, scale = 1) {
  const seen = await linesInFigure(picture);
  if (seen.length === 0) return { isPrint: false, passages: [] };
  const passages = apart(pageOf(seen, usualSizeOf(seen) / scale)).map((lines) => ({
    lines,
    texts: layOut([lines]).filter((text) => !text.startsWith('|')),
  }));
  const all = passages.flatMap(({ texts }) => texts);
  const isPrint = all.filter(saysSomething).join('').length > all.join('').length * SHARE_OF_SENTENCES;
  const saying = ({ lines, texts }: (typeof passages)[number]) => ({
    lines,
    texts: texts.filter((text) => isPrint || saysSomething(text)),
  });
  return { isPrint, passages: passages.map(saying) };
}

/** The part of a picture within `box`. */
export function cut({ pixels, width, height }: Photo, box: Box, scale: number): Photo {
  const [left, top] = [Math.floor(box.left * scale), Math.floor(box.top * scale)];
  const [right, bottom] = [
    Math.min(width, Math.ceil(box.right * scale)),
    Math.min(height, Math.ceil(box.bottom * scale)),
  ];
  const own = new Uint8Array((right - left) * (bottom - top) * 3);
  for (let row = top; row < bottom; row++)
    own.set(pixels.subarray((row * width + left) * 3, (row * width + right) * 3), (row - top) * (right - left) * 3);
  return { pixels: own, width: right - left, height: bottom - top };
}

/** In heights of a line: what stands farther below, or beside, belongs to another picture. */
const FARTHEST = 4;

function apart(seen: Page) {
  const passages: Page[] = [];
  for (const line of seen) {
    const last = passages.at(-1)?.at(-1);
    const isNear = last && line.y > last.y && line.y - last.y < line.size * FARTHEST;
    if (isNear) passages.at(-1)!.push(line);
    else passages.push([line]);
  }
  return passages;
}

const FEWEST_WORDS = 5;
/** Where nearly all of it is sentences, headings and short points belong to them. */
const SHARE_OF_SENTENCES = 0.8;
const DEFINITION = /^\p{L}{3}[^.:]{1,42}: (?:[\p{L}(][^\s:]* ){3}/u;
/** Of the words. In titles and menus, more are capitalised, and in German prose not even half. */
const MOST_CAPITALISED = 0.6;

function saysSomething(block: string) {
  const text = block.replaceAll('**', '').replace(/^\s*- /, '');
  if (/^[#|]/.test(text) || !(endsInStop(text) || DEFINITION.test(text))) return false;
  if (isUnspaced(text.charAt(0))) return text.length >= FEWEST_WORDS * 2;
  const words = text.match(/\p{L}{2,}/gu) ?? [];
  const capitalised = words.filter((word) => /^\p{Lu}/u.test(word));
  return words.length >= FEWEST_WORDS && capitalised.length < words.length * MOST_CAPITALISED;
}
