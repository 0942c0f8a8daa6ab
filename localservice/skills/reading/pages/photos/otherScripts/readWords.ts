// What the engine has read, word by word.
import type Tesseract from 'tesseract.js';

/** `text` ends with the blank behind it. `isLatin` says that the network for photos has read it. */
export type ReadWord = Pick<Tesseract.Word, 'text' | 'bbox' | 'confidence'> & { isLatin?: boolean };
export type ReadLine = Pick<Tesseract.Line, 'baseline' | 'bbox' | 'rowAttributes'> & { words: ReadWord[] };

/** The engine's own measure of a line tells of a single word where it is written to the left. */
export const surenessOf = ({ words }: ReadLine) =>
  words.reduce((sum, { confidence }) => sum + confidence, 0) / words.length;

export function joined(before: ReadWord, word: ReadWord): ReadWord {
  const [a, b] = [before.bbox, word.bbox];
  // The box of such a part may be as high as its row.
  const wider = a.x1 - a.x0 > b.x1 - b.x0 ? a : b;
  return {
    text: before.text + word.text,
    confidence: Math.min(before.confidence, word.confidence),
    bbox: { ...wider, x0: Math.min(a.x0, b.x0), x1: Math.max(a.x1, b.x1) },
  };
}
