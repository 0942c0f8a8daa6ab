import type { SolveFollowUpEvent, SolveTurn } from '@/contract/models/solve';
import {
  clearPendingSolveChat,
  getPendingSolveChat,
  savePendingSolveChat,
  type ChatTurn,
  type PendingSolveChat,
} from '@/features/solve/data/pendingSolveChat';
import { toSolveStreamError } from '@/features/solve/data/solveErrors';
import { pollStoredSolve } from '@/features/solve/data/storedSolve';
import { api } from '@/service/api';
import { clearActiveStream, getActiveStream, solveChatStreamKey } from '@/service/streams/activeStreams';
import { receiveStreamResult } from '@/service/streams/receiveStreamResult';
import { openResumableStream } from '@/service/streams/resumableStream';
import { isStreamInterruptedError } from '@/service/streams/streamErrors';

type Question = Pick<PendingSolveChat, 'message' | 'previousTurns'>;
type Listener = { onChunk: (text: string) => void; signal: AbortSignal };

function lastReplyTo(message: string, turns: readonly SolveTurn[]) {
  const [question, reply] = turns.filter(({ role }) => role !== 'quiz').slice(-2);
  return question?.role === 'user' && question.content === message && reply?.role === 'assistant'
    ? reply.content
    : undefined;
}

/** The same pair at the end of the turns before the question is an old one, and no reply. */
export function findPersistedChatReply(history: readonly SolveTurn[], { message, previousTurns }: Question) {
  const reply = lastReplyTo(message, history);
  return reply && reply !== lastReplyTo(message, previousTurns) ? reply : null;
}

/** Sends the question, or joins the stream that is already answering it. */
function readReply(solveId: string, pending: PendingSolveChat, { onChunk, signal }: Listener, resumeStreamId?: string) {
  const messages: ChatTurn[] = [...pending.previousTurns, { role: 'user', content: pending.message }];
  const forget = () => void clearPendingSolveChat(solveId, pending);
  let reply = '';

  return receiveStreamResult<string>(
    (resolve, reject) =>
      openResumableStream<SolveFollowUpEvent>({
        start: (attempt) => api.solve.followUp({ solveId, messages }, { signal: attempt }),
        resumeKey: solveChatStreamKey(solveId),
        resumeStreamId,
        onEvent(event) {
          if ('done' in event) {
            forget();
            resolve(reply);
          } else if ('error' in event) {
            forget();
            reject(toSolveStreamError(event.error, 'Chat stream error'));
          } else if (event.content) {
            reply += event.content;
            onChunk(event.content);
          }
        },
        onError(error, wasRejected) {
          if (wasRejected) forget();
          reject(toSolveStreamError(error, 'Chat stream connection error'));
        },
      }),
    signal,
  );
}

/** The record stays only where a later try can do better. A reply that comes later still shows, in the stored history. */
async function recoverChatReply(solveId: string, pending: PendingSolveChat, signal: AbortSignal) {
  const { result, isSettled } = await pollStoredSolve(
    solveId,
    ({ chatHistory }) => findPersistedChatReply(chatHistory, pending),
    signal,
  );
  if (isSettled) await clearPendingSolveChat(solveId, pending);
  return result;
}

async function readOrRecover(solveId: string, pending: PendingSolveChat, listener: Listener, resumeStreamId?: string) {
  try {
    return await readReply(solveId, pending, listener, resumeStreamId);
  } catch (error) {
    if (!isStreamInterruptedError(error)) throw error;
    return recoverChatReply(solveId, pending, listener.signal);
  }
}

/** Left in place, its reply would pass for that of a question which never got a stream of its own. */
async function forgetEarlierStream(solveId: string) {
  const streamId = await getActiveStream(solveChatStreamKey(solveId));
  if (streamId) await clearActiveStream(solveChatStreamKey(solveId), streamId);
}

/** Asks a follow-up, having noted it on the device first. A lost stream is made up for by the stored reply. */
export async function sendChatMessageStream(solveId: string, question: Question, listener: Listener) {
  const pending = { ...question, startedAt: Date.now() };
  await forgetEarlierStream(solveId);
  await savePendingSolveChat(solveId, pending);
  if (!listener.signal.aborted) return readOrRecover(solveId, pending, listener);
  await clearPendingSolveChat(solveId, pending);
  return null;
}

/** The follow-up that this device asked and the history doesn't answer yet. */
export async function getPendingChatReply(solveId: string, history: readonly SolveTurn[]) {
  const pending = await getPendingSolveChat(solveId);
  if (!pending || !findPersistedChatReply(history, pending)) return pending;
  await clearPendingSolveChat(solveId, pending);
  return null;
}

export async function resumeChatReply(solveId: string, pending: PendingSolveChat, listener: Listener) {
  const streamId = await getActiveStream(solveChatStreamKey(solveId));
  return streamId
    ? readOrRecover(solveId, pending, listener, streamId)
    : recoverChatReply(solveId, pending, listener.signal);
}
