import { useEffect, useState } from 'react';
import { deleteUpload, downloadUpload, fetchPendingUploads } from '@/features/account/settings/uploads/uploadActions';
import type { ListedUpload } from '@/features/account/settings/uploads/uploadFacts';

type List = { uploads: ListedUpload[]; status: 'loading' | 'refreshing' | 'loaded' | 'failed' };

/** Answers the change to make to whichever list is shown when the load ends. */
async function load(): Promise<(shown: List) => List> {
  try {
    const uploads = await fetchPendingUploads();
    return (shown) => ({ uploads: uploads ?? shown.uploads, status: 'loaded' });
  } catch (error) {
    console.error('ERROR - fetching pending uploads:', error);
    return (shown) => ({ ...shown, status: 'failed' });
  }
}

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
  const [list, setList] = useState<List>({ uploads: [], status: 'loading' });

  useEffect(() => {
    void load().then(setList);
  }, []);

  function reload(status: 'loading' | 'refreshing') {
    setList((shown) => ({ ...shown, status }));
    void load().then(setList);
  }

  const downloads = useWorkPerUpload(downloadUpload);
  const deletions = useWorkPerUpload(async (upload) => {
    if (!(await deleteUpload(upload))) return;
    setList((shown) => ({ ...shown, uploads: shown.uploads.filter(({ _id }) => _id !== upload._id) }));
  });

  return { ...list, retry: () => reload('loading'), refresh: () => reload('refreshing'), downloads, deletions };
}
