import { translate } from '@/core/localisation/translate';
import type { SessionState } from '@/features/account/session/sessionState';
import { refreshSession } from '@/features/account/session/takeOnUser';
import { showAlert } from '@/platform/view/alert';
import { api } from '@/service/api';
import { invalidateAuthRequests } from '@/service/auth/guard';
import { refetchQueryCache } from '@/service/queryClient';

/** Takes back the account's scheduled deletion. A failure is shown, and the overlay stays. */
export async function restoreAccount(state: SessionState) {
  const { isCurrent } = state.noteAttempt();
  if (!isCurrent()) return;

  state.show({ isRestoring: true });
  try {
    await api.users.restore();
    if (!isCurrent()) return;
    // Refusals that are still on their way must not bring the overlay back.
    invalidateAuthRequests();

    if (!(await refreshSession(state))) throw new Error('Failed to refresh restored session');
    state.show({ isPendingDeletion: false });
    refetchQueryCache();
  } catch (error) {
    if (!isCurrent()) return;
    console.error('ERROR - restoring account:', error);
    showAlert(translate('Error'), translate('Failed to restore account. Please try again later.'));
  } finally {
    if (isCurrent()) state.show({ isRestoring: false });
  }
}
