import { checked, contractBuilder, eventStream, noContent, result, route, SLOW } from '../contractBuilder.ts';
import { startLiveTutorCallBodySchema } from '../inputs/liveTutor.ts';
import { idParamsSchema, withId } from '../schemas.ts';
import type { BoardEvent, SavedBoardBlock } from '../whiteboard/blocks.ts';

export const liveTutorContract = contractBuilder.prefix('/studysets').router({
  startCall: route('POST', '/{id}/live-tutor/calls', { ...SLOW, successStatus: 201 })
    .input(checked(() => withId(startLiveTutorCallBodySchema)))
    .output(result<{ sdp: string }>()),
  getBoard: route('GET', '/{id}/live-tutor/board')
    .input(checked(() => idParamsSchema))
    .output(result<{ blocks: SavedBoardBlock[] }>()),
  boardEvents: route('GET', '/{id}/live-tutor/board/events')
    .input(checked(() => idParamsSchema))
    .output(eventStream<BoardEvent>()),
  clearBoard: route('DELETE', '/{id}/live-tutor/board/blocks', { successStatus: 204 })
    .input(checked(() => idParamsSchema))
    .output(noContent),
});
