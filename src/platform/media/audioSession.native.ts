import type { AudioMode } from '@/platform/media/audioSession.types';

let isEngineInUse = false;
let waitingMode: AudioMode | undefined;

/** A mode that leaves other apps alone changes nothing while we are silent, so it waits for the first player. */
export async function setAudioMode(mode: AudioMode): Promise<void> {
  if (!isEngineInUse && mode.otherApps === 'mixed') {
    waitingMode = mode;
    return;
  }
  isEngineInUse = true;
  waitingMode = undefined;
  const { setAudioModeAsync } = await import('expo-audio');
  await setAudioModeAsync({
    allowsRecording: mode.allowsRecording,
    playsInSilentMode: mode.playsInSilentMode,
    interruptionMode: mode.otherApps === 'mixed' ? 'mixWithOthers' : 'duckOthers',
    shouldRouteThroughEarpiece: mode.routesToEarpiece,
    shouldPlayInBackground: mode.playsInBackground,
    allowsBackgroundRecording: mode.recordsInBackground,
  });
}

/** For whatever loads the audio engine: sets the mode that has waited for it. */
export function wakeAudioSession() {
  isEngineInUse = true;
  if (waitingMode) setAudioMode(waitingMode).catch((error) => console.warn('WARN - Setting the audio mode:', error));
}
