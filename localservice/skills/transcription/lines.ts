import type { TranscriptLine } from '../../../src/contract/models/studySet.ts';
import type { Hole } from './mp3Frames.ts';

/** Some words, and when they are said, in milliseconds of the recording. */
export type HeardWords = { text: string; from: number; to: number };

/** Automatic captions have no full stops: what is longer is no sentence, and is cut into lines. */
const LONGEST_SENTENCE = 400;
const LONGEST_LINE = 200;
const SHORTEST_LINE = 80;
const PARAGRAPH_MS = 60_000;

const sentences = new Intl.Segmenter('en', { granularity: 'sentence' });
/** Chinese and Japanese have no spaces between their words. */
const UNSPACED = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}。、！？]$/u;

/** Captions name what else is heard, and so do recognisers: "[Applause]", "(laughs)", "*music*", "♪ la la ♪". */
const NO_SPEECH = /^(\[[^\]]*\]|\([^)]*\)|\*[^*]*\*|♪.*)$/s;

/** The words that somebody says, or nothing. */
export function spokenIn(text: string) {
  const words = text.replace(/\s+/g, ' ').trim();
  return NO_SPEECH.test(words) ? '' : words;
}

/** Whether a blank belongs between two texts, of which the first ends like this. */
const isSpaced = (before = '') => before !== '' && !UNSPACED.test(before.slice(-2));

const joined = (texts: string[]) => texts.map((text, at) => (isSpaced(texts[at - 1]) ? ` ${text}` : text)).join('');

/** Stands in a transcript where nothing could be heard. */
const MISSING = '[…]';

/** The transcript, a sentence to a line. None goes on over a hole in the recording. */
export function linesOf(heard: HeardWords[], holes: Hole[] = []): TranscriptLine[] {
  const [hole, ...later] = holes;
  if (!hole) return sentencesOf(heard);
  const before = heard.filter(({ from }) => from < hole.from);
  const behind = heard.filter(({ from }) => from >= hole.from);
  return [...sentencesOf(before), { text: MISSING, offset: hole.from }, ...linesOf(behind, later)];
}

/** One that never ends is cut, where it can be between two captions. Hours without a full stop are one sentence. */
function sentencesOf(heard: HeardWords[]): TranscriptLine[] {
  const parts = heard.map((part) => ({ ...part, text: spokenIn(part.text) })).filter(({ text }) => text);
  const text = joined(parts.map((part) => part.text));
  let end = 0;
  const starts = parts.map((part, at) => {
    const start = end + Number(isSpaced(parts[at - 1]?.text));
    end = start + part.text.length;
    return start;
  });

  /** The last part that begins there or before. */
  function partAt(place: number) {
    let [low, high] = [0, starts.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (starts[middle]! <= place) low = middle + 1;
      else high = middle;
    }
    return low - 1;
  }

  function offsetOf(place: number) {
    const index = partAt(place);
    const [part, start = 0] = [parts[index], starts[index]];
    return part ? Math.round(part.from + ((part.to - part.from) * (place - start)) / part.text.length) : 0;
  }

  const lines: TranscriptLine[] = [];
  for (const { segment, index } of sentences.segment(text)) {
    const end = index + segment.length;
    const longest = segment.length <= LONGEST_SENTENCE ? LONGEST_SENTENCE : LONGEST_LINE;
    for (let from = index; from < end;) {
      const to = end - from <= longest ? end : cutPlace(from);
      const line = text.slice(from, to).trim();
      if (line) lines.push({ text: line, offset: offsetOf(from) });
      from = to;
    }
  }
  return lines;

  function cutPlace(from: number) {
    const [earliest, latest] = [from + SHORTEST_LINE, from + LONGEST_LINE];
    const start = starts[partAt(latest)] ?? 0;
    if (start > earliest) return start;
    const space = text.lastIndexOf(' ', latest);
    return space > earliest ? space : latest;
  }
}

/** The words alone, in paragraphs of a minute. None goes on over a hole. */
export function materialFrom(lines: TranscriptLine[]) {
  const minutes = Map.groupBy(lines, ({ offset = 0 }) => Math.floor(offset / PARAGRAPH_MS));
  return [...minutes.values()]
    .flatMap((each) => joined(each.map(({ text }) => text)).split(MISSING))
    .map((paragraph) => paragraph.trim())
    .filter(Boolean)
    .join('\n\n');
}
