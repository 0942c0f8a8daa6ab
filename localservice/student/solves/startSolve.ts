/*
 * Stores a question and streams its solution. Once the solve's id is out, the whole answer is
 * worked out, then cut into events that each wait for a gate, and it is saved after the last of
 * them. Work that ends while the row still says 'solving' leaves the rest to a background job.
 */
import type { SolveStreamEvent } from '../../../src/contract/models/solve.ts';
import type { Answered } from '../../skills/solving/answerQuestion.ts';
import type { Service } from '../service.ts';
import { answerSolve, tellReason } from './solver.ts';
import { addSolve, findSolve, markFailed, saveAnswer, type Question } from './solves.ts';
import { finishLater } from './solvingJob.ts';

/** Stores the question and answers the events of its solution, which runs on when the connection ends. */
export function startSolve(service: Service, userId: string, question: Question, connection?: AbortSignal) {
  const { db, jobs, streams, replyGates, extraSolveLinks } = service;
  const solve = addSolve(service, userId, question);

  async function* work(stopped: AbortSignal): AsyncGenerator<SolveStreamEvent> {
    const passGate = replyGates.forReply(userId, stopped);
    try {
      await passGate(0);
      yield { solveId: solve.id };
      await passGate(1);
      const answered = await answerSolve(service, solve, stopped);
      // Added before the events are built, so that the reader and the saved answer get the same
      // links.
      answered.solution.links.push(...(extraSolveLinks.get(userId) ?? []));
      for (const [index, event] of eventsOf(answered).entries()) {
        await passGate(1 + index);
        yield event;
      }
      await passGate(Infinity);
      saveAnswer(db, solve.id, answered);
    } catch (error) {
      // A stop is no failure: the row stays 'solving', so that the job below can take it up.
      if (!stopped.aborted) {
        markFailed(db, solve.id);
        tellReason(db, userId, 'Solving a question', error);
      }
      throw error;
    } finally {
      // Closing the generator at a yield skips both the save and the catch, but not this.
      if (findSolve(db, solve.id)?.state === 'solving') finishLater(jobs, solve);
    }
  }

  return streams.start<SolveStreamEvent>({ userId, heartbeat: { type: 'heartbeat' }, work }, connection);
}

/**
 * Two answers of two steps each give 1 + 2 × 3 + 3 = 10 events.
 */
function eventsOf({ title, solution: { answers, keyTerms, links } }: Answered): SolveStreamEvent[] {
  return [
    { type: 'title', content: title },
    ...answers.flatMap(({ finalAnswer, solvingSteps }, answerIndex): SolveStreamEvent[] => [
      { type: 'final_answer', answerIndex, content: finalAnswer },
      ...solvingSteps.map((step) => ({ type: 'step' as const, answerIndex, step })),
    ]),
    { type: 'key_terms', terms: keyTerms },
    { type: 'links_searching' },
    { type: 'links', links },
  ];
}
