import { z } from 'zod';
import { RECORDING_MIME_TYPES } from '../constants.ts';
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

export const sessionParamsSchema = z.object({ sessionId: z.string() });
