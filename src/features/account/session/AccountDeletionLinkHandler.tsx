import { useEffect, useState } from 'react';
import { AccountDeletionConfirmationDialog } from '@/features/account/session/AccountDeletionConfirmationDialog';
import { parseAccountDeletionLink, type AccountDeletionLink } from '@/features/account/session/deletionLink';
import { getLaunchLink, onLink } from '@/platform/otherApps/links';
import { buildSettings } from '@/platform/system/buildSettings';

/** Catches the link of the deletion mail, and asks before anything is deleted. */
export function AccountDeletionLinkHandler() {
  const [link, setLink] = useState<AccountDeletionLink | null>(null);

  useEffect(() => {
    let isLaunchLinkOutdated = false;

    function take(url: string) {
      isLaunchLinkOutdated = true;
      const parsed = parseAccountDeletionLink(url, buildSettings.frontendUrl ?? buildSettings.siteUrl);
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
