import type { StudySet } from '@/contract/models/studySet';
import type { Translate } from '@/core/localisation/translate';
import { shareOrCopy } from '@/features/library/sharing/shareOrCopy';
import { trackNativeShareCompleted } from '@/features/library/sharing/trackNativeShareCompleted';
import { buildSettings } from '@/platform/system/buildSettings';
import { api } from '@/service/api';
import type { Toasts } from '@/ui/toasts/useToast';

/** Sends the set's link through the share sheet, and resolves once that has closed. Any step may reject. */
export async function shareStudySet(
  { _id: id, name }: Pick<StudySet, '_id' | 'name'>,
  translate: Translate,
  showToast: Toasts['showToast'],
): Promise<void> {
  const { frontendUrl } = buildSettings;
  if (!frontendUrl) throw new Error('frontendUrl is not configured');

  const { token } = await api.studySets.createShareLink({ id });
  const text = translate('Check out "{name}" on Kestova', { name });
  const result = await shareOrCopy(`${text} ${frontendUrl}/shared/${token}`, showToast);
  trackNativeShareCompleted('study_set', id, result);
}
