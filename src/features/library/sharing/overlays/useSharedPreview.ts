import { useEffect, useState } from 'react';
import type { SharedKind } from '@/features/library/sharing/overlays/sharedKind';
import { isNotFoundError } from '@/service/errors';

type Load<Preview> = { status: 'loading' | 'failed' | 'unavailable' } | { status: 'ready'; preview: Preview };

/** Not kept in the query cache: what a link leads to, and whose it is, is asked afresh every time. */
export function useSharedPreview<Preview>(kind: SharedKind<Preview>, token: string) {
  const [retryCount, setRetryCount] = useState(0);
  const [last, setLast] = useState<{ token: string; retryCount: number; load: Load<Preview> }>();

  useEffect(() => {
    let isCurrent = true;
    void loadPreview(kind, token).then((load) => isCurrent && setLast({ token, retryCount, load }));
    return () => {
      isCurrent = false;
    };
  }, [kind, token, retryCount]);

  const isAnswered = last?.token === token && last.retryCount === retryCount;
  const load: Load<Preview> = isAnswered ? last.load : { status: 'loading' };
  return { load, retry: () => setRetryCount((count) => count + 1) };
}

async function loadPreview<Preview>(kind: SharedKind<Preview>, token: string): Promise<Load<Preview>> {
  try {
    const preview = await kind.getShared(token);
    return preview ? { status: 'ready', preview } : { status: 'unavailable' };
  } catch (error) {
    kind.reportLoadFailure(token, error);
    return { status: isNotFoundError(error) ? 'unavailable' : 'failed' };
  }
}
