import type { LiveServiceMessage } from '@/contract/messages/live';
import { createCallAudio } from '@/features/audio/live/callAudio';
import { liveError, notAvailableError, serviceError, sessionEndedError } from '@/features/audio/live/liveErrors';
import type { LiveFacilities } from '@/features/audio/live/liveFacilities';
import { createLiveLine } from '@/features/audio/live/liveLine';
import type { LiveConfig, LiveError, LivePodcastData, LivePodcastState } from '@/features/audio/live/liveState';
import { base64ToInt16, bytesToBase64, floatToInt16, int16ToFloat } from '@/features/audio/live/pcm';
import { withGreeting, withPiece } from '@/features/audio/live/transcript';
import type { Samples } from '@/platform/media/pcm/pcmAudio.types';

export type LiveCall = ReturnType<typeof createLiveCall>;

type CallOwner = {
  getState: () => LivePodcastState;
  update: (change: Partial<LivePodcastState>) => void;
  meter: (block: Samples) => void;
  currentGain: () => number;
  /** Closes this call, and leaves the state so. */
  finish: (outcome: Partial<LivePodcastState>) => void;
};

/** One conversation, from its checks to its end. Once it is closed, nothing that it still waits for has any effect. */
export function createLiveCall(data: LivePodcastData, facilities: LiveFacilities, owner: CallOwner) {
  const { getState, update } = owner;
  const audio = createCallAudio(facilities, owner.currentGain);
  let config: LiveConfig;
  let isClosed = false;
  let isStarting = true;
  let isAskingPermission = false;

  /** The live view stays, so that its bar can say what went wrong. */
  function fail(error: LiveError) {
    if (!isClosed) owner.finish({ state: 'error', error });
  }

  function leave(error?: LiveError) {
    owner.finish({ podcastData: null, ...(error ? { state: 'error', error } : { state: 'idle' }) });
  }

  function hangUp() {
    const { sessionId } = getState();
    if (sessionId) line.send({ type: 'end_session', sessionId });
    leave();
  }

  const line = createLiveLine(facilities.dial, {
    onOpen() {
      isStarting = false;
      update({ isConnected: true });
      line.send({ type: 'start_session', studySetId: data.studySetId, voice: data.voice });
    },
    onMessage: receive,
    onDropped() {
      isStarting = false;
      audio.closeMicrophone();
      update({ state: 'connecting', isConnected: false, sessionId: null });
    },
    onEnd(cause) {
      if (cause === 'lost') fail(liveError('connectionLost'));
      else leave(cause === 'failed' ? liveError('connectFailed') : undefined);
    },
  });

  function endIfInBackground() {
    // Android counts its own permission prompt as the background.
    if (isClosed || isAskingPermission || facilities.appState() !== 'background') return;
    console.info('[LivePodcast] App backgrounded with active session — ending');
    hangUp();
  }
  const stopWatchingApp = facilities.onAppStateChange(endIfInBackground);

  async function mayUseMicrophone() {
    if ((await facilities.microphonePermission.get()).granted) return true;
    if (isClosed) return false;
    isAskingPermission = true;
    try {
      return (await facilities.microphonePermission.request()).granted;
    } finally {
      isAskingPermission = false;
    }
  }

  /** Answers why the conversation can't begin, if it can't. */
  async function preflight() {
    await facilities.session.prepareSession();
    if (isClosed) return;
    config = facilities.knownConfig() ?? (await facilities.fetchConfig());
    if (isClosed) return;
    const availability = await facilities.checkAvailability(data.studySetId);
    if (isClosed) return;
    if (!availability.available) return notAvailableError(availability);
    return (await mayUseMicrophone()) ? undefined : liveError('permissionDenied');
  }

  async function start() {
    const refusal = await preflight().catch((error: unknown) => {
      if (!isClosed) console.error('[LivePodcast] Live conversation preflight failed:', error);
      return liveError('preflightFailed');
    });
    if (isClosed) return;
    if (refusal) return fail(refusal);
    update({ podcastData: data });
    await line.connect();
  }

  async function listen(sessionId: string) {
    const isStale = () => isClosed || getState().sessionId !== sessionId;

    function onBlock(block: Samples) {
      if (isStale()) return;
      line.send({ type: 'audio_chunk', sessionId, audio: bytesToBase64(new Uint8Array(floatToInt16(block).buffer)) });
      owner.meter(block);
    }

    async function open() {
      await facilities.session.waitForSessionRelease();
      if (!(await mayUseMicrophone())) return liveError('permissionDenied');
      // The user may have left for another app while the prompt was up.
      endIfInBackground();
      return isStale() ? undefined : audio.openMicrophone(config, { isStale, onBlock, onFailure: fail });
    }

    const refusal = await open().catch((error: unknown) => {
      console.error('[LivePodcast] Failed to start listening:', error);
      return liveError('microphoneFailed');
    });
    if (refusal && !isStale()) fail(refusal);
  }

  function yieldToUser() {
    audio.flush();
    update({ state: 'listening' });
  }

  function receive(message: LiveServiceMessage) {
    if (message.type !== 'session_started' && message.sessionId && message.sessionId !== getState().sessionId) return;

    switch (message.type) {
      case 'session_started':
        audio.closeMicrophone();
        update({ state: 'listening', sessionId: message.sessionId, error: null });
        void listen(message.sessionId);
        return audio.greet(config, data.voice, (text) =>
          update({ transcripts: withGreeting(getState().transcripts, text) }),
        );
      case 'audio_chunk':
        audio.finishGreeting();
        if (getState().state !== 'speaking') update({ state: 'speaking' });
        return audio.play(config, int16ToFloat(base64ToInt16(message.audio)));
      case 'transcript':
        if (message.speaker === 'user' && (audio.isSounding() || getState().state === 'speaking')) yieldToUser();
        return update({ transcripts: withPiece(getState().transcripts, message) });
      case 'interrupted':
        return yieldToUser();
      case 'turn_complete':
        return update({ state: 'listening' });
      case 'session_ended':
        return leave(sessionEndedError(message.reason));
      case 'error':
        return leave(serviceError(message));
    }
  }

  return {
    start,
    hangUp,
    /** True until the first socket has opened or broken. */
    isStarting: () => isStarting,
    applyGain: audio.applyGain,
    close() {
      isClosed = true;
      stopWatchingApp();
      audio.close();
      line.close();
    },
  };
}
