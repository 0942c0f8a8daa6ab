// The words of a photographed question, and which marks belong to them. The others make up its formulas.
import type { SeenLine } from '../../reading/pages/photos/eyes/eyes.ts';
import { wordsIn } from '../../reading/pages/photos/eyes/measuring.ts';
import type { Letter } from '../../reading/pages/photos/eyes/spelling.ts';
import { unitNamed } from '../quantities/units.ts';
import { between, boxOf, heightOf, middleOf, widthOf, type LevelInk, type Mark } from './ink.ts';
import { isRupee } from './shapes.ts';

/** `y` is the middle of its line, and `size` its height. What isn't plain belongs to a formula. */
export type SeenWord = { text: string; left: number; y: number; size: number; isPlain: boolean; marks: Mark[] };
type Place = { x: number; y: number };

const WORD = /^[("'„“«¿¡]*\p{L}[\p{L}'’-]*\p{L}[)"'“”»]*[.,:;!?]*$/u;
/** It goes on in the next line. */
const PARTED = /^\p{L}{3,}-$/u;
const NUMBER = /^(?:[$€£₹¥]?\d+(?:[.,]\d+)*(?:%|°|€|\p{L}{1,3})?|\p{L})[).,:;!?]*$/u;
/** They may stand apart from the word before or behind them. */
const CLOSES = /^[%€$£₹¥°.,;:!?»”)]+$/;
const CURRENCY = /^[$€£₹¥]$/;
const OPENS = /^[¿¡«„“(]+$/;
/** Behind it, a formula begins. */
const INTRODUCES = /[:;]$/;
const LABEL = /^(?:\(?(?:\d{1,2}|[a-h])\)|\d{1,2}\.|[A-H]\.)$/i;
/** What a task is worth, right behind its number */
const WORTH_OF_TASK = /^\(\d{1,2}\):$/;
/** "50 N is" and "200 m." */
const UNIT = /^(\p{L}{1,3})[).,:;!?]*$/u;
const ENDS_SENTENCE = /[.,:;!?]/;
/** Of a derivative, as in "dy/dx". */
const DIFFERENTIAL = /^d[txy]$/;

const isPlainWord = (text: string) => (WORD.test(text) && !DIFFERENTIAL.test(text)) || PARTED.test(text);

/** Which words are plain: "240 km" belongs to the words around it, and "3 + 4" to a formula. */
function plainAmong(texts: string[], isLabel: boolean[]) {
  const isWord = (at: number) => {
    const text = texts[at];
    return text === undefined || isPlainWord(text) || CURRENCY.test(text) || isLabel[at]!;
  };
  // "B) 22.5%" is told like a sentence.
  const hasWords = texts.some((text, at) => isPlainWord(text) || (isLabel[at] && /\p{L}/u.test(text)));
  function isPlain(at: number): boolean {
    const text = texts[at]!;
    if (isWord(at) || (at > 0 && WORTH_OF_TASK.test(text) && INTRODUCES.test(texts[at - 1]!))) return true;
    if (OPENS.test(text) && isWord(at + 1)) return true;
    if (CLOSES.test(text) && at > 0 && (isPlain(at - 1) || (ENDS_SENTENCE.test(text) && isWord(at + 1)))) return true;
    if (!hasWords || !NUMBER.test(text)) return false;
    if (isMeasure(at - 1)) return isPlain(at - 1);
    const isAfterWord = at === 0 || INTRODUCES.test(texts[at - 1]!) || isWord(at - 1);
    const next = isMeasure(at) ? at + 2 : at + 1;
    return isAfterWord && (INTRODUCES.test(text) || isWord(next) || CLOSES.test(texts[next]!));
  }
  /** A number with a unit behind it */
  function isMeasure(at: number) {
    const [, unit] = UNIT.exec(texts[at + 1] ?? '') ?? [];
    return /^\d/.test(texts[at] ?? '') && unit !== undefined && unitNamed(unit) !== undefined;
  }
  return texts.map((_, at) => isPlain(at));
}

/** "(2)" or "[3]" far to the right of a task tells what it is worth. */
const WORTH = /^[([]\d{1,2}[)\]]$/;
/** In heights of a line, from letter to letter. */
const FAR = 1.5;

/** Whether it stands far behind the word before it. */
const isFar = (words: Letter[][], at: number, { spot, strip }: SeenLine) =>
  strip.xAt(words[at]![0]!.place) - strip.xAt(words[at - 1]!.at(-1)!.place) > spot.high * FAR;

function tellsWorth(words: Letter[][], at: number, line: SeenLine, middle: number) {
  if (at !== words.length - 1 || !WORTH.test(textOf(words[at]!).normalize('NFKC'))) return false;
  return at === 0 ? line.spot.left > middle : isFar(words, at, line);
}

