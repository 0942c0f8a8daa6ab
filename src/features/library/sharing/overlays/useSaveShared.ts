import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { LIST_FAMILIES } from '@/features/library/data/queryKeys';
import type { PendingSharedLink } from '@/features/library/sharing/overlays/pendingSharedLink';
import type { SharedKind } from '@/features/library/sharing/overlays/sharedKind';
import { FOLDERS_KEY } from '@/service/queries/folders';
import { useToast, type Toasts } from '@/ui/toasts/useToast';

/** A copied set changes the folders too: they carry the library's total. */
const CHANGED_BY_A_COPY = [FOLDERS_KEY, ...LIST_FAMILIES];

/** Copies the shared item into the library, one save at a time, and opens the copy. */
export function useSaveShared<Preview>(kind: SharedKind<Preview>, link: PendingSharedLink, open: (id: string) => void) {
  const cache = useQueryClient();
  const translate = useTranslate();
  const appToasts = useToast();
  const isShown = useRef(false);

  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  async function finish(copyId: string | undefined) {
    await Promise.all(CHANGED_BY_A_COPY.map((queryKey) => cache.invalidateQueries({ queryKey })));
    appToasts.showToast({ type: 'success', title: translate(kind.savedTitle) });
    link.settle(link.token);
    if (copyId) open(copyId);
  }

  /** A failure leaves the card in place, and so is told through the card's own toasts. */
  const saving = useOneAtATime((cardToasts: Toasts) =>
    // One opening of the link makes one copy, however many tries its answer takes.
    kind.addToLibrary(link.token, `shared-${link.openedAt}`).then(finish, (error: unknown) => {
      const { title, reportsError } = kind.saveFailure;
      const { showToast } = isShown.current ? cardToasts : appToasts;
      showToast({ type: 'error', title: translate(title), apiError: reportsError ? error : undefined });
    }),
  );

  return { isSaving: saving.isRunning, save: saving.start };
}
