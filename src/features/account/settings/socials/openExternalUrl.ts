import { translate } from '@/core/localisation/translate';
import { canOpenLink, openLink } from '@/platform/otherApps/links';
import { showAlert } from '@/platform/view/alert';

export async function openExternalUrl(url: string) {
  try {
    if (await canOpenLink(url)) return await openLink(url);
  } catch (error) {
    console.error('ERROR - opening external link:', error);
  }
  showAlert(translate('Error'), translate('Sorry, there was an error processing your request. Please try again.'));
}
