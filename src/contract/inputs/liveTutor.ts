import { z } from 'zod';
import { text } from '../schemas.ts';

export const startLiveTutorCallBodySchema = z.object({
  /** The caller's offer. It is not trimmed: its last line break is part of the format. */
  sdp: text(1, 65_536).regex(/\S/),
});
