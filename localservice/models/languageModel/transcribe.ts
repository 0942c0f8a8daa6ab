import OpenAI, { BadRequestError, toFile } from 'openai';
import { z } from 'zod';

/** A recogniser says nothing until it has heard all, which takes a slow machine minutes. */
const LONGEST_WAIT_MS = 240_000;

/** Some words, and when they are said, in seconds of the file. Not every server tells the time. */
export type HeardPart = { text: string; start?: number; end?: number };

const transcription = z.object({
  text: z.string(),
  segments: z.array(z.object({ text: z.string(), start: z.number(), end: z.number() })).nullish(),
});

/** A WAV file. */
export type Sound = Uint8Array<ArrayBuffer>;

/**
 * `before` is what was said last: a recogniser that reads it spells the same words in the same way. One that doesn't find
 * out the language of a short sentence by itself goes by the `languages` that it may be in.
 */
export type Speech = { sound: Sound; before?: string; languages?: string[] };

export async function transcribe(
  client: OpenAI,
  model: string,
  { sound, before }: Speech,
  signal: AbortSignal,
): Promise<HeardPart[]> {
  const file = await toFile(sound, 'speech.wav', { type: 'audio/wav' });
  const ask = (format: 'verbose_json' | 'json') =>
    client.audio.transcriptions.create(
      { file, model, prompt: before, response_format: format },
      { signal, timeout: LONGEST_WAIT_MS },
    );
  const answer = await ask('verbose_json').catch((error: unknown) => {
    if (error instanceof BadRequestError && error.message.includes('response_format')) return ask('json');
    throw error;
  });
  const { text, segments } = transcription.parse(answer);
  return segments?.length ? segments : [{ text }];
}
