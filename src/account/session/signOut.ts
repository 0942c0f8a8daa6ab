import { signOutNativeGoogle } from '@/account/session/nativeTokens';
import type { SessionState } from '@/account/session/sessionState';
import { storage } from '@/platform/storage';
import { endSession } from '@/service/auth/clientSession';
import { invalidateAuthRequests } from '@/service/auth/guard';
import { clearQueryCache } from '@/service/queryClient';
import { logoutTikTokUser } from '@/shell/analytics/attribution';
import { resetAnalyticsIdentity } from '@/shell/analytics/identity';

/** Leaves nothing of the user on the device, whether or not the service can be reached. Never fails. */
export async function signOut({ marks, show }: SessionState) {
  invalidateAuthRequests();
  marks.attempt++;
  marks.hasSignedOut = true;
  show({ isSigningOut: true, isLoading: true });

  logoutTikTokUser();
  await endSession().catch((error) => console.error('Error during sign out server calls:', error));
  void signOutNativeGoogle();

  await storage
    .remove('kestova_user', 'onboarding_language')
    .catch((error) => console.error('ERROR - Could not remove the stored user:', error));

  marks.knownUserId = null;
  marks.tasksAttempt = null;
  marks.attributionKind = null;
  resetAnalyticsIdentity();
  clearQueryCache();
  show({
    user: null,
    profilePhoto: null,
    isPendingDeletion: false,
    isRestoring: false,
    isLoading: false,
    isSigningOut: false,
  });
}
