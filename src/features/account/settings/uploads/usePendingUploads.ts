import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { deleteUpload, downloadUpload, fetchPendingUploads } from '@/features/account/settings/uploads/uploadActions';
import type { ListedUpload } from '@/features/account/settings/uploads/uploadFacts';

/** Read when the screen opens and when the user asks, and not kept beyond the screen. */
const pendingUploadsQuery = queryOptions({
  queryKey: ['pendingUploads'],
  async queryFn({ client, queryKey }): Promise<ListedUpload[]> {
    try {
      return (await fetchPendingUploads()) ?? client.getQueryData<ListedUpload[]>(queryKey) ?? [];
    } catch (error) {
      console.error('ERROR - fetching pending uploads:', error);
      throw error;
    }
  },
  gcTime: 0,
  // Its HTTP client has retried already.
  retry: false,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
});

/** Work that runs at most once at a time for each upload. */
function useWorkPerUpload(work: (upload: ListedUpload) => Promise<void>) {
  const [running, setRunning] = useState<string[]>([]);
  const isRunning = ({ _id }: ListedUpload) => running.includes(_id);

  async function start(upload: ListedUpload) {
    if (isRunning(upload)) return;
    setRunning((ids) => [...ids, upload._id]);
    await work(upload);
    setRunning((ids) => ids.filter((id) => id !== upload._id));
  }

  return { isRunning, start };
}

export function usePendingUploads() {
  const cache = useQueryClient();
  const { data: uploads = [], isPending, isFetching, isError, refetch } = useQuery(pendingUploadsQuery);

  function status() {
    if (isPending || (isFetching && isError && uploads.length === 0)) return 'loading';
    if (isFetching) return 'refreshing';
    return isError ? 'failed' : 'loaded';
  }

  const downloads = useWorkPerUpload(downloadUpload);
  const deletions = useWorkPerUpload(async (upload) => {
    if (!(await deleteUpload(upload))) return;
    cache.setQueryData(pendingUploadsQuery.queryKey, (shown) => shown?.filter(({ _id }) => _id !== upload._id));
  });

  return { uploads, status: status(), reload: () => void refetch(), downloads, deletions };
}
