import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';

const REPORTED_EVENTS = ['play', 'playing', 'pause', 'waiting', 'canplay', 'seeked', 'timeupdate', 'error'];

export function createAudioPlayer(uri: string): AudioPlayer {
  const audio = new Audio(uri);
  const listeners = new Set<(status: AudioPlayerStatus) => void>();
  let hasLength = false;
  /** Where to go once the browser is free to. A seek that overtakes another can leave it seeking for good. */
  let nextPosition: number | undefined;

  const isLoaded = () => hasLength && !audio.error;
  const isBuffering = () =>
    !audio.error && (!hasLength || (!audio.paused && audio.readyState < audio.HAVE_FUTURE_DATA));
  const currentTime = () => nextPosition ?? (hasLength ? audio.currentTime : 0);
  const duration = () => (hasLength ? audio.duration : 0);

  function report(news: Partial<AudioPlayerStatus> = {}) {
    const status: AudioPlayerStatus = {
      isLoaded: isLoaded(),
      playbackState: audio.error ? 'failed' : isBuffering() ? 'buffering' : audio.ended ? 'ended' : 'ready',
      errorCode: audio.error ? `media_error_${audio.error.code}` : undefined,
      playing: !audio.paused && !audio.ended && !audio.error,
      didJustFinish: false,
      isBuffering: isBuffering(),
      isWaitingToPlay: false,
      currentTime: currentTime(),
      duration: duration(),
      ...news,
    };
    listeners.forEach((listener) => listener(status));
  }

  // What a browser has recorded doesn't state its length. A seek beyond the end makes the browser find it.
  function learnLength() {
    if (hasLength || Number.isNaN(audio.duration)) return;
    if (audio.duration === Infinity) {
      audio.currentTime = Number.MAX_SAFE_INTEGER;
      return;
    }
    if (audio.currentTime > 0) audio.currentTime = 0;
    hasLength = true;
    seekOn();
    report();
  }

  function seekOn() {
    if (!hasLength || audio.seeking || nextPosition === undefined) return;
    audio.currentTime = nextPosition;
    nextPosition = undefined;
  }

  audio.addEventListener('loadedmetadata', learnLength);
  audio.addEventListener('durationchange', learnLength);
  audio.addEventListener('seeked', seekOn);
  audio.addEventListener('ended', () => report({ didJustFinish: true }));
  for (const event of REPORTED_EVENTS) audio.addEventListener(event, () => report());

  return {
    get isLoaded() {
      return isLoaded();
    },
    get isBuffering() {
      return isBuffering();
    },
    get currentTime() {
      return currentTime();
    },
    get duration() {
      return duration();
    },
    play() {
      audio.play().catch((error: DOMException) => {
        // A pause that overtakes the start is no failure.
        if (error.name !== 'AbortError') report({ playbackState: 'failed', playing: false });
      });
    },
    pause: () => audio.pause(),
    seekTo(seconds) {
      nextPosition = seconds;
      seekOn();
      return Promise.resolve();
    },
    setPlaybackRate: (rate) => void (audio.playbackRate = rate),
    setVolume: (volume) => void (audio.volume = volume),
    onStatus(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    remove() {
      listeners.clear();
      audio.pause();
      audio.removeAttribute('src');
      audio.load();
    },
  };
}
