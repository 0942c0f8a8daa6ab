import { useQueryClient, type QueryKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { studySetKey } from '@/features/library/data/queryKeys';
import { updateStudySetList } from '@/features/library/data/studySetPages';
import { fetchStudySetStatus } from '@/features/library/data/studySetQueries';
import { isStudySetGenerating } from '@/features/library/model/generation';
import { isNotFoundError } from '@/service/errors';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

const POLL_EVERY_MS = 2000;

const signatureOf = (ids: readonly string[]) => [...ids].sort().join();

/** Reads the sets again and again while the screen is in front. A set is done once it is finished or gone. */
export function useGeneratingStudySetsPolling(
  ids: readonly string[],
  onFreshSet: (set: StudySet) => void,
  onDone: (id: string) => void,
  { pollImmediately = false }: { pollImmediately?: boolean } = {},
) {
  const cache = useQueryClient();
  const isFocused = useIsScreenFocused();
  const signature = signatureOf(ids);
  // Outlives each run, so that a restart doesn't double a slow read.
  const inFlight = useRef(new Set<string>());
  const reportFresh = useEffectEvent(onFreshSet);
  const reportDone = useEffectEvent(onDone);

  useEffect(() => {
    if (!isFocused || !signature) return;
    let isCurrent = true;

    function poll(id: string) {
      if (inFlight.current.has(id)) return;
      inFlight.current.add(id);
      fetchStudySetStatus(cache, id)
        .finally(() => inFlight.current.delete(id))
        .then(
          (set) => {
            if (!isCurrent) return;
            reportFresh(set);
            if (!isStudySetGenerating(set)) reportDone(id);
          },
          (error) => {
            if (isCurrent && isNotFoundError(error)) reportDone(id);
          },
        );
    }

    const pollAll = () => signature.split(',').forEach(poll);
    if (pollImmediately) pollAll();
    const timer = setInterval(pollAll, POLL_EVERY_MS);
    return () => {
      isCurrent = false;
      clearInterval(timer);
    };
  }, [cache, isFocused, signature, pollImmediately]);
}

/** Follows the generating sets of a cached list, and updates their entries in place. */
export function useStudySetListGenerationPolling(studySets: readonly StudySet[], listKey: QueryKey) {
  const cache = useQueryClient();
  const ids = studySets.filter(isStudySetGenerating).map((set) => set._id);
  const signature = signatureOf(ids);

  // A set that was deleted elsewhere stays in the list as generating, so the list alone can't say what to poll.
  const [polled, setPolled] = useState({ signature, ids });
  if (polled.signature !== signature) setPolled({ signature, ids });

  function mergeFreshSet(fresh: StudySet) {
    updateStudySetList(cache, listKey, (sets) =>
      sets.map((set) => (set._id === fresh._id ? { ...set, ...fresh } : set)),
    );
  }

  function stopFollowing(id: string) {
    setPolled((current) => ({ ...current, ids: current.ids.filter((each) => each !== id) }));
    void cache.invalidateQueries({ queryKey: studySetKey(id) });
  }

  useGeneratingStudySetsPolling(polled.ids, mergeFreshSet, stopFollowing, { pollImmediately: true });
}
