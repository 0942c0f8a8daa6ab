// What the rest of the app may know of the background podcast player without loading it.

export type PodcastPlayerState =
  'none' | 'loading' | 'buffering' | 'ready' | 'playing' | 'paused' | 'ended' | 'stopped' | 'error';

/** Times are in seconds. */
export type PodcastPlayerEvent =
  | { type: 'state'; state: PodcastPlayerState; errorCode?: string }
  | { type: 'progress'; position: number; duration: number }
  | { type: 'track'; trackId: string | undefined };

type Listener = (event: PodcastPlayerEvent) => void;

type LinkedPlayer = { pause: () => Promise<void>; drop: (studySetId: string) => void };

const listeners = new Set<Listener>();
let player: LinkedPlayer | undefined;

export const podcastTrackId = (studySetId: string) => `podcast-${studySetId}`;

/** For the player, once it is set up. Answers the function through which it reports its events. */
export function linkPodcastPlayer(linked: LinkedPlayer): Listener {
  player = linked;
  return (event) => listeners.forEach((listener) => listener(event));
}

export function onPodcastPlayerEvent(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export async function pausePodcastIfInitialized() {
  await player?.pause();
}

/** Empties the player if it holds that set's episode. */
export const dropPodcastOf = (studySetId: string) => player?.drop(studySetId);
