import { acknowledgement, checked, contractBuilder, eventStream, route } from '../contractBuilder.ts';
import { streamParamsSchema } from '../inputs/streams.ts';
import type { StreamEvent } from '../models/streams.ts';

export const streamsContract = contractBuilder.prefix('/streams').router({
  resume: route('GET', '/{streamId}/events')
    .input(checked(() => streamParamsSchema))
    .output(eventStream<StreamEvent>()),
  stop: route('POST', '/{streamId}/stop')
    .input(checked(() => streamParamsSchema))
    .output(acknowledgement),
});
