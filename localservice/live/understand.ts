import { Readable } from 'node:stream';
import type { Recogniser } from '../model/model.ts';
import { piecesOf } from '../transcription/pieces.ts';

/** What somebody in a conversation has said, who waits for an answer. */
export async function understand(recogniser: Recogniser, samples: Int16Array, signal: AbortSignal) {
  const heard: string[] = [];
  for await (const { sound } of piecesOf(Readable.from([samples]))) {
    for (const { text } of await recogniser.hear({ sound }, { signal })) heard.push(text.trim());
  }
  return heard.filter(Boolean).join(' ');
}
