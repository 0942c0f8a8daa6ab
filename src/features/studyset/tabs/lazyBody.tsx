import type { ComponentType } from 'react';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';
import { lazyCode } from '@/ui/loading/lazyCode';

/** A tab's body whose code is fetched on the first visit. When that fails, it offers another try. */
export function lazyBody<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const useBodyCode = lazyCode(load);

  return function LazyBody(props: Props) {
    const body = useBodyCode();
    if (body.status === 'loading') return null;
    if (body.status === 'failed') return <NetworkErrorView onRetry={body.retry} />;
    return <body.code {...props} />;
  };
}