export function wordsOn(lines: SeenLine[], ink: LevelInk): SeenWord[] {
  const middle =
    (Math.min(...lines.map(({ spot }) => spot.left)) + Math.max(...lines.map(({ spot }) => spot.right))) / 2;
  const words = lines.flatMap((line) => {
    const all = wordsIn(line.letters).flatMap((letters, at) => {
      const own = letters.filter(({ sign }) => sign !== ' ');
      // The blank behind "b)" is narrow.
      const label = at === 0 ? (/^(?:(?:\d{1,2}|[a-hA-H])\)|[A-H]\.)(?=.)/.exec(textOf(own))?.[0].length ?? 0) : 0;
      return label > 0 ? [own.slice(0, label), own.slice(label)] : [own];
    });
    const isWorth = all.map((_, at) => tellsWorth(all, at, line, middle));
    const texts = all.map(textOf);
    const isLabel = texts.map((text, at) => LABEL.test(text) && (at === 0 || isFar(all, at, line)));
    const isPlain = plainAmong(texts, isLabel).map((isPlain, at) => isPlain || isWorth[at]!);
    const placeOf = ({ place }: Letter) => {
      const x = line.strip.xAt(place);
      return ink.placeOf(x, line.spot.middleAt(x));
    };
    // The full stop behind a formula isn't part of it.
    const parted = all.flatMap((letters, at) => {
      const end = letters.at(-1)!;
      const isEnd = !isPlain[at] && letters.length > 1 && ENDS_SENTENCE.test(end.sign);
      const own = { letters: isEnd ? letters.slice(0, -1) : letters, isPlain: isPlain[at]!, isWorth: isWorth[at]! };
      return isEnd ? [own, { letters: [end], isPlain: true, isWorth: false }] : [own];
    });
    return parted.map((word) => ({ ...word, places: word.letters.map(placeOf), size: line.spot.high * ink.scale }));
  });

  const marks = Map.groupBy(ink.marks, (mark) => ownerOf(mark, words));
  const owned = words.map((word) => {
    const own = (marks.get(word) ?? []).toSorted((a, b) => a.left - b.left);
    // What stands right behind "a)" may be a minus sign.
    return { ...word, marks: LABEL.test(textOf(word.letters)) ? own.slice(0, word.letters.length) : own };
  });
  const told = new Set(owned.flatMap((word) => (word.isPlain ? word.marks : [])));
  const others = ink.marks.filter((mark) => !told.has(mark));
  return owned.map(({ letters, places, size, isWorth, ...word }) => ({
    ...word,
    // What the network isn't sure of may be a formula.
    isPlain:
      isWorth ||
      (word.isPlain && isSure({ letters, marks: word.marks }) && !goesOn(textOf(letters), word.marks, others)),
    text: isWorth ? '' : withRupee(textOf(letters), word.marks, ink),
    left: places[0]!.x,
    y: places[0]!.y,
    size,
  }));
}

const withRupee = (text: string, [first]: Mark[], ink: LevelInk) =>
  /^7\d/.test(text) && first && isRupee(first, ink) ? text.replace('7', '₹') : text;

const textOf = (letters: Letter[]) => letters.map(({ sign }) => sign).join('');

/** In heights of a line: how far from its letter a mark stands. The bracket behind "(d)" is farther away. */
const OWN = 0.45;

/** The word with the nearest letter on the mark's line. */
function ownerOf<Word extends { places: Place[]; size: number }>(mark: Mark, words: Word[]) {
  const [x, y] = [middleOf(mark), (mark.top + mark.bottom) / 2];
  let [owner, least] = [undefined as Word | undefined, Infinity];
  for (const word of words) {
    for (const place of word.places) {
      const distance = Math.abs(place.x - x);
      if (Math.abs(place.y - y) > word.size / 2 || distance > word.size * OWN || distance >= least) continue;
      [owner, least] = [word, distance];
    }
  }
  return owner;
}

/** In heights of a number: how near its power stands, and how far above it that may end. The line above is farther away. */
const POWER = { near: 0.8, high: 0.1 };

/** Whether the number at the end of a sentence goes on as a formula, as in "the value of 16¾". */
function goesOn(text: string, marks: Mark[], others: Mark[]) {
  if (marks.length === 0 || !NUMBER.test(text) || LABEL.test(text) || INTRODUCES.test(text)) return false;
  const { right, top, bottom } = boxOf(marks);
  const high = bottom - top;
  return others.some(
    (mark) =>
      between(mark.left - right, -POWER.near * high, POWER.near * high) &&
      between(mark.bottom, top - POWER.high * high, bottom),
  );
}

/** How sure the letters of a word are on average, and each digit of a number. */
const SURE = { word: 0.75, digit: 0.9 };

/** The network may take 10² for 102, and 1 for "1.". */
function isSure({ letters, marks }: { letters: Letter[]; marks: Mark[] }) {
  const text = textOf(letters);
  if (!/\d/.test(text)) return letters.reduce((sum, { sureness }) => sum + sureness, 0) >= letters.length * SURE.word;
  const highest = Math.max(...marks.map(heightOf));
  const digits = marks.filter((mark) => heightOf(mark) > highest * 0.4 && widthOf(mark) < highest);
  const areLevel = !/^\d+$/.test(text) || digits.every((mark) => heightOf(mark) > highest * 0.85);
  const areSure = letters.every(({ sign, sureness }) => !/\d/.test(sign) || sureness >= SURE.digit);
  // Between thousands, no power can have been lost. In small print, zeros touch and points are specks.
  const isGrouped = /^\d{1,3}(?:[.,]\d{3})+(?:[.,]\d{2})?[.,]?$/.test(text);
  const hasMarks = marks.length >= (/\d{2}%/.test(text) ? text.replace(/\D/g, '') : text).length;
  return (isGrouped || hasMarks) && areLevel && areSure;
}
