import { useRef, useState } from 'react';
import { trackApiErrorShown } from '@/core/analytics/events';
import { translate } from '@/core/localisation/translate';
import { useCooldown } from '@/features/account/useCooldown';
import { showAlert } from '@/platform/view/alert';
import { api } from '@/service/api';
import { isApiError } from '@/service/errors';

const isRateLimit = (error: unknown) => isApiError(error) && error.status === 429;

/** Asks for the mail whose link deletes the account: one request at a time, and a minute between two mails. */
export function useDeletionEmail() {
  const [isBusy, setIsBusy] = useState(false);
  const [isSent, setIsSent] = useState(false);
  const { secondsLeft, start: startCooldown } = useCooldown();
  // A second tap may come before the button is drawn as busy.
  const isInFlight = useRef(false);

  async function sendDeletionEmail() {
    if (isInFlight.current || secondsLeft > 0) return;
    isInFlight.current = true;
    setIsBusy(true);
    try {
      await api.users.sendDeletionEmail();
      setIsSent(true);
      startCooldown();
    } catch (error) {
      if (isRateLimit(error)) startCooldown();
      trackApiErrorShown(error);
      showAlert(translate('Error'), translate('Something went wrong. Please try again.'));
    }
    isInFlight.current = false;
    setIsBusy(false);
  }

  return { isBusy, isSent, secondsLeft, sendDeletionEmail };
}
