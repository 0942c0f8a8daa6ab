/*
 * Builds the facilities of a live conversation for tests, without a device or a network. The
 * facilities and the returned `world` work on the same records: sockets, sounds and microphones
 * that the tested code opens land in `world`, where the test reads them or acts on them. Nothing
 * moves by itself, so the test opens sockets, ends sounds and sets the clock. Each call makes a
 * new world, so tests share no state through it.
 */
import type { LiveFacilities } from '@/features/audio/live/liveFacilities';
import { createAudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import type { CaptureOptions, PcmOutput, Samples } from '@/platform/media/pcm/pcmAudio.types';
import type { SocketHandlers } from '@/platform/network/socket.types';
import type { AppStatus } from '@/platform/system/appState';

type FakeSocket = SocketHandlers & { sent: unknown[]; isClosed: boolean };
type FakeSound = { samples: Samples; at: number; isStopped: boolean; end: () => void };

/**
 * `decode` answers this very array, so a test can tell the greeting from other sounds by identity.
 */
export const GREETING_CLIP = new Float32Array(7);

/** A device and a service that do only what a test tells them, around a real coordinator. */
export function fakeFacilities() {
  const appListeners = new Set<(state: AppStatus) => void>();
  let appState: AppStatus = 'active';

  const world = {
    sockets: [] as FakeSocket[],
    /** Those that are open. */
    microphones: new Set<CaptureOptions>(),
    sounds: [] as FakeSound[],
    openContexts: 0,
    clock: 0,
    gain: NaN,
    activate: jest.fn(() => Promise.resolve()),
    startRecorder: jest.fn<Promise<{ status: 'success' | 'error'; message?: string }>, []>(() =>
      Promise.resolve({ status: 'success' }),
    ),
    // The newest socket; those from before a redial stay in the list. Something must have dialled
    // first.
    socket: () => world.sockets.at(-1)!,
    tell: (message: object) => world.socket().onMessage(JSON.stringify(message)),
    speak: (block: Samples) => world.microphones.forEach(({ onBlock }) => onBlock(block)),
    setAppState(state: AppStatus) {
      // Set before the listeners run, so one that asks `appState()` already gets the new state.
      appState = state;
      appListeners.forEach((listener) => listener(state));
    },
  };

  const output: PcmOutput = {
    currentTime: () => world.clock,
    setGain: (gain) => (world.gain = gain),
    // `stop` only marks the sound. The `end` callback runs when the test calls it, so a sound
    // counts as playing until then.
    play(samples, at, end) {
      const sound = { samples, at, end, isStopped: false };
      world.sounds.push(sound);
      return { stop: () => (sound.isStopped = true) };
    },
    loop: () => ({ stop() {} }),
    decode: () => Promise.resolve(GREETING_CLIP),
  };

  const granted = () => Promise.resolve({ granted: true, canAskAgain: true });
  const facilities: LiveFacilities = {
    knownConfig: () => undefined,
    fetchConfig: () => Promise.resolve({ input: { sampleRate: 16_000, channels: 1 } }),
    checkAvailability: (studySetId) => Promise.resolve({ available: true, studySetId }),
    dial: () =>
      Promise.resolve((handlers) => {
        const socket: FakeSocket = { ...handlers, sent: [], isClosed: false };
        world.sockets.push(socket);
        // What was sent is kept parsed, ready to compare. Closing sets a flag and doesn't call
        // `onClose`; a test that wants the event calls it on the socket.
        return { send: (text) => socket.sent.push(JSON.parse(text)), close: () => (socket.isClosed = true) };
      }),
    microphonePermission: { get: granted, request: granted },
    createAudio() {
      // Goes up here and down in `close`, so it is back at zero once everything opened has been
      // closed.
      world.openContexts++;
      return {
        activate: world.activate,
        openOutput: () => output,
        createCapture: (options) => ({
          start() {
            // Added before the recorder answers, so a microphone whose start is refused still
            // counts as open until `stop` is called.
            world.microphones.add(options);
            return world.startRecorder();
          },
          stop: () => world.microphones.delete(options),
        }),
        close: () => Promise.resolve(void world.openContexts--),
      };
    },
    session: createAudioSessionCoordinator(() => Promise.resolve()),
    pausePodcast: () => Promise.resolve(),
    greetingClip: (voice) => (voice ? 1 : undefined),
    appState: () => appState,
    onAppStateChange(listener) {
      appListeners.add(listener);
      return () => void appListeners.delete(listener);
    },
  };

  return { facilities, world };
}
