import { translate, type MessageKey } from '@/core/localisation/translate';
import type { Auth } from '@/features/account/session/useAuth';
import { showAlert } from '@/platform/view/alert';
import { authClient } from '@/service/auth/authClient';

type VerificationParams = {
  token?: string;
  changeEmail?: string;
  /** In the first of an address change's two links, which only has the second one sent there. */
  newEmail?: string;
  error?: string;
};

const tell = (title: MessageKey, message: MessageKey) => showAlert(translate(title), translate(message));
const tellFailure = () => tell('Sign in failed', 'Email verification failed. Please try again.');

/** Spends the token of a verification mail and signs its user in, or says why not. */
export async function followVerificationLink(
  params: VerificationParams,
  signIn: Auth['signInAfterEmailVerification'],
  headers?: Record<string, string>,
) {
  const { token, changeEmail, newEmail } = params;
  if (!token) {
    if (params.error) tellFailure();
    return;
  }

  try {
    const { error } = await authClient.verifyEmail({ query: { token } }, { headers });
    if (error) {
      const { settleHeldVerification } = await import('@/features/account/session/heldVerification');
      const tryAgain = (headers: Record<string, string>) => followVerificationLink(params, signIn, headers);
      if (settleHeldVerification(error, token, tryAgain)) return;
      tell('Sign in failed', 'This verification link is invalid or has expired. Please request a new one.');
    } else if (newEmail) {
      showAlert(
        translate('Check your inbox'),
        translate("We sent a confirmation link to {email}. Didn't get it? {newEmail} may already be in use.", {
          email: newEmail,
          newEmail,
        }),
      );
    } else if (!(await signIn({ isSignUp: !changeEmail }))) {
      tell('Check your email', 'Your email has been verified. Please sign in to continue.');
    }
  } catch {
    tellFailure();
  }
}
