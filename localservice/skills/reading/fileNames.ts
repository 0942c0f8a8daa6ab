// Tells names that people give to files from those that cameras, messengers and scanners make up.
import { isMonth } from '../../ground/language/dates.ts';
import { KNOWN } from '../../ground/language/languages/known.ts';
import { fold, wordSet } from '../../ground/language/words.ts';

/** "20260112_101112", "2026-01-12 at 10.11.12", "12-01-26, 10.11": nobody types the minute. */
const MOMENT =
  /(?<!\d)(?:(?:19|20)\d\d[-_. ]?[01]\d[-_. ]?[0-3]\d|\d\d[-_. ]\d\d[-_. ](?:20)?\d\d)\D{1,10}(?:[0-2]\d[0-5]\d|[0-2]?\d[-_.: ][0-5]\d)/u;
/** "IMG-20260112-WA0099", "DSC_0012", "kegy204", "received_1234567890", but not "ETH 2026" */
const CODES =
  /(?<!\p{L})(?:\p{Lu}{1,5}[-_ ]?)+(?!(?:19|20)\d\d(?!\d))\d{4,}|(?<![\p{L}\d])\p{L}{1,6}\d{3,}(?!\d)|^\p{L}+[-_]\d{9,}$|^[\da-f-]{24,}$/gu;
/** What is photographed, scanned, recorded or downloaded, and what is new or has no title */
const KINDS =
  wordSet(`adobe afbeelding aufnahme aufzeichnung audio bild bildschirmfoto camscanner capture captura copy datei doc document documento
  dokument download enregistrement file foto fotos grabacion gravacao image imagem imagen images immagine img kopie neu neue new nouveau nouvel nova
  nueva nuevo nuova photo photos picture recording registrazione scan scanned schermata screenshot sprachaufnahme unbenannt unnamed untitled
  video voice`);

const lettersIn = (name: string) => name.match(/[\p{L}\p{M}]+/gu) ?? [];
const isSmall = (word: string) => KNOWN.some(({ smallWords }) => smallWords.has(fold(word)));
const isKind = (word = '') => KINDS.has(fold(word));

/** Whether a name tells nothing of what its file holds. */
export function isMadeUp(stem: string) {
  const words = lettersIn(stem.replace(CODES, ' '));
  // "Photo from Anna"
  const isSent = isKind(words[0]) && isSmall(words[1] ?? '') && /^\p{Lu}/u.test(words[2] ?? '') && words.length < 5;
  const telling = words.filter((word) => !isSmall(word));
  const isOfKind = telling.every((word) => isKind(word) || isMonth(word)) && (telling.length > 0 || words.length === 0);
  return MOMENT.test(stem) || isSent || isOfKind;
}

const isLabel = (word: string) => KNOWN.some(({ phrasing }) => phrasing.labels.has(word.toLowerCase()));

/** "Notes", "Chapter 3", "Resumen": what says of a document that it is one */
export const hasLabel = (name: string) => lettersIn(name).some(isLabel);

/** The words that say what something is about, of which "Notes" and "Chapter 3b" have none */
export const subjectWords = (name: string) =>
  lettersIn(name).filter((word) => !/^\p{sc=Latin}$/u.test(word) && !isSmall(word) && !isLabel(word));
