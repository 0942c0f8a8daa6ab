import { heldVerificationSchema, REPLACES_USER_HEADER } from '@/contract/heldVerification';
import { openRoute } from '@/core/navigation/rootNavigationRef';
import { askToSignOut } from '@/features/account/session/askToSignOut';

type Headers = Record<string, string>;

/** Has the user settle what holds back a good link. False when the service's refusal was for another reason. */
export function settleHeldVerification(refusal: unknown, token: string, tryAgain: (headers: Headers) => unknown) {
  const { data: held } = heldVerificationSchema.safeParse(refusal);
  if (!held) return false;

  if (held.code === 'NEW_PASSWORD_NEEDED') {
    openRoute('SignIn', { token, email: held.email });
  } else {
    askToSignOut(held.email, () => tryAgain({ [REPLACES_USER_HEADER]: 'true' }));
  }
  return true;
}
