import type { StudySet } from '@/contract/models/studySet';
import { podcastTrackId, type PodcastPlayerEvent } from '@/features/audio/playback/podcastPlayerLink';

/** The id under which the Solve screen registers its audio and itself. */
export const SOLVE_AUDIO_STUDY_SET_ID = '__solve__';

/** Times are in milliseconds. */
export type AudioSource = {
  studySetId: string;
  studySetName: string;
  /** For whatever plays on after its set's screen has closed: what that is opened with again. */
  studySet?: StudySet;
  type: 'podcast' | 'youtube' | 'audio';
  isPlaying: boolean;
  /** It was paused on the now-playing card, which stays a while, to play on from there. */
  isHeld?: boolean;
  position: number;
  duration: number;
  /** Called when the source is stopped, or displaced by another. */
  onStop: () => void;
  onPause: () => void;
  onResume?: () => void;
};

export type PlaybackTab = 'content' | 'podcast';

/** The study-set tab whose player is on screen. */
export type PlaybackScreen = { studySetId: string; tab: PlaybackTab };

export const tabOfSource = ({ type }: AudioSource): PlaybackTab => (type === 'podcast' ? 'podcast' : 'content');

export function isFloatingIndicatorVisible(source: AudioSource | null, screen: PlaybackScreen | null): boolean {
  if (!source?.isPlaying && !source?.isHeld) return false;
  return screen?.studySetId !== source.studySetId || screen.tab !== tabOfSource(source);
}

/** The active source after an event of the background player, which only ever concerns a podcast. */
export function applyPodcastPlayerEvent(source: AudioSource | null, event: PodcastPlayerEvent): AudioSource | null {
  if (source?.type !== 'podcast') return source;
  if (event.type === 'track') return event.trackId === podcastTrackId(source.studySetId) ? source : null;
  if (event.type === 'progress') return { ...source, position: event.position * 1000, duration: event.duration * 1000 };

  switch (event.state) {
    case 'none':
    case 'stopped':
    case 'error':
      return null;
    case 'playing':
    case 'paused':
    case 'ended':
      return { ...source, isPlaying: event.state === 'playing' };
    default:
      return source;
  }
}
