import type { QueryClient } from '@tanstack/react-query';
import type { StudySet } from '@/contract/models/studySet';
import { createListeners } from '@/core/createListeners';
import { fetchStudySetStatus } from '@/features/library/data/studySetQueries';
import { failedStudyMethods, generatingStudyMethods } from '@/features/library/model/generation';
import type { ShownStudyMethod as Method } from '@/features/library/model/studyMethods';
import { notificationAsync, NotificationFeedbackType } from '@/ui/haptics/hapticsManager';

export type Methods = ReadonlySet<Method>;

/** When the material could not be read, the service leaves the methods waiting, though nothing will come of them. */
function methodsUnderWay(set: StudySet) {
  return set.generationStatus === 'failed' ? [] : generatingStudyMethods(set);
}

export function failedMethods(set: StudySet, hasPodcastAudioFailed = false): Method[] {
  const stranded = set.generationStatus === 'failed' ? generatingStudyMethods(set) : [];
  return [...failedStudyMethods(set.componentStatus, hasPodcastAudioFailed), ...stranded];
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
export function createGenerationTracker(cache: QueryClient, firstSight: StudySet) {
  const { subscribe, notify } = createListeners();
  /** A method gets a new token whenever it is followed anew, so that an older poll can't end it. */
  const trackedMethods = new Map<Method, symbol>();
  const requestedMethods = new Set<Method>();
  const removedMethods = new Set<Method>();
  let isPollInFlight = false;
  let state = {
    generatingComponents: new Set(methodsUnderWay(firstSight)) as Methods,
    isTracking: false,
  };

  function show(change: Partial<typeof state> = {}) {
    state = { ...state, ...change, isTracking: trackedMethods.size > 0 };
    notify();
  }

  function track(methods: readonly Method[]) {
    for (const method of methods) trackedMethods.set(method, Symbol(method));
  }

  /** Takes up what the service is working on, whoever started it. */
  function follow(set: StudySet) {
    track(methodsUnderWay(set).filter((method) => !removedMethods.has(method) && !trackedMethods.has(method)));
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

  /** Reads the set into the cache. A failed read changes nothing: the next poll asks again. */
  async function poll() {
    if (isPollInFlight) return;
    isPollInFlight = true;
    const asked = [...trackedMethods];
    const set = await fetchStudySetStatus(cache, firstSight._id).catch(() => undefined);
    isPollInFlight = false;
    if (!set) return;

    const ended = asked
      .filter(([method, token]) => trackedMethods.get(method) === token && !requestedMethods.has(method))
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

  return { subscribe, getState: () => state, follow, stopFollowing, start, remove, poll };
}
