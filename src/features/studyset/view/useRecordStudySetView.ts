import { useQueryClient } from '@tanstack/react-query';
import { updateStudySetViewCache } from '@/features/studyset/view/updateStudySetViewCache';
import { api } from '@/service/api';
import { useScreenFocusEffect } from '@/ui/focus/useScreenFocusEffect';

/** Tells the service of each visit to the set. */
export function useRecordStudySetView(id: string) {
  const cache = useQueryClient();

  useScreenFocusEffect(() => {
    api.studySets.recordView({ id }).then(
      ({ lastViewed, progress }) => lastViewed && updateStudySetViewCache(cache, { _id: id, lastViewed, progress }),
      (error) => console.error('Failed to record study set view:', error),
    );
  });
}
