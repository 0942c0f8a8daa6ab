import { onSignOut } from '@/features/account/session/signOutTasks';
import { linkPodcastPlayer } from '@/features/audio/playback/podcastPlayerLink';
import { startPodcastListenTracking } from '@/features/audio/podcast/player/listenTracking';
import { studySetIdOf } from '@/features/audio/podcast/player/podcastTrack';
import { trackPlayer } from '@/features/audio/podcast/player/trackPlayer';
import { onStudySetRemoved } from '@/features/library/data/studySetRemovals';
import { artworkAddress } from '@/platform/media/backgroundPlayer';
import logo from '@assets/kestova-branding/app_logo.jpg';

let setUp: Promise<boolean> | undefined;
let artwork: string | undefined;
let resets = 0;

export const podcastArtwork = () => artwork;
export const playPodcast = () => trackPlayer.play();
export const pausePodcast = () => Promise.resolve(trackPlayer.pause());

/** Stops and empties the player. A start that was waiting for its audio is called off. */
export function resetPodcast() {
  resets += 1;
  trackPlayer.reset();
}

/** Answers a test of whether the player has been reset since. */
export function watchForReset() {
  const resetsSoFar = resets;
  return () => resets !== resetsSoFar;
}

function drop(studySetId: string) {
  if (studySetIdOf(trackPlayer.getSnapshot().track) === studySetId) resetPodcast();
}

/** Joins the player to the rest of the app, which until then has nothing to pause or to reset. */
function startPlaybackService() {
  trackPlayer.reportTo(linkPodcastPlayer({ pause: pausePodcast, drop }));
  startPodcastListenTracking();
  onSignOut(resetPodcast);
  onStudySetRemoved(drop);
}

/** Does its work once, however often it is called. */
export function setupTrackPlayer(): Promise<boolean> {
  setUp ??= (async () => {
    startPlaybackService();
    artwork = await artworkAddress(logo).catch(() => undefined);
    return true;
  })();
  return setUp;
}
