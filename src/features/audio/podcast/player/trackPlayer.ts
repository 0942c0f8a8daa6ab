import { createListeners } from '@/core/createListeners';
import { SKIP_MS } from '@/features/audio/controls/playbackRules';
import type { PodcastPlayerEvent, PodcastPlayerState } from '@/features/audio/playback/podcastPlayerLink';
import type { PodcastTrack } from '@/features/audio/podcast/player/podcastTrack';
import { createAudioPlaybackSession, type AudioPlaybackSession } from '@/features/audio/session/audioPlaybackSession';
import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { usesMicrophone } from '@/features/audio/session/intents';
import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';
import { createBackgroundPlayer } from '@/platform/media/backgroundPlayer';

const LOAD_TIMEOUT_MS = 20_000;

/** Times are in seconds. The position outlasts a failure, so that the track can be loaded again at its place. */
export type PlayerSnapshot = {
  track: PodcastTrack | undefined;
  state: PodcastPlayerState;
  position: number;
  duration: number;
  rate: number;
};

const EMPTY: PlayerSnapshot = { track: undefined, state: 'none', position: 0, duration: 0, rate: 1 };

type Engine = {
  player: AudioPlayer;
  session: AudioPlaybackSession;
  /** Until the file has loaded. */
  settleLoad?: (outcome: 'loaded' | 'failed' | 'overtaken') => void;
  /** A report that left the engine before a pause must not pass for a new start. */
  awaitsPause?: boolean;
};

const listeners = createListeners();
let snapshot = EMPTY;
let engine: Engine | undefined;
let report: ((event: PodcastPlayerEvent) => void) | undefined;

function update(change: Partial<PlayerSnapshot>, errorCode?: string) {
  const before = snapshot;
  snapshot = { ...before, ...change };
  const { track, state, position, duration } = snapshot;
  listeners.notify();
  if (track !== before.track) report?.({ type: 'track', trackId: track?.id });
  if (state !== before.state) report?.({ type: 'state', state, errorCode });
  if (position !== before.position) report?.({ type: 'progress', position, duration });
}

function stateOf({ playbackState, playing, isBuffering }: AudioPlayerStatus): PodcastPlayerState {
  if (playbackState === 'ended') return 'ended';
  if (playing) return isBuffering ? 'buffering' : 'playing';
  return snapshot.state === 'ready' ? 'ready' : 'paused';
}

function fail(errorCode?: string) {
  const settleLoad = engine?.settleLoad;
  closeEngine();
  update({ state: 'error' }, errorCode);
  settleLoad?.('failed');
}

function follow(current: Engine, status: AudioPlayerStatus) {
  if (current !== engine) return;
  if (status.playbackState === 'failed') return fail(status.errorCode);
  if (!status.isLoaded) return;
  if (current.settleLoad) {
    update({ state: 'ready', duration: status.duration });
    return current.settleLoad('loaded');
  }
  if (status.playing && current.awaitsPause) return;
  current.awaitsPause = false;
  // The lock screen's play button goes straight to the engine.
  if (status.playing && usesMicrophone(AudioSessionCoordinator.getEffectiveIntent())) return pause();
  current.session.updateStatus(status);
  update({ state: stateOf(status), position: status.currentTime, duration: status.duration });
}

function closeEngine() {
  const closed = engine;
  engine = undefined;
  closed?.session.release();
  closed?.player.remove();
}

function makeRoom() {
  engine?.settleLoad?.('overtaken');
  closeEngine();
}

/** Takes the place of the track that was there. False when that happens to itself meanwhile; rejects when it fails. */
async function load(track: PodcastTrack, { position, rate }: Pick<PlayerSnapshot, 'position' | 'rate'>) {
  makeRoom();
  update({ track, state: 'loading', position, duration: 0, rate });
  const timer = setTimeout(() => fail('timeout'), LOAD_TIMEOUT_MS);
  let current: Engine | undefined;
  try {
    const nowPlaying = { ...track, skipSeconds: SKIP_MS / 1000 };
    const player = createBackgroundPlayer(track.url, nowPlaying, { startsSoon: true });
    const opened: Engine = (current = engine = { player, session: createAudioPlaybackSession(player, 'podcast') });
    const outcome = await new Promise((resolve) => {
      opened.settleLoad = resolve;
      player.onStatus((status) => follow(opened, status));
    });
    if (outcome === 'failed') throw new Error('The audio could not be loaded');
    if (opened !== engine) return false;
    player.setPlaybackRate(snapshot.rate);
    if (position > 0) await player.seekTo(position);
    // Only now do its reports tell the position.
    opened.settleLoad = undefined;
    return opened === engine;
  } catch (error) {
    if (current === engine) fail();
    throw error;
  } finally {
    clearTimeout(timer);
  }
}

function pause() {
  if (!engine) return;
  const isRunning = snapshot.state === 'playing' || snapshot.state === 'buffering';
  engine.awaitsPause ||= isRunning;
  engine.session.pause();
  if (isRunning) update({ state: 'paused' });
}

/** The one track that plays on outside the screens. It holds the audio session's "podcast" lease while it does. */
export const trackPlayer = {
  subscribe: listeners.subscribe,
  getSnapshot: () => snapshot,
  reportTo: (listener: typeof report) => void (report = listener),
  load,
  pause,

  /** False with nothing to play, and while the microphone is in use. */
  async play() {
    if (!engine || engine.settleLoad) return false;
    engine.awaitsPause = false;
    return await engine.session.play(snapshot.state === 'ended' ? 0 : undefined);
  },

  async seekTo(position: number) {
    const sought = engine;
    await sought?.player.seekTo(position);
    if (!sought || sought !== engine) return;
    const hasLeftTheEnd = snapshot.state === 'ended' && position < snapshot.duration;
    update({ position, ...(hasLeftTheEnd && { state: 'paused' }) });
  },

  setRate(rate: number) {
    engine?.player.setPlaybackRate(rate);
    update({ rate });
  },

  reset() {
    // Listeners hear of the stop while they can still see what was playing.
    if (snapshot.track) update({ state: 'stopped' });
    makeRoom();
    update(EMPTY);
  },
};
