import sharp from 'sharp';
import { findInk, heightOf, overlapping, printInk, widthOf, type Ink, type Mark } from './ink.ts';
import { recogniseWords, type RecognisedWord } from './recogniseWords.ts';
import { formulaIn, glyphsOf, isBar } from './shapes.ts';

/** The heights in pixels at which the writing is shown to the engine. Two readings must agree. */
const SIZES = [28, 40, 22, 34] as const;
/** The engine doubts every word that is a formula, so there only its digits count. */
const CONFIDENCE = { word: 70, digit: 90 };
const MAX_LINES = 12;
/** More than this is a whole page, or a carpet. The engine would take minutes over either. */
const MAX_MARKS = 1500;

const LEAD_IN =
  /^(?:(?:solve|for|find|the|value|of|if|what|is|equations?|calculate|evaluate|work|out|following)[:,]?|(?:for)?[a-z]:)$/i;
const PERCENTAGE = /^\d+% of \d+\??$/;
const LABEL = /^(?:\d{1,2}[.)]|[a-h]\))$/;

export type PhotoReading = { kind: 'sure'; text: string } | { kind: 'unsure' } | { kind: 'blank' };

export async function readPhoto(photo: Uint8Array): Promise<PhotoReading> {
  const ink = await findInk(photo).catch(() => undefined);
  if (!ink || ink.marks.length === 0) return { kind: 'blank' };
  if (ink.marks.length > MAX_MARKS) return { kind: 'unsure' };
  const rows = overlapping(ink.marks, 'top', 'bottom');

  const readings: string[] = [];
  let hasWriting = false;
  for (const size of SIZES) {
    const { png, columnOf } = await printInk(ink, size);
    const lines = (await recogniseWords(png)).map((words) =>
      words.map((word) => ({ ...word, right: columnOf(word.right) })),
    );
    hasWriting ||= lines.some(isWriting);
    if (ink.isCut || rows.length > MAX_LINES) break;

    const texts = lines.map((words, index) => confirmed(words, rows[index] ?? [], ink));
    if (texts.length !== rows.length || texts.includes(undefined)) continue;
    const text = texts.join('\n');
    const [earlier] = readings;
    if (earlier)
      return earlier.replaceAll(' ', '') === text.replaceAll(' ', '') ? { kind: 'sure', text } : { kind: 'unsure' };
    readings.push(text);
  }
  return { kind: hasWriting || hasSigns(ink) || (await hasTurnedWriting(ink)) ? 'unsure' : 'blank' };
}

/** Of what is written, nearly all ink lies in signs of one size. In a drawing, most of it lies in a few large shapes. */
const LEAST_SHARE_OF_SIGNS = 0.95;

function hasSigns({ marks, size }: Ink) {
  const inkIn = (some: Mark[]) => some.reduce((sum, { pixels }) => sum + pixels.length, 0);
  const signs = marks.filter((mark) => heightOf(mark) < 2.2 * size && widthOf(mark) < 4 * size);
  return signs.length > 1 && inkIn(signs) >= LEAST_SHARE_OF_SIGNS * inkIn(marks);
}

async function hasTurnedWriting(ink: Ink) {
  const { png } = await printInk(ink, SIZES[0]);
  for (const turn of [90, 180, 270]) {
    const lines = await recogniseWords(await sharp(png).rotate(turn).toBuffer());
    if (lines.some(isWriting)) return true;
  }
  return false;
}

const isDigit = ({ text }: { text: string }) => /\d/.test(text);
const isCertain = ({ confidence }: { confidence: number }) => confidence >= CONFIDENCE.digit;

/** The engine also finds letters in a picture of anything. */
function isWriting(line: RecognisedWord[]) {
  const hasWord = line.some(({ text, confidence }) => confidence >= CONFIDENCE.word && /[a-z]{4}|\d{3}/i.test(text));
  const certain = line
    .flatMap(({ symbols }) => symbols)
    .filter(isCertain)
    .map(({ text }) => text);
  return hasWord || /\d.*[+=%].*\w|\w.*[+=].*\d/.test(certain.join(''));
}

/** The line's text, if its marks bear it out. Only a label and known words may stand before the formula. */
function confirmed(words: RecognisedWord[], marks: Mark[], ink: Ink) {
  const isLeadIn = ({ text }: RecognisedWord, index: number) =>
    (LEAD_IN.test(text) && !words[index - 1]?.text.endsWith('%')) || (index === 0 && LABEL.test(text));
  const start = words.findLastIndex(isLeadIn) + 1;
  const [leadIn, formula] = [words.slice(0, start), words.slice(start)];
  const isPlainLeadIn = leadIn.every((word, index) => isLeadIn(word, index) || /^[a-z],?$/.test(word.text));
  if (!isPlainLeadIn || !formula.every(({ symbols }) => symbols.filter(isDigit).every(isCertain))) return undefined;

  const all = glyphsOf(marks);
  const border = leadIn.at(-1)?.right ?? -Infinity;
  const glyphs = all.filter(({ left, right }) => (left + right) / 2 > border);
  const [lastOfLeadIn, first] = [all.at(-glyphs.length - 1), glyphs[0]];
  // The engine tends to miss the space of "for x:".
  const leadInText = leadIn.map(({ text }) => text.replace(/^for(?=[a-z]:)/i, '$& ')).join(' ');
  // The engine's boxes are rough: a lead-in must not have swallowed a minus sign, nor "1.5" have come apart.
  if (all.length - glyphs.length > leadInText.replaceAll(' ', '').length) return undefined;
  if (!first) return formula.length === 0 ? leadInText : undefined;
  const spoken = formula.map((word) => word.text).join(' ');
  if (PERCENTAGE.test(spoken)) return hasAllMarks(formula, glyphs) ? `${leadInText} ${spoken}`.trim() : undefined;
  if (lastOfLeadIn && (first.left - lastOfLeadIn.right < 0.45 * ink.size || lastOfLeadIn.marks.some(isBar)))
    return undefined;

  const text = formulaIn(glyphs, formula.map((word) => word.text).join(''), ink.width);
  return text && `${leadInText} ${text}`.trim();
}

/** Rings and bar of "%" are three marks, and "?" is two. One more may be a decimal point that the engine has missed. */
function hasAllMarks(words: RecognisedWord[], glyphs: { marks: Mark[] }[]) {
  const signs = words.map(({ text }) => text.replace('%', '%%%').replace('?', '??')).join('');
  const isSure = words.every(({ confidence }) => confidence >= CONFIDENCE.word);
  return isSure && glyphs.flatMap(({ marks }) => marks).length === signs.length;
}
