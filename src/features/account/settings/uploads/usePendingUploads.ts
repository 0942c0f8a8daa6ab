import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { deleteUpload, fetchPendingUploads } from '@/features/account/settings/uploads/uploadActions';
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

export function usePendingUploads() {
  const cache = useQueryClient();
  const { data: uploads = [], isPending, isFetching, isError, refetch } = useQuery(pendingUploadsQuery);

  function status() {
    if (isPending || (isFetching && isError && uploads.length === 0)) return 'loading';
    if (isFetching) return 'refreshing';
    return isError ? 'failed' : 'loaded';
  }

  async function remove(upload: ListedUpload) {
    if (!(await deleteUpload(upload))) return;
    cache.setQueryData(pendingUploadsQuery.queryKey, (shown) => shown?.filter(({ _id }) => _id !== upload._id));
  }

  return { uploads, status: status(), reload: () => void refetch(), remove };
}
