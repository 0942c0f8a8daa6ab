import { z } from 'zod';
import { objectIdSchema, text } from '../schemas.ts';

export const LIVE_SOCKET_PATH = '/api/v2/studysets/podcast/live';
/** The close code of a conversation that was ended on purpose. After any other the client dials again. */
export const NORMAL_CLOSE = 1000;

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

const ofSession = z.object({ sessionId: z.string().nullish() });

/** What the service sends over the socket. A client ignores a type that is not listed here. */
export const liveServiceMessageSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('session_started'), sessionId: z.string().min(1) }),
  ofSession.extend({ type: z.literal('audio_chunk'), audio: z.string() }),
  ofSession.extend({
    type: z.literal('transcript'),
    speaker: z.enum(['user', 'ai']),
    /** The next piece of the speaker's words, with its own leading space where it needs one. */
    text: z.string(),
    isFinal: z.boolean(),
  }),
  ofSession.extend({ type: z.literal('interrupted') }),
  ofSession.extend({ type: z.literal('turn_complete') }),
  ofSession.extend({ type: z.literal('session_ended'), reason: z.string() }),
  ofSession.extend({ type: z.literal('error'), code: z.string(), message: z.string() }),
]);
export type LiveServiceMessage = z.output<typeof liveServiceMessageSchema>;
