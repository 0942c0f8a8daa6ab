import { acknowledgement, checked, contractBuilder, eventStream, route, SLOW, wrapped } from '../contractBuilder.ts';
import {
  chatWithSolveBodySchema,
  solveHistoryQuerySchema,
  solveParamsSchema,
  solveQuestionBodySchema,
} from '../inputs/solve.ts';
import type {
  SolveFollowUpEvent,
  SolveHistoryRecord,
  SolveMcq,
  SolveStreamEvent,
  StoredSolve,
} from '../models/solve.ts';

export const solveContract = contractBuilder.prefix('/solve').router({
  structured: route('POST', '/solutions')
    .input(checked(() => solveQuestionBodySchema.prefault({})))
    .output(eventStream<SolveStreamEvent>()),
  followUp: route('POST', '/{solveId}/messages')
    .input(checked(() => chatWithSolveBodySchema.extend(solveParamsSchema.shape)))
    .output(eventStream<SolveFollowUpEvent>()),
  history: route('GET', '/history')
    .input(checked(() => solveHistoryQuerySchema))
    .output(wrapped<{ solveHistory: SolveHistoryRecord[] }>()),
  get: route('GET', '/history/{solveId}')
    .input(checked(() => solveParamsSchema))
    .output(wrapped<StoredSolve>()),
  remove: route('DELETE', '/history/{solveId}')
    .input(checked(() => solveParamsSchema))
    .output(acknowledgement),
  generateMcqs: route('POST', '/{solveId}/mcqs', SLOW)
    .input(checked(() => solveParamsSchema))
    .output(wrapped<{ mcqs: SolveMcq[] }>()),
});
