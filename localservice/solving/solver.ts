// All that decides who answers homework stands here. Each answer of the rules gets a process of its own.
import { randomInt } from 'node:crypto';
import { failure } from '../api/failures.ts';
import { inChild } from '../jobs/inChild.ts';
import type { Conversation } from './reply.ts';
import { photosOf, topicsOf, type SolveRow, type Stores } from './solves.ts';
import type * as Tasks from './tasks.ts';

const work = inChild<typeof Tasks>(new URL('tasks.ts', import.meta.url));
const BOUNDS = { seconds: 80, megabytes: 1024 };

export async function answerSolve(stores: Stores, solve: SolveRow, signal: AbortSignal) {
  const photos = photosOf(stores, solve.id).map((photo) => stores.uploads.pathOf(photo));
  const answered = await work('answer', [solve.question ?? '', photos], { ...BOUNDS, signal });
  if (!answered) throw failure(400, 'IMAGE_UNPROCESSABLE', 'No text was found in the photos');
  return answered;
}

/** The reply to a follow-up question, in its pieces. */
export async function* writePieces(question: string, conversation: Conversation, signal: AbortSignal) {
  const text = await work('writeReply', [question, conversation], { ...BOUNDS, signal });
  yield* text.split(/(?<=\s)(?=\S)/);
}

/** Multiple-choice questions on what was solved, or else on what comes near to it. */
export function writePractice(solve: SolveRow) {
  const [topics, seed] = [topicsOf(solve), randomInt(2 ** 31)];
  if (topics.length > 0) return work('writeQuiz', [topics, seed], BOUNDS);
  return work('practiceNearby', [solve.question ?? '', solve.subject, seed], BOUNDS);
}
