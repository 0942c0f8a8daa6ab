import { z } from 'zod';
import { acknowledgement, contractBuilder, eventStream, route } from '../contractBuilder.ts';
import type { StreamEvent } from '../models/streams.ts';
import { wholeNumberFromText } from '../schemas.ts';

export const streamIdSchema = z.uuid();

/** A missing or unreadable id asks for the stream from its start. */
export const lastEventIdSchema = wholeNumberFromText().nonnegative().catch(0);

const streamParamsSchema = z.object({ streamId: z.string() });

export const streamsContract = contractBuilder.prefix('/streams').router({
  resume: route('GET', '/{streamId}/events').input(streamParamsSchema).output(eventStream<StreamEvent>()),
  stop: route('POST', '/{streamId}/stop').input(streamParamsSchema).output(acknowledgement),
});
