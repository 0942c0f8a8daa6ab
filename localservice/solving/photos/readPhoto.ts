import { recognise, recogniseWords, type RecognisedWord } from '../../reading/pages/recognition.ts';
import { findInk, overlapping, printInk, type Ink, type Mark } from './ink.ts';
import { formulaIn, glyphsOf, isBar } from './shapes.ts';

/** The heights in pixels at which the writing is shown to the engine. Two readings must agree. */
const SIZES = [28, 40, 22, 34];
/** The engine doubts every word that is a formula, so there only its digits count. */
const CONFIDENCE = { word: 50, digit: 90 };
const MAX_LINES = 12;

const LEAD_IN =
  /^(?:(?:solve|for|find|the|value|of|if|what|is|equations?|calculate|evaluate|work|out|following)[:,]?|[a-z]:)$/i;
const LABEL = /^(?:\d{1,2}[.)]|[a-h]\))$/;

export type PhotoReading = { kind: 'sure'; text: string } | { kind: 'unsure' } | { kind: 'blank' };

export async function readPhoto(photo: Uint8Array): Promise<PhotoReading> {
  const ink = await findInk(photo).catch(() => undefined);
  if (!ink || ink.marks.length === 0) return { kind: 'blank' };
  const rows = overlapping(ink.marks, 'top', 'bottom');

  const readings: string[] = [];
  let hasWriting = false;
  for (const size of SIZES) {
    const { png, columnOf } = await printInk(ink, size);
    const lines = (await recogniseWords(png)).map((words) =>
      words.map((word) => ({ ...word, right: columnOf(word.right) })),
    );
    hasWriting ||= lines
      .flat()
      .some(({ text, confidence }) => confidence >= CONFIDENCE.word && /\d|[a-z]{3}/i.test(text));
    if (ink.isCut || rows.length > MAX_LINES) break;

    const texts = lines.map((words, index) => confirmed(words, rows[index] ?? [], ink));
    if (texts.length !== rows.length || texts.includes(undefined)) continue;
    const text = texts.join('\n');
    const [earlier] = readings;
    if (earlier)
      return earlier.replaceAll(' ', '') === text.replaceAll(' ', '') ? { kind: 'sure', text } : { kind: 'unsure' };
    readings.push(text);
  }
  // The reader of pages also tries the photo on its side.
  return { kind: hasWriting || (await recognise(photo)).length > 0 ? 'unsure' : 'blank' };
}

/** The line's text, if its marks bear it out. Only a label and known words may stand before the formula. */
function confirmed(words: RecognisedWord[], marks: Mark[], ink: Ink) {
  const isLeadIn = ({ text }: RecognisedWord, index: number) => LEAD_IN.test(text) || (index === 0 && LABEL.test(text));
  const start = words.findLastIndex(isLeadIn) + 1;
  const [leadIn, formula] = [words.slice(0, start), words.slice(start)];
  const isPlainLeadIn = leadIn.every((word, index) => isLeadIn(word, index) || /^[a-z],?$/.test(word.text));
  const isDoubted = ({ text, confidence }: RecognisedWord['symbols'][number]) =>
    /\d/.test(text) && confidence < CONFIDENCE.digit;
  if (!isPlainLeadIn || formula.some(({ symbols }) => symbols.some(isDoubted))) return undefined;

  const all = glyphsOf(marks);
  const border = leadIn.at(-1)?.right ?? -Infinity;
  const glyphs = all.filter(({ left, right }) => (left + right) / 2 > border);
  const [lastOfLeadIn, first] = [all.at(-glyphs.length - 1), glyphs[0]];
  const leadInText = leadIn.map(({ text }) => text).join(' ');
  // The engine's boxes are rough: a lead-in must not have swallowed a minus sign, nor "1.5" have come apart.
  if (all.length - glyphs.length > leadInText.replaceAll(' ', '').length) return undefined;
  if (!first) return formula.length === 0 ? leadInText : undefined;
  if (lastOfLeadIn && (first.left - lastOfLeadIn.right < 0.45 * ink.size || lastOfLeadIn.marks.some(isBar)))
    return undefined;

  const text = formulaIn(glyphs, formula.map((word) => word.text).join(''), ink.width);
  return text && `${leadInText} ${text}`.trim();
}
