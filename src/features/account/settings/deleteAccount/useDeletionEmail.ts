import { useState } from 'react';
import { trackApiErrorShown } from '@/core/analytics/events';
import { translate } from '@/core/localisation/translate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useCooldown } from '@/features/account/useCooldown';
import { showAlert } from '@/platform/view/alert';
import { api } from '@/service/api';
import { isApiError } from '@/service/errors';

const isRateLimit = (error: unknown) => isApiError(error) && error.status === 429;

/** Asks for the mail whose link deletes the account: one request at a time, and a minute between two mails. */
export function useDeletionEmail() {
  const [isSent, setIsSent] = useState(false);
  const { secondsLeft, start: startCooldown } = useCooldown();

  const sending = useOneAtATime(async () => {
    if (secondsLeft > 0) return;
    try {
      await api.users.sendDeletionEmail();
      setIsSent(true);
      startCooldown();
    } catch (error) {
      if (isRateLimit(error)) startCooldown();
      trackApiErrorShown(error);
      showAlert(translate('Error'), translate('Something went wrong. Please try again.'));
    }
  });

  return { isBusy: sending.isRunning, isSent, secondsLeft, sendDeletionEmail: sending.start };
}
