import { useEffect, useEffectEvent, useRef } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { msSince } from '@/features/library/model/elapsed';
import { readyMethods } from '@/features/library/model/generation';
import { inProgressCount } from '@/features/library/model/mastery';
import { trackStudyEvent } from '@/features/library/model/studyEvents';

const HOUR_MS = 3_600_000;
const HOURS_AWAY_FOR_A_RETURN = 12;

/** Runs the action when the key isn't the one that it last ran for. Without a key nothing runs. */
export function useTrackOnce(key: string | null | undefined, action: () => void) {
  const lastKey = useRef<string>(undefined);
  const run = useEffectEvent(action);

  useEffect(() => {
    if (!key || key === lastKey.current) return;
    lastKey.current = key;
    run();
  }, [key]);
}

function generationState(set: StudySet) {
  if (set.generationStatus === 'extracting') return 'extracting';
  return readyMethods(set).length > 0 ? 'partial' : 'generating';
}

/** To be mounted only while the generating view shows. */
export function useGenerationViewedEvent(set: StudySet, place: string, surface: string) {
  useTrackOnce(`${set._id}:${place}`, () =>
    trackStudyEvent('study_set_generation_viewed', set._id, {
      state: generationState(set),
      surface,
      elapsed_ms: msSince(set.lastComponentGenerationStartedAt ?? set.generationStartedAt),
    }),
  );
}

function completedMethods({ componentStatus }: StudySet) {
  return Object.entries(componentStatus ?? {}).flatMap(([method, status]) => (status === 'completed' ? [method] : []));
}

/** Reports the methods that are completed while the user looks on, not those that were ready at first sight. */
export function useStudySetReadyEvents(set: StudySet, surface: string) {
  const lastSeen = useRef<{ id: string; completed: string[] }>(undefined);

  useEffect(() => {
    const before = lastSeen.current;
    const completed = completedMethods(set);
    lastSeen.current = { id: set._id, completed };
    if (before?.id !== set._id) return;

    const newlyCompleted = completed.filter((method) => !before.completed.includes(method));
    for (const [index, method] of newlyCompleted.entries()) {
      trackStudyEvent('study_set_ready', set._id, {
        method,
        first: index === 0 && before.completed.length === 0,
        ms_since_created: msSince(set.createdAt),
        surface_when_ready: surface,
      });
    }
  }, [set, surface]);
}

/** Takes the set as it was before this view was recorded. */
export function useStudySetReturnedEvent(set: StudySet) {
  const hoursAway = Math.floor((msSince(set.lastViewed) ?? 0) / HOUR_MS);
  const learningCount = inProgressCount(set.progress);
  const hasReturned = hoursAway >= HOURS_AWAY_FOR_A_RETURN && learningCount > 0;

  useTrackOnce(hasReturned ? set._id : null, () =>
    trackStudyEvent('study_set_returned', set._id, { hours_since_last_view: hoursAway, learning_count: learningCount }),
  );
}
