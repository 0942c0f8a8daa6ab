import type { LiveTranscriptEntry } from '@/features/audio/live/liveState';

type Piece = Pick<LiveTranscriptEntry, 'speaker' | 'text' | 'isFinal'>;

/** A piece continues the last entry, unless that is the other side's or the greeting. */
export function withPiece(entries: LiveTranscriptEntry[], { speaker, text, isFinal }: Piece): LiveTranscriptEntry[] {
  const last = entries.at(-1);
  const entry = { speaker, text, isFinal, timestamp: Date.now() };
  if (last?.speaker !== speaker || last.synthetic) return [...entries, entry];
  return [...entries.slice(0, -1), { ...entry, text: last.text + text }];
}

/** Adds the greeting, or changes its words. Its clip plays on when the user speaks into it, and so do they. */
export function withGreeting(entries: LiveTranscriptEntry[], text: string): LiveTranscriptEntry[] {
  const greeting: LiveTranscriptEntry = { speaker: 'ai', text, timestamp: Date.now(), isFinal: true, synthetic: true };
  if (!entries.some(({ synthetic }) => synthetic)) return [...entries, greeting];
  return entries.map((entry) => (entry.synthetic && entry.text !== text ? greeting : entry));
}
