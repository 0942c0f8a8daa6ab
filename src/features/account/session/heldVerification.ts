import { heldVerificationSchema, REPLACES_USER_HEADER } from '@/contract/heldVerification';
import { translate } from '@/core/localisation/translate';
import { openRoute } from '@/core/navigation/rootNavigationRef';
import { showAlert } from '@/platform/view/alert';

type Headers = Record<string, string>;

/** Has the user settle what holds back a good link. False when the service's refusal was for another reason. */
export function settleHeldVerification(refusal: unknown, token: string, tryAgain: (headers: Headers) => unknown) {
  const { data: held } = heldVerificationSchema.safeParse(refusal);
  if (!held) return false;

  if (held.code === 'NEW_PASSWORD_NEEDED') {
    openRoute('SignIn', { token, email: held.email });
  } else {
    const replaceUser = () => tryAgain({ [REPLACES_USER_HEADER]: 'true' });
    showAlert(translate('Are you sure you want to sign out?'), held.email, [
      { text: translate('Cancel'), style: 'cancel' },
      { text: translate('Sign Out'), style: 'destructive', onPress: replaceUser },
    ]);
  }
  return true;
}
