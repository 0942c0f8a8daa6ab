import { z } from 'zod';
import { RECORDING_MIME_TYPES } from '../constants.ts';
import { acknowledgement, contractBuilder, route, wrapped } from '../contractBuilder.ts';
import { text } from '../schemas.ts';

const withoutParameters = (mimeType: string) => mimeType.replace(/;[^]*/, '').trim();
const seq = z.int().nonnegative();

export const startRecordingSessionBodySchema = z.object({
  mimeType: text(0, 255).transform(withoutParameters).pipe(z.enum(RECORDING_MIME_TYPES)).default('audio/webm'),
});
export const presignRecordingChunkBodySchema = z.object({
  seq,
  size: z.int().positive(),
  contentType: text(1, 255).optional(),
});
export const commitRecordingChunkBodySchema = z.object({ seq });

const sessionParamsSchema = z.object({ sessionId: z.string() });

export const recordingsContract = contractBuilder.prefix('/recordings').router({
  // An empty input travels as a request without a body, which `prefault` reads as the empty object.
  startSession: route('POST', '/sessions', { successStatus: 201 })
    .input(startRecordingSessionBodySchema.prefault({}))
    .output(wrapped<{ sessionId: string }>()),
  presignChunk: route('POST', '/sessions/{sessionId}/chunks/presign')
    .input(sessionParamsSchema.extend(presignRecordingChunkBodySchema.shape))
    .output(wrapped<{ uploadUrl: string }>()),
  commitChunk: route('POST', '/sessions/{sessionId}/chunks/commit')
    .input(sessionParamsSchema.extend(commitRecordingChunkBodySchema.shape))
    .output(acknowledgement),
  heartbeat: route('POST', '/sessions/{sessionId}/heartbeat').input(sessionParamsSchema).output(acknowledgement),
  finalizeSession: route('POST', '/sessions/{sessionId}/finalize')
    .input(sessionParamsSchema)
    .output(wrapped<{ fileUrl: string }>()),
  deleteSession: route('DELETE', '/sessions/{sessionId}').input(sessionParamsSchema).output(acknowledgement),
});
