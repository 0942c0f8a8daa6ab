import { logoutTikTokUser } from '@/core/analytics/attribution';
import { resetAnalyticsIdentity } from '@/core/analytics/identity';
import { signOutNativeGoogle } from '@/features/account/session/nativeTokens';
import type { SessionState } from '@/features/account/session/sessionState';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import { storage } from '@/platform/storage/storage';
import { endSession } from '@/service/auth/clientSession';
import { invalidateAuthRequests } from '@/service/auth/guard';
import { clearQueryCache } from '@/service/queryClient';

/** Leaves nothing of the user on the device, whether or not the service can be reached. Never fails. */
export async function signOut({ marks, show }: SessionState) {
  invalidateAuthRequests();
  marks.attempt++;
  marks.hasSignedOut = true;
  show({ isSigningOut: true, isLoading: true });

  await runSignOutTasks();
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
