/** In rising priority: the highest intent held decides the audio session's mode. */
export type AudioIntent = 'idle' | 'soundEffect' | 'playback' | 'podcast' | 'recording' | 'live';

/** Nothing plays or records yet, so the session never leaves the system's default, which is the idle mode. */
export const AudioSessionCoordinator = {
  applyNow: (_intent: Extract<AudioIntent, 'idle'>) => Promise.resolve(),
};
