import type { StudySet } from '@/contract/models/studySet';
import type { AudioPlaybackActions } from '@/features/audio/playback/playbackStore';
import { onPodcastPlayerEvent, pausePodcastIfInitialized } from '@/features/audio/playback/podcastPlayerLink';
import { pausePodcast, playPodcast } from '@/features/audio/podcast/player/playerService';
import { studySetIdOf } from '@/features/audio/podcast/player/podcastTrack';
import { trackPlayer } from '@/features/audio/podcast/player/trackPlayer';

type Playback = Pick<AudioPlaybackActions, 'registerAudioSource' | 'isSourceActive'>;

let stopWatching: (() => void) | undefined;

const logging = (prefix: string, action: () => Promise<unknown>) => () =>
  void action().catch((error) => console.error(prefix, error));

/** Makes the playing episode the active source. It becomes that again whenever the lock screen starts it. */
export function registerPodcastSource(playback: Playback, studySet: StudySet, studySetName: string) {
  const studySetId = studySet._id;

  function register() {
    const { position, duration } = trackPlayer.getSnapshot();
    playback.registerAudioSource({
      studySetId,
      studySetName,
      studySet,
      type: 'podcast',
      isPlaying: true,
      position: position * 1000,
      duration: duration * 1000,
      onStop: logging('[PodcastScreen] Could not release podcast audio:', pausePodcastIfInitialized),
      onPause: logging('ERROR - pausing podcast audio:', pausePodcast),
      onResume: logging('ERROR - resuming podcast audio:', playPodcast),
    });
  }

  register();
  stopWatching?.();
  stopWatching = onPodcastPlayerEvent((event) => {
    const isOurs = studySetIdOf(trackPlayer.getSnapshot().track) === studySetId;
    const hasStarted = isOurs && event.type === 'state' && event.state === 'playing';
    if (hasStarted && !playback.isSourceActive(studySetId, 'podcast')) register();
  });
}
