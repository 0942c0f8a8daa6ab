import type { SolveFollowUpEvent, SolveTurn } from '../../../src/contract/models/solve.ts';
import { failure } from '../../ground/failures.ts';
import type { Service } from '../service.ts';
import { tellReason, writePieces, writePractice } from './solver.ts';
import { addTurns, turnsOf, type SolveRow } from './solves.ts';

/** Answers the events of the reply to the last message. Of the earlier ones, only the stored ones count. */
export function followUp(service: Service, solve: SolveRow, messages: SolveTurn[], connection?: AbortSignal) {
  const { db, models, streams, replyGates } = service;
  const last = messages.at(-1);
  if (last?.role !== 'user' || !last.content.trim()) {
    throw failure(400, 'INVALID_CHAT_MESSAGE', 'The last message must be a question');
  }
  const question = last.content;
  const talk = { solve, turns: turnsOf(db, solve.id) };

  async function* reply(stopped: AbortSignal) {
    const passGate = replyGates.forReply(solve.user_id, stopped);
    let count = 0;
    let said = '';
    try {
      for await (const content of writePieces(models, question, talk, stopped)) {
        await passGate(count++);
        yield { content };
        said += content;
      }
    } catch (error) {
      tellReason(db, solve.user_id, 'Answering a follow-up question', error);
      throw error;
    }
    await passGate(Infinity);
    addTurns(db, solve.id, [
      { role: 'user', content: question },
      { role: 'assistant', content: said },
    ]);
  }

  const job = { userId: solve.user_id, heartbeat: { content: '' }, work: reply };
  return streams.start<SolveFollowUpEvent>(job, connection);
}

/** A solve has one quiz. */
export async function practiceQuiz({ db, models }: Pick<Service, 'db' | 'models'>, solve: SolveRow) {
  const stored = () => turnsOf(db, solve.id).find(({ role }) => role === 'quiz')?.mcqs;
  const mcqs = stored() ?? (await writePractice(models, solve));
  // Another request may have been quicker.
  const first = stored();
  if (!first && mcqs.length > 0) addTurns(db, solve.id, [{ role: 'quiz', content: '', mcqs }]);
  return first ?? mcqs;
}
