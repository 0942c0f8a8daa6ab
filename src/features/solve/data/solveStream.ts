import type { SolveStreamEvent } from '@/contract/models/solve';
import { NOTHING_RECEIVED, receive, snapshotOf } from '@/features/solve/data/snapshot';
import { toSolveStreamError } from '@/features/solve/data/solveErrors';
import { pollStoredSolve, toStructuredResponse } from '@/features/solve/data/storedSolve';
import type { StructuredSolveResponse } from '@/features/solve/model';
import { api } from '@/service/api';
import { getActiveStream, solveStreamKey } from '@/service/streams/activeStreams';
import { receiveStreamResult } from '@/service/streams/receiveStreamResult';
import { openResumableStream, type ResumableStreamOptions } from '@/service/streams/resumableStream';
import { isStreamInterruptedError } from '@/service/streams/streamErrors';

export type SolveQuestion = { text?: string; imageUrls?: string[] };

export type SolveStreamCallbacks = {
  onSolveId?: (solveId: string) => void;
  onProgress?: (snapshot: StructuredSolveResponse) => void;
  onLinksSearching?: () => void;
};

type Source = Pick<ResumableStreamOptions<SolveStreamEvent>, 'start' | 'resumeKey' | 'resumeStreamId'>;

const SHOWN_AT_ONCE = new Set(['final_answer', 'step', 'key_terms', 'links']);

const sourceOf = (question: SolveQuestion, subject: string): Source => ({
  start: (signal) => api.solve.structured({ ...question, subject: subject.toLowerCase() }, { signal }),
  resumeKey: solveStreamKey,
});

function readSolveStream(source: Source, callbacks: SolveStreamCallbacks, signal: AbortSignal) {
  let received = NOTHING_RECEIVED;

  return receiveStreamResult<StructuredSolveResponse>(
    (resolve, reject) =>
      openResumableStream<SolveStreamEvent>({
        ...source,
        onEvent(event) {
          if ('done' in event) return resolve(snapshotOf(received));
          if ('error' in event) return reject(toSolveStreamError(event.error, 'Stream error'));
          if (!('type' in event)) return callbacks.onSolveId?.(event.solveId);
          received = receive(received, event);
          if (event.type === 'links_searching') callbacks.onLinksSearching?.();
          if (SHOWN_AT_ONCE.has(event.type)) callbacks.onProgress?.(snapshotOf(received));
        },
        onError: (error) => reject(toSolveStreamError(error, 'Stream connection error')),
      }),
    signal,
  );
}

async function recoverSolveResult(solveId: string, signal: AbortSignal) {
  return (await pollStoredSolve(solveId, (solve) => toStructuredResponse(solve.structuredSolution), signal)).result;
}

/** Asks a new question. A stream that is lost once the solve has its id is made up for by the stored solution. */
export async function sendSolveStream(
  question: SolveQuestion,
  subject: string,
  callbacks: SolveStreamCallbacks,
  signal: AbortSignal,
) {
  let solveId: string | undefined;
  function onSolveId(id: string) {
    solveId = id;
    callbacks.onSolveId?.(id);
  }

  try {
    return await readSolveStream(sourceOf(question, subject), { ...callbacks, onSolveId }, signal);
  } catch (error) {
    if (!solveId || !isStreamInterruptedError(error)) throw error;
    return recoverSolveResult(solveId, signal);
  }
}

/** Joins the stream that this device left unfinished, or else waits for the stored solution. */
export async function resumeSolveResult(solveId: string, callbacks: SolveStreamCallbacks, signal: AbortSignal) {
  const resumeKey = solveStreamKey(solveId);
  const resumeStreamId = await getActiveStream(resumeKey);
  try {
    if (resumeStreamId) {
      return await readSolveStream({ ...sourceOf({}, ''), resumeKey, resumeStreamId }, callbacks, signal);
    }
  } catch (error) {
    if (!isStreamInterruptedError(error)) throw error;
  }
  return recoverSolveResult(solveId, signal);
}
