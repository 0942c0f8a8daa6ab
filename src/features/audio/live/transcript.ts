import type { LiveTranscriptEntry } from '@/features/audio/live/liveState';

type Piece = Pick<LiveTranscriptEntry, 'speaker' | 'text' | 'isFinal'>;

/** A piece continues the last entry, unless that is the other side's or the greeting. */
export function withPiece(entries: LiveTranscriptEntry[], { speaker, text, isFinal }: Piece): LiveTranscriptEntry[] {
  const last = entries.at(-1);
  const entry = { speaker, text, isFinal, timestamp: Date.now() };
  if (last?.speaker !== speaker || last.synthetic) return [...entries, entry];
  return [...entries.slice(0, -1), { ...entry, text: last.text + text }];
}

/** Adds the greeting, or changes its words. Once somebody has spoken after it, it stays as it is. */
export function withGreeting(entries: LiveTranscriptEntry[], text: string): LiveTranscriptEntry[] {
  const greeting: LiveTranscriptEntry = { speaker: 'ai', text, timestamp: Date.now(), isFinal: true, synthetic: true };
  if (!entries.some(({ synthetic }) => synthetic)) return [...entries, greeting];
  const last = entries.at(-1);
  return last?.synthetic && last.text !== text ? [...entries.slice(0, -1), greeting] : entries;
}
