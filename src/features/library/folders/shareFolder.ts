import { translate } from '@/core/localisation/translate';
import { shareOrCopy } from '@/features/library/sharing/shareOrCopy';
import { buildSettings } from '@/platform/system/buildSettings';
import { api } from '@/service/api';
import type { ListedFolder } from '@/service/queries/folders';
import type { Toasts } from '@/ui/toasts/useToast';

export async function shareFolder({ id, name }: ListedFolder, showToast: Toasts['showToast']) {
  const { frontendUrl } = buildSettings;
  if (!frontendUrl) {
    console.error('ERROR - sharing folder: frontendUrl is not configured');
    showToast({ type: 'error', title: translate('Error') });
    return;
  }

  try {
    const { token } = await api.folders.createShareLink({ id });
    const text = translate('Check out the "{name}" folder on Kestova', { name });
    await shareOrCopy(`${text} ${frontendUrl}/shared/folder/${token}`, showToast);
  } catch (error) {
    console.error('ERROR - sharing folder:', error);
  }
}
