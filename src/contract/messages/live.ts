import { z } from 'zod';
import { objectIdSchema, text } from '../schemas.ts';

/** In Base64 characters. */
export const MAX_LIVE_AUDIO_CHUNK_LENGTH = 128_000;
export const MAX_LIVE_MESSAGE_BYTES = 262_144;

const sessionId = text(0, 64);

/** What a client sends over the socket of a live conversation. */
export const liveClientMessageSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('start_session'), studySetId: objectIdSchema, voice: text(0, 50).optional() }),
  z.object({ type: z.literal('audio_chunk'), sessionId, audio: z.base64().max(MAX_LIVE_AUDIO_CHUNK_LENGTH) }),
  z.object({ type: z.literal('end_session'), sessionId: sessionId.optional() }),
  z.object({ type: z.literal('interrupt'), sessionId: sessionId.optional() }),
]);
export type LiveClientMessage = z.output<typeof liveClientMessageSchema>;
