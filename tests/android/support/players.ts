// Stand-ins for the phone's players and their share in its one audio focus. Every sound loads at once and lasts a
// minute, in which time stands still.
type Mode = { interruptionMode: string };
type Listener = (status: object) => void;

const mockSound = {
  /** The addresses of the sounds that were started, in order. */
  played: [] as string[],
  mode: undefined as Mode | undefined,
  /** Whether other apps' music is held down for the app's sake. */
  hasFocus: false,
  isCalling: false,
  /** The player with the lock screen's buttons. */
  onLockScreen: undefined as Player | undefined,
  /** What the lock screen says of it. */
  lockScreen: undefined as object | undefined,
};

const players = new Set<Player>();
/** Those that were ever played keep the focus while silent, until they are removed. */
const keepers = new Set<Player>();
const wantsFocus = () => mockSound.mode?.interruptionMode !== 'mixWithOthers';

function play(player: Player) {
  keepers.add(player);
  if (mockSound.isCalling) return void (player.isInterrupted = true);
  mockSound.hasFocus ||= wantsFocus();
  player.start();
}

export function setAudioModeAsync(mode: Mode) {
  const didWant = wantsFocus();
  mockSound.mode = mode;
  if (wantsFocus() !== didWant && !mockSound.isCalling) mockSound.hasFocus = wantsFocus() && keepers.size > 0;
  return Promise.resolve();
}

class Player {
  currentTime = 0;
  duration = 60;
  playing = false;
  isInterrupted = false;
  listener: Listener | undefined;
  uri: string;

  constructor(uri: string) {
    this.uri = uri;
    players.add(this);
  }
  report(news: object) {
    setImmediate(() => this.listener?.({ ...this, ...news }));
  }
  addListener(_event: string, listener: Listener) {
    this.listener = listener;
    this.report({ isLoaded: true, playbackState: 'ready' });
    return { remove: () => (this.listener = undefined) };
  }
  start() {
    mockSound.played.push(this.uri);
    this.playing = true;
    this.report({ isLoaded: true, playbackState: 'ready' });
  }
  halt() {
    this.playing = false;
    this.report({ isLoaded: true, playbackState: 'ready' });
  }
  play() {
    play(this);
  }
  pause() {
    this.isInterrupted = false;
    if (this.playing) this.halt();
  }
  seekTo(currentTime: number) {
    this.currentTime = currentTime;
    this.report({ isLoaded: true, playbackState: 'ready' });
    return Promise.resolve();
  }
  setPlaybackRate() {}
  setActiveForLockScreen(_isActive: boolean, metadata: object) {
    Object.assign(mockSound, { onLockScreen: this, lockScreen: metadata });
  }
  clearLockScreenControls() {
    if (mockSound.onLockScreen === this) Object.assign(mockSound, { onLockScreen: undefined, lockScreen: undefined });
  }
  remove() {
    players.delete(this);
    keepers.delete(this);
    if (keepers.size === 0) mockSound.hasFocus = false;
  }
  release() {}
}

export const createAudioPlayer = ({ uri }: { uri: string }) => new Player(uri);

export const sound = Object.assign(mockSound, {
  /** The lock screen's button, or that of a headset. Both go past the app's scripts. */
  pressMediaButton() {
    const player = mockSound.onLockScreen!;
    if (player.playing) player.halt();
    else play(player);
  },

  /** The screen has been dark for three minutes, and Android ends every sound that has no buttons there. */
  stayDark() {
    for (const player of players) if (player !== mockSound.onLockScreen && player.playing) player.halt();
  },

  reachEnd() {
    const player = mockSound.onLockScreen!;
    Object.assign(player, { playing: false, currentTime: player.duration });
    player.report({ isLoaded: true, playbackState: 'ended', didJustFinish: true });
  },

  ring() {
    Object.assign(mockSound, { isCalling: true, hasFocus: false });
    for (const player of players) {
      if (!player.playing) continue;
      player.isInterrupted = true;
      player.halt();
    }
  },

  hangUp() {
    mockSound.isCalling = false;
    for (const player of players) {
      if (!player.isInterrupted) continue;
      player.isInterrupted = false;
      play(player);
    }
  },
});
