// What was seen, with the places and the ink of its words, in the order in which it is read.
import { MARK } from '../columns.ts';
import { textOf, type PhotographedLine, type PhotographedWord } from '../photographedPage.ts';
import type { SeenLine } from './eyes.ts';
import { inReadingOrder } from './readingOrder.ts';
import type { Letter } from './spelling.ts';
import { curveThrough, type Spot } from './spots.ts';
import { inkOn, letterHeight, thicknessOf } from './strokes.ts';

/** The slope of shorter lines says little, in heights. */
const LONG = 2;

type MeasuredLine = PhotographedLine & { left: number; right: number };

export function photographedLines(seen: SeenLine[]): PhotographedLine[] {
  const levelOf = levelOn(seen.map(({ spot }) => spot));
  return inReadingOrder(withMarksJoined(seen.map((line) => measured(line, levelOf(line.spot)))));
}

/** The height at which a line would stand if its photo had been taken straight from above. */
function levelOn(spots: Spot[]) {
  const long = spots.filter(({ left, right, high }) => right - left > LONG * high);
  const middle = Math.max(...spots.map(({ right }) => right)) / 2;
  const slopes = long.map(({ left, right, middleAt }) => ({
    x: middleAt((left + right) / 2),
    y: (middleAt(right) - middleAt(left)) / (right - left),
  }));
  // What was taken from one side spreads out like a fan.
  const [slope = 0, change = 0] = slopes.length > 0 ? curveThrough(slopes, slopes.length > 2 ? 2 : 1) : [];
  return ({ left, right, middleAt }: Spot) => {
    const [x, y] = [(left + right) / 2, middleAt((left + right) / 2)];
    return y - (slope + change * y) * (x - middle);
  };
}

function measured({ spot: { left, right, high }, strip, letters }: SeenLine, y: number): MeasuredLine {
  const ink = inkOn(strip);
  const pitch = letters.length > 1 ? (letters.at(-1)!.place - letters[0]!.place) / (letters.length - 1) : 0;
  const words = wordsIn(letters).map((word): PhotographedWord => {
    const inked = word.filter(({ sign }) => sign !== ' ');
    const [from, to] = [Math.max(0, inked[0]!.place - pitch / 2), Math.min(1, inked.at(-1)!.place + pitch / 2)];
    const text = word.map(({ sign }) => sign).join('');
    return { text, left: strip.xAt(from), right: strip.xAt(to), thickness: thicknessOf(ink, from, to) };
  });
  return { words, left, right, y, size: high, letters: letterHeight(ink) * high };
}

/** Each with the blank behind it. */
export function wordsIn(letters: Letter[]) {
  const words: Letter[][] = [[]];
  for (const letter of letters) {
    words.at(-1)!.push(letter);
    if (letter.sign === ' ') words.push([]);
  }
  return words.filter((word) => word.some(({ sign }) => sign !== ' '));
}

/** "1." and "•" may stand far before their item, in what looks like a column of its own. */
function withMarksJoined(lines: MeasuredLine[]): MeasuredLine[] {
  const marks = new Map<MeasuredLine, MeasuredLine>();
  for (const mark of lines.filter((line) => MARK.test(textOf(line).trim()))) {
    const isItem = (line: MeasuredLine) =>
      !marks.has(line) && line.left > mark.right && Math.abs(line.y - mark.y) < line.size / 2;
    const [item] = lines.filter(isItem).toSorted((a, b) => a.left - b.left);
    if (item) marks.set(item, mark);
  }
  const joined = new Set(marks.values());
  return lines.flatMap((line) => {
    if (joined.has(line)) return [];
    const mark = marks.get(line);
    if (!mark) return line;
    const [sign] = mark.words as [PhotographedWord];
    return { ...line, left: mark.left, words: [{ ...sign, text: `${textOf(mark).trim()} ` }, ...line.words] };
  });
}
