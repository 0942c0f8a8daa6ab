// The requests of a conversation. Each one ends in the action "ended", unless its signal aborts first.
import { translate } from '@/core/localisation/translate';
import type { Action } from '@/features/solve/conversation/state/conversationState';
import { createMessage, solveFailureMessage } from '@/features/solve/conversation/state/messages';
import type { ChatTurn } from '@/features/solve/data/pendingSolveChat';
import { solveService } from '@/features/solve/data/solveService';
import type { SolveQuestion, SolveStreamCallbacks } from '@/features/solve/data/solveStream';
import type { SolveHistoryItem, StructuredSolveResponse } from '@/features/solve/model';
import { createChatStreamBuffer, createSolveProgressBuffer } from '@/service/streams/streamBuffers';

/** `dispatch` does nothing once the signal has aborted. */
export type Request = { signal: AbortSignal; dispatch: (action: Action) => void };

const RECOVERY_FAILED = 'ERROR - Could not recover solve history:';

const errorMessage = (error?: unknown) =>
  createMessage('assistant', { content: translate(solveFailureMessage(error)), isError: true });

function fail({ signal, dispatch }: Request, logLine: string, error: unknown, message = errorMessage(error)) {
  if (signal.aborted) return;
  console.error(logLine, error);
  dispatch({ type: 'ended', message });
}

async function showSolve(
  { dispatch }: Request,
  run: (callbacks: SolveStreamCallbacks) => Promise<StructuredSolveResponse | null>,
) {
  const buffer = createSolveProgressBuffer<StructuredSolveResponse>((snapshot) =>
    dispatch({ type: 'solveProgressed', snapshot }),
  );
  const response = await run({
    onSolveId: (solveId) => dispatch({ type: 'solveIdentified', solveId }),
    onProgress: buffer.push,
    onLinksSearching() {
      buffer.flush();
      dispatch({ type: 'linksSearching' });
    },
  }).finally(buffer.cancel);

  if (!response) throw new Error('Solve result unavailable');
  dispatch({ type: 'ended', message: createMessage('assistant', { structuredResponse: response }) });
  return response;
}

async function showReply({ dispatch }: Request, run: (onChunk: (text: string) => void) => Promise<string | null>) {
  const buffer = createChatStreamBuffer((text) => dispatch({ type: 'replyGrew', text }));
  const reply = await run(buffer.append).finally(buffer.cancel);
  if (!reply) throw new Error('Chat reply unavailable');
  dispatch({ type: 'ended', message: createMessage('assistant', { content: reply }) });
}

/** Answers the response, if it came. */
export async function solve(request: Request, question: SolveQuestion, subject: string) {
  const { signal } = request;
  try {
    return await showSolve(request, (callbacks) => solveService.sendSolveStream(question, subject, callbacks, signal));
  } catch (error) {
    fail(request, 'ERROR - Solve stream failed:', error);
    return undefined;
  }
}

export async function followUp(request: Request, solveId: string, message: string, previousTurns: ChatTurn[]) {
  let received = '';
  try {
    await showReply(request, (show) =>
      solveService.sendChatMessageStream(
        solveId,
        { message, previousTurns },
        {
          signal: request.signal,
          onChunk(text) {
            received += text;
            show(text);
          },
        },
      ),
    );
  } catch (error) {
    // Half a reply is worth more than an apology.
    const halfReply = received ? createMessage('assistant', { content: received }) : undefined;
    fail(request, 'ERROR - Chat stream failed:', error, halfReply);
  }
}

export async function resumeSolve(request: Request, { solveId, subject }: SolveHistoryItem) {
  request.dispatch({ type: 'solveStarted', subject });
  try {
    await showSolve(request, (callbacks) => solveService.resumeSolveResult(solveId, callbacks, request.signal));
  } catch (error) {
    fail(request, RECOVERY_FAILED, error, errorMessage());
  }
}

/** Looks whether a reply is still owed, and waits for it if so. */
export async function resumeReply(request: Request, { solveId, messageHistory }: SolveHistoryItem) {
  const { dispatch, signal } = request;
  dispatch({ type: 'replyStarted', isResumed: true });
  try {
    const pending = await solveService.getPendingChatReply(solveId, messageHistory);
    if (!pending) return dispatch({ type: 'ended' });
    dispatch({ type: 'replyStarted', isResumed: true, question: createMessage('user', { content: pending.message }) });
    await showReply(request, (onChunk) => solveService.resumeChatReply(solveId, pending, { onChunk, signal }));
  } catch (error) {
    fail(request, RECOVERY_FAILED, error, errorMessage());
  }
}
