import type { ShareOutcome } from '@/platform/sharing.types';
import { trackAppEvent } from '@/shell/analytics/events';

export function trackNativeShareCompleted(
  content: 'study_set' | 'podcast_link',
  studySetId: string,
  result: ShareOutcome,
): void {
  const action = result === 'dismissed' ? 'dismissed' : 'shared';
  trackAppEvent('native_share_completed', { content, study_set_id: studySetId, action });
}
