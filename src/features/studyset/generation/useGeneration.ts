import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import type { StudyMethodOptions } from '@/contract/inputs/studySets';
import type { AppLocale } from '@/contract/locales';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { dropPodcastOf } from '@/features/audio/playback/podcastPlayerLink';
import { pollStudySet } from '@/features/library/data/pollStudySet';
import { patchEntry, studySetKey } from '@/features/library/data/queryKeys';
import { fetchStudySetStatus } from '@/features/library/data/studySetQueries';
import { isStudySetReadingMaterial } from '@/features/library/model/generation';
import type { ShownStudyMethod } from '@/features/library/model/studyMethods';
import { createGenerationTracker, failedMethods, type Methods } from '@/features/studyset/generation/generationTracker';
import { api } from '@/service/api';
import { ApiError } from '@/service/errors';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';
import { notificationAsync, NotificationFeedbackType } from '@/ui/haptics/hapticsManager';
import { useToast } from '@/ui/toasts/useToast';

/** What the screen knows of the methods beyond the set itself. A method that runs again has not failed. */
export type MethodStates = { generatingComponents: Methods; failedComponents: Methods };

/** Starts and deletes a set's methods, and polls while the screen is in front and the service is at work. */
export function useGeneration(set: StudySet) {
  const cache = useQueryClient();
  const translate = useTranslate();
  const { showToast } = useToast();
  const isFocused = useIsScreenFocused();
  const [tracker] = useState(() => createGenerationTracker(set));
  const { generatingComponents, isTracking } = useSyncExternalStore(tracker.subscribe, tracker.getState);
  const [podcastMissingAt, setPodcastMissingAt] = useState<number>();
  const podcastVersion = set.regenerationCounts?.podcast ?? 0;
  const id = set._id;
  const queryKey = studySetKey(id);
  const follow = useEffectEvent((fresh?: StudySet) => tracker.follow(fresh ?? set));

  useEffect(() => (isFocused ? tracker.stopFollowing : undefined), [isFocused, tracker]);

  // Also after a retried reading, which sets the waiting methods going again.
  const hasReadingFailed = set.generationStatus === 'failed';
  useEffect(() => {
    if (!isFocused) return;
    let isCurrent = true;
    fetchStudySetStatus(cache, id).then(
      (fresh) => isCurrent && follow(fresh),
      () => isCurrent && follow(),
    );
    return () => void (isCurrent = false);
  }, [cache, id, isFocused, hasReadingFailed]);

  const isPolling = isFocused && (isTracking || isStudySetReadingMaterial(set));
  useEffect(
    () => (isPolling ? pollStudySet(cache, id, { onRead: tracker.take }) : undefined),
    [cache, id, isPolling, tracker],
  );

  /** Resolves once the service has accepted the request. It tells the user of a failure before it rejects. */
  function startGeneration(methods: ShownStudyMethod[], options: StudyMethodOptions, language: AppLocale) {
    const request = async () => {
      await api.studySets.generate({ id, language, methods, options });
      // A read that began before would pass the old status off as the outcome.
      await cache.cancelQueries({ queryKey });
      // Whoever wants another episode has heard enough of this one.
      if (methods.includes('podcast')) dropPodcastOf(id);
    };
    return tracker.start(methods, request).catch((error: unknown) => {
      void notificationAsync(NotificationFeedbackType.Error);
      console.error('Error generating methods:', error);
      const isTooFast = error instanceof ApiError && error.status === 429;
      showToast({
        type: 'error',
        title: translate(isTooFast ? 'Slow down' : 'Regeneration failed'),
        message: translate(
          isTooFast ? 'Too many requests. Please try again in a moment.' : 'Something went wrong. Please try again.',
        ),
      });
      throw error;
    });
  }

  /** The next podcast's count begins at 0 again. */
  function forgetPodcast() {
    dropPodcastOf(id);
    setPodcastMissingAt(undefined);
  }

  /** Answers whether the method is gone. */
  function deleteMethod(method: ShownStudyMethod) {
    const request = async () => {
      const changed = await api.studySets.removeStudyMethod({ id, component: method });
      await cache.cancelQueries({ queryKey });
      patchEntry<StudySet>(cache, queryKey, (cached) => ({ ...cached, ...changed }));
    };
    return tracker.remove(method, request).then(
      () => {
        if (method === 'podcast') forgetPodcast();
        void notificationAsync(NotificationFeedbackType.Success);
        void cache.invalidateQueries({ queryKey });
        return true;
      },
      (error: unknown) => {
        console.error('Error deleting study method:', error);
        void notificationAsync(NotificationFeedbackType.Error);
        showToast({
          type: 'error',
          title: translate('An error occurred'),
          message: translate('Something went wrong. Please try again.'),
        });
        return false;
      },
    );
  }

  const failed = failedMethods(set, podcastMissingAt === podcastVersion);
  const failedComponents = new Set(failed.filter((method) => !generatingComponents.has(method)));
  const methodStates: MethodStates = { generatingComponents, failedComponents };

  const reportPodcastMissing = () => setPodcastMissingAt(podcastVersion);

  return { methodStates, startGeneration, deleteMethod, reportPodcastMissing };
}
