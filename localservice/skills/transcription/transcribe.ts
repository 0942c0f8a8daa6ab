// The service's side of transcribing: it has each recording opened, and each video asked, in a process of its own.
import { FinalFailure } from '../../ground/jobs/finalFailure.ts';
import { inChild, piecesFromChild } from '../../ground/jobs/inChild.ts';
import type { Piece } from '../../models/hearing/pieces.ts';
import type { Recogniser } from '../../models/languageModel/model.ts';
import type * as Captions from './captions.ts';
import type * as Cutting from './cutRecording.ts';
import type { HeardPieces } from './heardPieces.ts';
import { spokenIn, type HeardWords } from './lines.ts';
import type { Hole } from './mp3Frames.ts';

const cutting = piecesFromChild<typeof Cutting>(new URL('./cutRecording.ts', import.meta.url));
/** To go on after two hours, these have to be opened again. */
const CUTTING_BOUNDS = { seconds: 600, megabytes: 512 };

const captions = inChild<typeof Captions>(new URL('./captions.ts', import.meta.url));
const CAPTION_BOUNDS = { seconds: 60, megabytes: 512 };

/** Of what was said before. Recognisers read no more than a few lines. */
const REMEMBERED_LETTERS = 300;

/** `language` is the student's. */
type Setting = { recogniser: Recogniser; heard: HeardPieces; language: string; signal: AbortSignal };

type Transcript = { words: HeardWords[]; holes: Hole[] };

/** What is said in a recording, piece by piece. What was heard at an earlier try isn't heard again. */
export async function transcribe(path: string, { recogniser, heard, ...setting }: Setting): Promise<Transcript> {
  const { signal } = setting;
  const { until, words, ...earlier } = heard.read();
  const cut = () => cutting('cutRecording', [path, until], { ...CUTTING_BOUNDS, signal });
  const language = earlier.language ?? (await recogniser.languageOf?.(soundsOf(cut()), setting.language, signal));
  const languages = language ? [language] : undefined;
  let before = endOf(words);
  const holes: Hole[] = [];
  for await (const piece of cut()) {
    if (!('sound' in piece)) {
      holes.push(piece);
      continue;
    }
    const { from, to, sound } = piece;
    const parts = await recogniser.hear({ sound, before, languages }, { isJob: true, signal });
    heard.add(
      to,
      parts.map((part) => timed(part, from, to)),
      language,
    );
    before = endOf(parts);
  }
  const all = heard.read().words;
  if (all.some(({ text }) => spokenIn(text))) return { words: withSentencesJoined(all), holes };
  // Another recogniser may hear more.
  heard.forget();
  throw new FinalFailure('No word was heard in it.');
}

async function* soundsOf(pieces: AsyncIterable<Piece | Hole>) {
  for await (const piece of pieces) if ('sound' in piece) yield piece.sound;
}

const endOf = (parts: { text: string }[]) =>
  parts
    .map(({ text }) => text.trim())
    .join(' ')
    .slice(-REMEMBERED_LETTERS);

/** A recogniser ends every sentence where it stops. Where it then begins in small letters, that one went on. */
export const withSentencesJoined = (words: HeardWords[]) =>
  words.map((part, at) => {
    const goesOn = /^\s*\p{Ll}/u.test(words[at + 1]?.text ?? '');
    return goesOn ? { ...part, text: part.text.replace(/[.!?…]+\s*$/, '') } : part;
  });

/** Not every recogniser tells the time, and some lose it towards the end of a piece. */
function timed(
  { text, start = 0, end }: Awaited<ReturnType<Recogniser['hear']>>[number],
  from: number,
  to: number,
): HeardWords {
  const begin = Math.min(from + start * 1000, to);
  return { text, from: begin, to: end === undefined ? to : Math.max(begin, Math.min(from + end * 1000, to)) };
}

/** What is said in a video, by its captions. */
export function transcribeVideo(
  link: string,
  { signal, ...setting }: { site?: string; language?: string; signal: AbortSignal },
) {
  return captions('readCaptions', [link, setting], { ...CAPTION_BOUNDS, signal });
}
