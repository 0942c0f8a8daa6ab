import { logoutTikTokUser } from '@/core/analytics/attribution';
import { reserveUnsentTextsFor } from '@/core/unsentTexts';
import { forgetUser } from '@/features/account/session/forgetUser';
import { signOutNativeGoogle } from '@/features/account/session/nativeTokens';
import type { SessionState } from '@/features/account/session/sessionState';
import { runSignOutTasks } from '@/features/account/session/signOutTasks';
import { storage } from '@/platform/storage/storage';
import { endSession } from '@/service/auth/clientSession';
import { invalidateAuthRequests } from '@/service/auth/guard';

/** Leaves nothing of the user on the device, whether or not the service can be reached. Never fails. */
export function signOut(state: SessionState) {
  return leave(state, async () => {
    await endSession().catch((error) => console.error('Error during sign out server calls:', error));
    void signOutNativeGoogle();
    await storage
      .remove('kestova_user', 'onboarding_language', 'unsent_texts')
      .catch((error) => console.error('ERROR - Could not remove the stored user:', error));
  });
}

/** After another tab's sign-out. Cookie and storage are left alone, since they may already be the next user's. */
export const followSignOut = (state: SessionState) => leave(state);

async function leave({ marks, show }: SessionState, endOnDevice?: () => Promise<void>) {
  invalidateAuthRequests();
  marks.attempt++;
  marks.hasSignedOut = true;
  show({ isSigningOut: true, isLoading: true });

  await runSignOutTasks();
  logoutTikTokUser();
  await endOnDevice?.();

  reserveUnsentTextsFor(marks.knownUserId);
  marks.knownUserId = null;
  marks.tasksAttempt = null;
  marks.attributionKind = null;
  forgetUser();
  show({
    user: null,
    profilePhoto: null,
    isPendingDeletion: false,
    isRestoring: false,
    isLoading: false,
    isSigningOut: false,
  });
}
