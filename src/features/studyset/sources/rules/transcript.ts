import type { TranscriptLine } from '@/contract/models/studySet';

function isTranscriptLine(entry: unknown): entry is TranscriptLine {
  return typeof (entry as Partial<TranscriptLine> | null)?.text === 'string';
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** A transcript comes as a list of lines, as the JSON text of one, or as plain text. */
export function transcriptLines(content: unknown): TranscriptLine[] {
  if (Array.isArray(content)) return content.filter(isTranscriptLine);
  if (typeof content !== 'string' || !content.trim()) return [];
  const parsed = parseJson(content);
  return Array.isArray(parsed) ? parsed.filter(isTranscriptLine) : [{ text: content.trim() }];
}

export function transcriptText(lines: TranscriptLine[]): string {
  return lines
    .map(({ text }) => text.trim())
    .filter(Boolean)
    .join(' ');
}
