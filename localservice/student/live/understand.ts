import { Readable } from 'node:stream';
import { piecesOf } from '../../models/hearing/pieces.ts';
import type { Recogniser } from '../../models/languageModel/model.ts';
import { spokenIn } from '../../skills/transcription/lines.ts';

/** What somebody in a conversation has said, who waits for an answer. It may be in any of the languages. */
export async function understand(
  recogniser: Recogniser,
  samples: Int16Array,
  languages: string[],
  signal: AbortSignal,
) {
  const heard: string[] = [];
  for await (const { sound } of piecesOf(Readable.from([samples]))) {
    for (const { text } of await recogniser.hear({ sound, languages }, { signal })) heard.push(spokenIn(text));
  }
  return heard.filter(Boolean).join(' ');
}
