import { pausePodcastIfInitialized } from '@/features/audio/playback/podcastPlayerLink';
import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { pause } from '@/service/pause';

const SETTLE_MS = 80;

/** Puts a fresh "recording" lease into `holder`, and resolves once a recorder may be created. */
export async function prepareRecordingAudioSession(holder: { current: (() => void) | null }) {
  await pausePodcastIfInitialized();
  holder.current?.();
  holder.current = AudioSessionCoordinator.acquire('recording');
  await AudioSessionCoordinator.applyNow('recording', { force: true });
  await pause(SETTLE_MS);
}
