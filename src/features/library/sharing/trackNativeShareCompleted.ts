import { trackEvent } from '@/core/analytics/events';
import type { ShareOutcome } from '@/platform/otherApps/sharing.types';

export function trackNativeShareCompleted(
  content: 'study_set' | 'podcast_link',
  studySetId: string,
  result: ShareOutcome,
): void {
  const action = result === 'dismissed' ? 'dismissed' : 'shared';
  trackEvent('native_share_completed', { content, study_set_id: studySetId, action });
}
