import { useEffect, useEffectEvent } from 'react';
import type { Auth } from '@/features/account/session/useAuth';
import { followVerificationLink } from '@/features/account/session/verificationLink';
import { useSharedFolder, useSharedStudySet } from '@/features/library/sharing/pendingShares';
import { getLaunchLink, onLink } from '@/platform/otherApps/links';
import { currentAppState, onAppStateChange } from '@/platform/system/appState';
import { parseDeepLink, type LinkParams } from '@/shell/links/deepLinks';

/** Acts on verification links and shared links. Reset and deletion links have handlers of their own. */
export function useDeepLinkHandler(signInAfterEmailVerification: Auth['signInAfterEmailVerification']) {
  const { setSharedFolderId, clearSharedFolder } = useSharedFolder();
  const { setSharedStudySetId, clearSharedStudySet } = useSharedStudySet();

  const verify = useEffectEvent((params: LinkParams) => followVerificationLink(params, signInAfterEmailVerification));

  const holdShare = useEffectEvent((token: string, isFolder: boolean) => {
    if (isFolder) {
      clearSharedStudySet();
      setSharedFolderId(token);
    } else {
      clearSharedFolder();
      setSharedStudySetId(token);
    }
  });

  useEffect(() => {
    let isMounted = true;
    let waitingVerification: LinkParams | undefined;

    function open(url: string, mayVerify: boolean) {
      const link = parseDeepLink(url);
      if (link?.shareToken) return holdShare(link.shareToken, link.kind === 'shared_folder');
      if (link?.path !== '/auth-result') return;
      if (mayVerify) void verify(link.params);
      else waitingVerification = link.params;
    }

    getLaunchLink().then(
      (url) => isMounted && url && open(url, true),
      () => {},
    );
    const stopLinks = onLink((url) => open(url, currentAppState() === 'active'));
    const stopAppState = onAppStateChange((state) => {
      if (state !== 'active' || !waitingVerification) return;
      void verify(waitingVerification);
      waitingVerification = undefined;
    });

    return () => {
      isMounted = false;
      stopLinks();
      stopAppState();
    };
  }, []);
}
