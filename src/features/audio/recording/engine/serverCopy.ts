import {
  RecordingPersistenceService,
  type UploadCursor,
} from '@/features/audio/recording/engine/RecordingPersistenceService';
import { currentRecording, IDLE, publish, type RecordingPersistence } from '@/features/audio/recording/recordingStore';
import { RECORDING_FORMAT } from '@/platform/media/recorder/recordingFormat';
import { api } from '@/service/api';
import { pause } from '@/service/pause';

const PASS_MS = 10_000;
const HEARTBEAT_MS = 15_000;

export type ServerCopy = ReturnType<typeof startServerCopy>;

function failureText(failure: unknown, fallback: string) {
  const { data, message } = (failure ?? {}) as { data?: { error?: unknown; message?: unknown }; message?: unknown };
  return (
    [data?.error, data?.message, message].find((text): text is string => !!text && typeof text === 'string') ?? fallback
  );
}

const deleteSession = (sessionId: string) => void api.recordings.deleteSession({ sessionId }).catch(() => {});

/** Sends a growing recording to the service, so that only its tail is left when it stops. Publishes `persistence`. */
export function startServerCopy(uri: string) {
  const dropped = new AbortController();
  const { signal } = dropped;
  const contentType = RECORDING_FORMAT.mimeType;
  let sessionId: string | undefined;
  let cursor: UploadCursor = { offset: 0, seq: 0 };
  let pass: Promise<void> | undefined;
  let phase: 'running' | 'finalizing' | 'over' | 'abandoned' = 'running';

  function report(news: Partial<RecordingPersistence>) {
    if (!signal.aborted) publish({ persistence: { ...currentRecording().persistence, ...news } });
  }

  async function sendNewBytes(session: string) {
    cursor = await RecordingPersistenceService.uploadNewBytes({ sessionId: session, contentType, signal }, uri, cursor);
  }

  function runPass(session: string) {
    pass ??= sendNewBytes(session)
      .catch((error) => void (signal.aborted || console.error('[REC-PERSIST] Chunk upload error:', error)))
      .finally(() => (pass = undefined));
  }

  async function whileRunning(everyMs: number, work: () => void) {
    for (;;) {
      await pause(everyMs, signal);
      if (phase !== 'running') return;
      work();
    }
  }

  async function open() {
    report({ status: 'starting' });
    try {
      const session = (await api.recordings.startSession({ mimeType: contentType })).data.sessionId;
      if (phase === 'abandoned') return;
      if (phase !== 'running') return deleteSession(session);
      sessionId = session;
      report({ sessionId, status: 'recording' });
      void whileRunning(PASS_MS, () => runPass(session));
      void whileRunning(HEARTBEAT_MS, () => void api.recordings.heartbeat({ sessionId: session }).catch(() => {}));
    } catch (error) {
      report({ status: 'error', error: failureText(error, 'Failed to start persistence') });
    }
  }

  function drop(next: typeof phase) {
    phase = next;
    dropped.abort();
    publish({ persistence: IDLE.persistence });
  }

  void open();

  return {
    /** For a file that has stopped growing. Never fails. */
    async finalize() {
      if (phase !== 'running') return;
      phase = 'finalizing';
      if (!sessionId) return;
      await pass;
      report({ status: 'finalizing' });
      let failedStep = 'Final chunk upload error:';
      try {
        // Without its tail the copy must not become "ready": the file is then uploaded whole instead.
        await sendNewBytes(sessionId);
        if (signal.aborted) return;
        failedStep = 'Finalize session error:';
        const { data } = await api.recordings.finalizeSession({ sessionId });
        report({ status: 'ready', persistedAudioUrl: data.fileUrl });
      } catch (error) {
        if (signal.aborted) return;
        const text = failureText(error, 'Failed to finalize recording');
        console.error(failedStep, text, error);
        report({ status: 'error', error: text });
      }
      phase = 'over';
    },

    discard() {
      if (sessionId && phase !== 'finalizing') deleteSession(sessionId);
      drop('over');
    },

    /** Without a further word to the service, where its owner is no longer signed in. */
    abandon: () => drop('abandoned'),
  };
}
