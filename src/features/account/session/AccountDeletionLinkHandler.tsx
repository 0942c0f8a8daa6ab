import { useEffect, useState } from 'react';
import { parseAccountDeletionLink, type AccountDeletionLink } from '@/features/account/session/deletionLink';
import { getLaunchLink, onLink } from '@/platform/otherApps/links';
import { FRONTEND_URL } from '@/service/addresses';
import { lazyLayer } from '@/ui/loading/lazyLayer';

const AccountDeletionConfirmationDialog = lazyLayer(
  async () =>
    (await import('@/features/account/deletion/AccountDeletionConfirmationDialog')).AccountDeletionConfirmationDialog,
);

/** Catches the link of the deletion mail, and asks before anything is deleted. */
export function AccountDeletionLinkHandler() {
  const [link, setLink] = useState<AccountDeletionLink | null>(null);

  useEffect(() => {
    let isLaunchLinkOutdated = false;

    function take(url: string) {
      isLaunchLinkOutdated = true;
      const parsed = parseAccountDeletionLink(url, FRONTEND_URL);
      if (parsed) setLink(parsed);
    }

    const stopListening = onLink(take);
    getLaunchLink().then(
      (url) => url && !isLaunchLinkOutdated && take(url),
      () => {},
    );

    return () => {
      isLaunchLinkOutdated = true;
      stopListening();
    };
  }, []);

  return (
    link && <AccountDeletionConfirmationDialog key={link.token} token={link.token} onClose={() => setLink(null)} />
  );
}
