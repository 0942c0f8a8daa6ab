import { copyText } from '@/platform/clipboard';
import { shareText } from '@/platform/sharing';
import { translate } from '@/shell/localisation/translate';
import type { Toasts } from '@/ui/toasts/useToast';

/** Opens the share sheet. A browser without one copies the message instead, and says so. */
export async function shareOrCopy(message: string, showToast: Toasts['showToast']): Promise<'shared' | 'dismissed'> {
  const outcome = await shareText(message);
  if (outcome !== 'unavailable') return outcome;
  if (!(await copyText(message))) throw new Error('The message could be neither shared nor copied');
  showToast({ type: 'success', title: translate('Copied') });
  return 'shared';
}
