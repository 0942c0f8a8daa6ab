import { acknowledgement, checked, contractBuilder, route, SLOW, wrapped } from '../contractBuilder.ts';
import {
  commitRecordingChunkBodySchema,
  presignRecordingChunkBodySchema,
  sessionParamsSchema,
  startRecordingSessionBodySchema,
} from '../inputs/recordings.ts';

export const recordingsContract = contractBuilder.prefix('/recordings').router({
  // An empty input travels as a request without a body, which `prefault` reads as the empty object.
  startSession: route('POST', '/sessions', { successStatus: 201 })
    .input(checked(() => startRecordingSessionBodySchema.prefault({})))
    .output(wrapped<{ sessionId: string }>()),
  presignChunk: route('POST', '/sessions/{sessionId}/chunks/presign')
    .input(checked(() => sessionParamsSchema.extend(presignRecordingChunkBodySchema.shape)))
    .output(wrapped<{ uploadUrl: string }>()),
  commitChunk: route('POST', '/sessions/{sessionId}/chunks/commit')
    .input(checked(() => sessionParamsSchema.extend(commitRecordingChunkBodySchema.shape)))
    .output(acknowledgement),
  heartbeat: route('POST', '/sessions/{sessionId}/heartbeat')
    .input(checked(() => sessionParamsSchema))
    .output(acknowledgement),
  finalizeSession: route('POST', '/sessions/{sessionId}/finalize', SLOW)
    .input(checked(() => sessionParamsSchema))
    .output(wrapped<{ fileUrl: string }>()),
  deleteSession: route('DELETE', '/sessions/{sessionId}')
    .input(checked(() => sessionParamsSchema))
    .output(acknowledgement),
});
