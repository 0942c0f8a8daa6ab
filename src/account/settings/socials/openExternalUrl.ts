import { showAlert } from '@/platform/alert';
import { canOpenLink, openLink } from '@/platform/links';
import { translate } from '@/shell/localisation/translate';

export async function openExternalUrl(url: string) {
  try {
    if (await canOpenLink(url)) return await openLink(url);
  } catch (error) {
    console.error('ERROR - opening external link:', error);
  }
  showAlert(translate('Error'), translate('Sorry, there was an error processing your request. Please try again.'));
}
