// What a picture within a document says: whole sentences and definitions. Labels of a figure stay out.
import { endsInStop } from '../../../../ground/language/sentences.ts';
import { isUnspaced } from '../../../../ground/language/words.ts';
import { layOut } from '../layout/layout.ts';
import type { Page } from '../lines.ts';
import type { Photo } from './eyes/strips.ts';
import { pageOf, usualSizeOf } from './photographedPage.ts';
import { linesInFigure } from './recognition.ts';

export type Box = { left: number; right: number; top: number; bottom: number };

/** Whatever comes first ends the looking. The service gives a document ten minutes. */
export const MOST = { looks: 60, seconds: 400 };

/** `scale` tells how many pixels the unit of the lines has. */
export async function lookAt(picture: Photo, scale = 1) {
  const seen = await linesInFigure(picture);
  const lines = seen.length === 0 ? [] : pageOf(seen, usualSizeOf(seen) / scale);
  const passages = apart(lines).map((passage) => ({
    lines: passage,
    texts: layOut([passage]).filter((text) => !text.startsWith('|')),
  }));
  const all = passages.flatMap(({ texts }) => texts);
  const length = all.join('').length;
  const isMostly = (part: string[]) => part.join('').length > length * SHARE_OF_SENTENCES;
  const isPrint = isMostly(all.filter(saysSomething));
  // The points of a slide often end without a stop.
  const isPage = length >= PAGE.length && isMostly(all.filter(hasWords)) && isInLetters(all.join(''));
  return {
    passages: passages.map(({ lines: own, texts }) => ({
      lines: own,
      texts: texts.filter((text) => isPrint || saysSomething(text)),
    })),
    /** All it says, if it is no figure. */
    print:
      isPrint || isPage
        ? all.filter((text, at) => !(at === 0 && isRest(text)) && (MARKED.test(text) || hasWords(text)))
        : [],
  };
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
const SHARE_OF_SENTENCES = 0.8;
/** Labels are fewer, and formulas and code have more signs. */
const PAGE = { length: 500, letters: 0.9 };
const DEFINITION = /^\p{L}{3}[^.:]{1,42}: (?:[\p{L}(][^\s:]* ){3}/u;
/** Of the words. In titles and menus, more are capitalised, and in German prose not even half. */
const MOST_CAPITALISED = 0.6;

/** Headings and points. What else has few words is a label, a button or a slide's foot. */
const MARKED = /^(?:#|\s*- |\d+[.)] )/;

/** Many cut a screenshot in the middle of a sentence. */
const isRest = (block: string) => /^\p{Ll}/u.test(block) && !DEFINITION.test(block);

const withoutMarks = (block: string) => block.replaceAll('**', '').replace(/^\s*- /, '');

function saysSomething(block: string) {
  const text = withoutMarks(block);
  return (endsInStop(text) || DEFINITION.test(text)) && hasWords(block);
}

/** As many as a sentence has. */
function hasWords(block: string) {
  const text = withoutMarks(block);
  if (/^[#|]/.test(text)) return false;
  if (isUnspaced(text.charAt(0))) return text.length >= FEWEST_WORDS * 2;
  const words = text.match(/\p{L}{2,}/gu) ?? [];
  const capitalised = words.filter((word) => /^\p{Lu}/u.test(word));
  return words.length >= FEWEST_WORDS && capitalised.length < words.length * MOST_CAPITALISED;
}

function isInLetters(text: string) {
  const signs = text.replace(/[\s*#]/g, '');
  return signs.replace(/[^\p{L}\p{M}]/gu, '').length > signs.length * PAGE.letters;
}
