import { resetAnalyticsIdentity } from '@/core/analytics/identity';
import { storage } from '@/platform/storage/storage';
import { withdrawQuestions } from '@/platform/view/alert';
import { dropCallsOfUser } from '@/service/auth/guard';
import { clearQueryCache } from '@/service/queryClient';

/** What no screen takes with it when a user leaves. Replies that are still owed are stored by the service. */
export function forgetUser() {
  dropCallsOfUser();
  clearQueryCache();
  resetAnalyticsIdentity();
  withdrawQuestions();
  storage
    .removeAll('pending-solve-chat:', 'active-mobile-stream:')
    .catch((error) => console.error("ERROR - Could not remove the user's open streams:", error));
}
