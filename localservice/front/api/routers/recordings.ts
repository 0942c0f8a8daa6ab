import { signedIn, success, SUCCESS } from '../procedures.ts';

export const recordingsRouter = {
  startSession: signedIn.recordings.startSession.handler(({ context: { service, user }, input }) =>
    success({ sessionId: service.recordings.start(user.id, input.mimeType) }),
  ),

  presignChunk: signedIn.recordings.presignChunk.handler(({ context: { service, user }, input }) =>
    success({ uploadUrl: service.recordings.announceChunk(user.id, input.sessionId, input.seq, input.size) }),
  ),

  commitChunk: signedIn.recordings.commitChunk.handler(({ context: { service, user }, input }) => {
    service.recordings.commitChunk(user.id, input.sessionId, input.seq);
    return SUCCESS;
  }),

  heartbeat: signedIn.recordings.heartbeat.handler(({ context: { service, user }, input }) => {
    service.recordings.keepAlive(user.id, input.sessionId);
    return SUCCESS;
  }),

  finalizeSession: signedIn.recordings.finalizeSession.handler(async ({ context: { service, user }, input }) =>
    success({ fileUrl: await service.recordings.finalize(user.id, input.sessionId) }),
  ),

  deleteSession: signedIn.recordings.deleteSession.handler(({ context: { service, user }, input }) => {
    service.recordings.delete(user.id, input.sessionId);
    return SUCCESS;
  }),
};
