import { z } from 'zod';
import { wholeNumberFromText } from '../schemas.ts';

export const streamIdSchema = z.uuid();

/** A missing or unreadable id asks for the stream from its start. */
export const lastEventIdSchema = wholeNumberFromText().nonnegative().catch(0);

export const streamParamsSchema = z.object({ streamId: z.string() });
