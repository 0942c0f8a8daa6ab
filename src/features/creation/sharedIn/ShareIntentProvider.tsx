import { createContext, use, useEffect, useState, type ReactNode } from 'react';
import { onSignOut } from '@/features/account/session/signOutTasks';
import type { PickedFile } from '@/platform/storage/files.types';

/** What another app shared with this one, in its order. The kind is "image" when nothing else is among it. */
export type PendingShare = { kind: 'image' | 'file'; assets: (PickedFile & { mimeType: string })[] };

type ShareIntent = {
  pendingShare: PendingShare | null;
  setPendingShare: (share: PendingShare) => void;
  clearPendingShare: () => void;
};

const ShareIntentContext = createContext<ShareIntent | null>(null);

/** Holds a share until the home takes it, which may be only after signing in. One user's never goes to the next. */
export function ShareIntentProvider({ children }: { children: ReactNode }) {
  const [pendingShare, setPendingShare] = useState<PendingShare | null>(null);
  const clearPendingShare = () => setPendingShare(null);
  useEffect(() => onSignOut(() => setPendingShare(null)), []);
  return (
    <ShareIntentContext value={{ pendingShare, setPendingShare, clearPendingShare }}>{children}</ShareIntentContext>
  );
}

export function useShareIntent(): ShareIntent {
  const shareIntent = use(ShareIntentContext);
  if (!shareIntent) throw new Error('useShareIntent must be used within a ShareIntentProvider');
  return shareIntent;
}
