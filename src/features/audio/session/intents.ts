import type { AudioMode } from '@/platform/media/audioSession.types';

const BY_RISING_PRIORITY = ['idle', 'soundEffect', 'playback', 'podcast', 'recording', 'live'] as const;

/** What an audio user is doing. The highest intent held decides the audio session's mode. */
export type AudioIntent = (typeof BY_RISING_PRIORITY)[number];

export function higherIntent(first: AudioIntent, second: AudioIntent): AudioIntent {
  return BY_RISING_PRIORITY.indexOf(second) > BY_RISING_PRIORITY.indexOf(first) ? second : first;
}

export const usesMicrophone = (intent: AudioIntent) => intent === 'live' || intent === 'recording';

const mode = (otherApps: AudioMode['otherApps'], { records = false } = {}): AudioMode => ({
  allowsRecording: records,
  playsInSilentMode: true,
  otherApps,
  routesToEarpiece: false,
  playsInBackground: true,
  recordsInBackground: records,
});

const MIXING = mode('mixed');

/** Compared by identity: only a move between intents that share one object spares the platform a call. */
export const MODES: Record<AudioIntent, AudioMode> = {
  idle: MIXING,
  soundEffect: MIXING,
  playback: mode('ducked'),
  podcast: mode('ducked'),
  recording: mode('ducked', { records: true }),
  live: mode('ducked', { records: true }),
};
