import { useEffect } from 'react';
import { onAccountDeleted } from '@/features/account/session/signOutTasks';
import { useAuth } from '@/features/account/session/useAuth';
import { onConnectionReturn } from '@/platform/network/network';
import { onReturnToForeground } from '@/platform/system/appState';
import { forgetRatingsOf, rateAs, resendRatings } from '@/service/ratings';

/** What a student rates without a connection reaches the service once there is one. */
export function useResendRatings() {
  const userId = useAuth().user?.id;
  useEffect(() => onAccountDeleted(forgetRatingsOf), []);

  useEffect(() => {
    rateAs(userId ?? null);
    const resend = () => void resendRatings();
    resend();
    const stops = [onConnectionReturn(resend), onReturnToForeground(resend)];
    return () => stops.forEach((stop) => stop());
  }, [userId]);
}
