import { lastEventIdSchema } from '../../../../src/contract/inputs/streams.ts';
import { signedIn, SUCCESS } from '../procedures.ts';

export const streamsRouter = {
  resume: signedIn.streams.resume.handler(({ context: { service, user }, input, lastEventId, signal }) =>
    service.streams.resume(user.id, input.streamId, { after: lastEventIdSchema.parse(lastEventId), signal }),
  ),

  stop: signedIn.streams.stop.handler(async ({ context: { service, user }, input }) => {
    await service.streams.stop(user.id, input.streamId);
    return SUCCESS;
  }),
};
