// Follows the player and not the tab, so that listening counts wherever it is controlled from.
import { trackEvent } from '@/core/analytics/events';
import type { AnalyticsEvents } from '@/core/analytics/eventTable';
import type { SeekMethod } from '@/features/audio/controls/seekKeeper';
import { onPodcastPlayerEvent, type PodcastPlayerEvent } from '@/features/audio/playback/podcastPlayerLink';
import { studySetIdOf } from '@/features/audio/podcast/player/podcastTrack';
import { trackPlayer } from '@/features/audio/podcast/player/trackPlayer';

const MILESTONES = [25, 50, 75];
/** A longer step between two reports was a seek. */
const LONGEST_STEP_SECONDS = 5;
const IN_SECONDS = ['position_s', 'duration_s', 'from_s', 'to_s'];

type PodcastEvent = Extract<keyof AnalyticsEvents, `podcast_${string}`>;
type Listening = { studySetId: string; isPlaying: boolean; milestones: Set<number>; lastPosition?: number };

let listening: Listening | undefined;
let isTracking = false;

export function trackPodcastEvent<Name extends PodcastEvent>(
  name: Name,
  studySetId: string,
  properties: Omit<AnalyticsEvents[Name], 'study_set_id'>,
) {
  const rounded = Object.entries<unknown>(properties).map(([key, value]) => [
    key,
    IN_SECONDS.includes(key) && typeof value === 'number' ? Math.round(value) : value,
  ]);
  trackEvent(name, { study_set_id: studySetId, ...Object.fromEntries(rounded) } as AnalyticsEvents[Name]);
}

function currentListening() {
  const studySetId = studySetIdOf(trackPlayer.getSnapshot().track);
  if (studySetId === undefined) return undefined;
  if (listening?.studySetId !== studySetId) listening = { studySetId, isPlaying: false, milestones: new Set() };
  return listening;
}

function followState(record: Listening, { state, errorCode }: Extract<PodcastPlayerEvent, { type: 'state' }>) {
  const { position: position_s, duration: duration_s, rate: speed } = trackPlayer.getSnapshot();
  const { studySetId, isPlaying } = record;

  if (state === 'playing' && !isPlaying) {
    record.isPlaying = true;
    trackPodcastEvent('podcast_played', studySetId, { position_s, duration_s, speed, resumed: position_s > 1 });
  } else if ((state === 'paused' || state === 'stopped') && isPlaying) {
    record.isPlaying = false;
    trackPodcastEvent('podcast_paused', studySetId, { position_s, duration_s, speed });
  } else if (state === 'ended') {
    record.isPlaying = false;
    record.milestones.clear();
    trackPodcastEvent('podcast_completed', studySetId, { duration_s, speed });
  } else if (state === 'error') {
    record.isPlaying = false;
    const error_code = errorCode ?? 'unknown';
    trackPodcastEvent('podcast_playback_failed', studySetId, { error_code, position_s, duration_s });
  }
}

function followProgress(record: Listening, position: number, duration: number) {
  if (duration <= 0) return;
  const last = record.lastPosition;
  record.lastPosition = position;
  if (last === undefined || position < last || position - last > LONGEST_STEP_SECONDS) return;

  for (const percent of MILESTONES) {
    const isCrossed = (last / duration) * 100 < percent && (position / duration) * 100 >= percent;
    if (!isCrossed || record.milestones.has(percent)) continue;
    record.milestones.add(percent);
    const properties = { percent, position_s: position, duration_s: duration, speed: trackPlayer.getSnapshot().rate };
    trackPodcastEvent('podcast_progressed', record.studySetId, properties);
  }
}

export function startPodcastListenTracking() {
  if (isTracking) return;
  isTracking = true;
  onPodcastPlayerEvent((event) => {
    const record = currentListening();
    if (record && event.type === 'state') followState(record, event);
    if (record && event.type === 'progress') followProgress(record, event.position, event.duration);
  });
}

/** Call it before the seek, whose starting point it reads. */
export function trackPodcastSeek(to_s: number, method: SeekMethod) {
  const record = currentListening();
  const { position: from_s, duration: duration_s } = trackPlayer.getSnapshot();
  if (record) trackPodcastEvent('podcast_seeked', record.studySetId, { from_s, to_s, duration_s, method });
}
