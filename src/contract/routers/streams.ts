import { acknowledgement, checked, contractBuilder, eventStream, route, SLOW } from '../contractBuilder.ts';
import { streamParamsSchema } from '../inputs/streams.ts';
import type { StreamEvent } from '../models/streams.ts';

export const streamsContract = contractBuilder.prefix('/streams').router({
  // Whoever has opened a stream notices its silence sooner than this.
  resume: route('GET', '/{streamId}/events', SLOW)
    .input(checked(() => streamParamsSchema))
    .output(eventStream<StreamEvent>()),
  stop: route('POST', '/{streamId}/stop')
    .input(checked(() => streamParamsSchema))
    .output(acknowledgement),
});
