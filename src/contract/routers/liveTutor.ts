import { z } from 'zod';
import { contractBuilder, eventStream, noContent, result, route } from '../contractBuilder.ts';
import { idParamsSchema, text, withId } from '../schemas.ts';
import type { BoardEvent, SavedBoardBlock } from '../whiteboard/blocks.ts';

export const startLiveTutorCallBodySchema = z.object({
  /** The caller's offer. It is not trimmed: its last line break is part of the format. */
  sdp: text(1, 65_536).regex(/\S/),
});

export const liveTutorContract = contractBuilder.prefix('/studysets').router({
  startCall: route('POST', '/{id}/live-tutor/calls', { successStatus: 201 })
    .input(withId(startLiveTutorCallBodySchema))
    .output(result<{ sdp: string }>()),
  getBoard: route('GET', '/{id}/live-tutor/board')
    .input(idParamsSchema)
    .output(result<{ blocks: SavedBoardBlock[] }>()),
  boardEvents: route('GET', '/{id}/live-tutor/board/events').input(idParamsSchema).output(eventStream<BoardEvent>()),
  clearBoard: route('DELETE', '/{id}/live-tutor/board/blocks', { successStatus: 204 })
    .input(idParamsSchema)
    .output(noContent),
});
