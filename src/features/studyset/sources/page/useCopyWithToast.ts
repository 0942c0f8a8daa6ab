import { translate } from '@/core/localisation/translate';
import { copyText } from '@/platform/otherApps/clipboard';
import { useToast } from '@/ui/toasts/useToast';

export function useCopyWithToast() {
  const { showToast } = useToast();

  return async (text: string) => {
    if (await copyText(text)) return showToast({ type: 'success', title: translate('Copied') });
    console.error('ERROR - copying source text:', new Error('The clipboard refused it'));
    showToast({ type: 'error', title: translate('Something went wrong. Please try again.') });
  };
}
