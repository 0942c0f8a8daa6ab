import { translate } from '@/core/localisation/translate';
import { showAlert } from '@/platform/view/alert';

/** `detail` says whose session would end, or what would be lost with it. */
export function askToSignOut(detail: string, leave: () => unknown) {
  showAlert(translate('Are you sure you want to sign out?'), detail, [
    { text: translate('Cancel'), style: 'cancel' },
    { text: translate('Sign Out'), style: 'destructive', onPress: leave },
  ]);
}
