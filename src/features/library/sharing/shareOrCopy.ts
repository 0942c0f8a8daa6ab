import { translate } from '@/core/localisation/translate';
import { copyText } from '@/platform/otherApps/clipboard';
import { shareText } from '@/platform/otherApps/sharing';
import type { Toasts } from '@/ui/toasts/useToast';

/** Opens the share sheet. A browser without one copies the message instead, and says so. */
export async function shareOrCopy(
  message: string,
  showToast: Toasts['showToast'],
  title?: string,
): Promise<'shared' | 'dismissed'> {
  const outcome = await shareText(message, title);
  if (outcome !== 'unavailable') return outcome;
  if (!(await copyText(message))) throw new Error('The message could be neither shared nor copied');
  showToast({ type: 'success', title: translate('Copied') });
  return 'shared';
}
