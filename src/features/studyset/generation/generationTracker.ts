import type { StudySet } from '@/contract/models/studySet';
import { createListeners } from '@/core/createListeners';
import { failedStudyMethods, generatingStudyMethods, strandedStudyMethods } from '@/features/library/model/generation';
import type { ShownStudyMethod as Method } from '@/features/library/model/studyMethods';
import { notificationAsync, NotificationFeedbackType } from '@/ui/haptics/hapticsManager';

export type Methods = ReadonlySet<Method>;

export function failedMethods(set: StudySet, hasPodcastAudioFailed = false): Method[] {
  return [...failedStudyMethods(set.componentStatus, hasPodcastAudioFailed), ...strandedStudyMethods(set)];
}

function outcomeOf(set: StudySet, method: Method) {
  if (failedMethods(set).includes(method)) return 'failed';
  const status = set.componentStatus?.[method];
  if (status === 'completed' || status === 'deleted') return status;
  // Deleted on another device, it has left no trace.
  return status || set.studyMethods?.[method] ? undefined : 'deleted';
}

const without = (all: Methods, gone: readonly Method[]) => new Set([...all].filter((each) => !gone.includes(each)));

/** Follows a set's methods from the request until each is ready, failed or deleted, for one visit to its screen. */
export function createGenerationTracker(firstSight: StudySet) {
  const { subscribe, notify } = createListeners();
  /** Each with the time from which on it is followed, so that an older read can't end it. */
  const trackedMethods = new Map<Method, number>();
  const requestedMethods = new Set<Method>();
  const removedMethods = new Set<Method>();
  let state = {
    generatingComponents: new Set(generatingStudyMethods(firstSight)) as Methods,
    isTracking: false,
  };

  function show(change: Partial<typeof state> = {}) {
    state = { ...state, ...change, isTracking: trackedMethods.size > 0 };
    notify();
  }

  function track(methods: readonly Method[]) {
    for (const method of methods) trackedMethods.set(method, Date.now());
  }

  /** Takes up what the service is working on, whoever started it. */
  function follow(set: StudySet) {
    track(generatingStudyMethods(set).filter((method) => !removedMethods.has(method) && !trackedMethods.has(method)));
    show({ generatingComponents: new Set([...trackedMethods.keys(), ...requestedMethods]) });
  }

  function stopFollowing() {
    trackedMethods.clear();
    show();
  }

  /** The methods show as generating at once. Rejects as `request` does. */
  async function start(methods: readonly Method[], request: () => Promise<unknown>) {
    for (const method of methods) requestedMethods.add(method);
    show({ generatingComponents: new Set([...state.generatingComponents, ...methods]) });
    try {
      await request();
      for (const method of methods) removedMethods.delete(method);
      track(methods);
      show();
    } catch (error) {
      show({ generatingComponents: without(state.generatingComponents, methods) });
      throw error;
    } finally {
      for (const method of methods) requestedMethods.delete(method);
    }
  }

  /** Rejects as `request` does, and then leaves the method as it was. */
  async function remove<Answer>(method: Method, request: () => Promise<Answer>) {
    const wasTracked = trackedMethods.delete(method);
    removedMethods.add(method);
    show();
    try {
      const answer = await request();
      show({ generatingComponents: without(state.generatingComponents, [method]) });
      return answer;
    } catch (error) {
      removedMethods.delete(method);
      if (wasTracked) track([method]);
      show();
      throw error;
    }
  }

  /** Ends what the set, as read at that time, shows to be over. */
  function take(set: StudySet, readAt: number) {
    const ended = [...trackedMethods]
      .filter(([method, since]) => readAt > since && !requestedMethods.has(method))
      .map(([method]) => method)
      .filter((method) => outcomeOf(set, method));
    if (ended.length === 0) return;

    for (const method of ended) {
      trackedMethods.delete(method);
      const outcome = outcomeOf(set, method);
      if (outcome === 'completed') void notificationAsync(NotificationFeedbackType.Success);
      if (outcome === 'failed') void notificationAsync(NotificationFeedbackType.Error);
    }
    show({ generatingComponents: without(state.generatingComponents, ended) });
  }

  return { subscribe, getState: () => state, follow, stopFollowing, start, remove, take };
}
