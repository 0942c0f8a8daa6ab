import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { useLatestLoad } from '@/features/study/reading/useLatestLoad';
import { api } from '@/service/api';
import { logApiError } from '@/service/errors';

export function useNotes(id: string | undefined, refreshKey = 0) {
  const translate = useTranslate();
  const locale = useLocale();
  const { value, loading, failure, reload } = useLatestLoad(
    `${id} ${refreshKey} ${locale}`,
    () => (id?.trim() ? api.studyMethods.notes.get({ id, format: 'markdown' }) : Promise.resolve(undefined)),
    (error) => logApiError(error, 'ERROR - fetching notes:'),
  );

  if (!id?.trim()) {
    const error = translate('Notes are not available for this study set.');
    return { notes: undefined, loading: false, error, refetch: reload };
  }
  return { notes: value, loading, error: failure && translate('Failed to load notes'), refetch: reload };
}
