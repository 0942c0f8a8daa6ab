import { getAppleIdentityToken, getGoogleIdToken } from '@/features/account/session/nativeTokens';
import type { Attempt, SessionState } from '@/features/account/session/sessionState';
import { toSessionUser, type SignInMethod } from '@/features/account/session/sessionUser';
import { completeSignIn, refreshSession } from '@/features/account/session/takeOnUser';
import { FRONTEND_URL } from '@/service/addresses';
import { authClient } from '@/service/auth/authClient';

const VERIFICATION_RETURN = `${FRONTEND_URL}/auth-result`;

const withCaptcha = (token: string) => ({ headers: { 'x-captcha-response': token } });

function refusal({ message, code }: { message?: string; code?: string }) {
  return Object.assign(new Error(message || 'Sign in failed'), { code });
}

/** Runs a sign-in while the session shows as loading. One that has been overtaken ends in silence. */
async function attemptSignIn(state: SessionState, method: SignInMethod, signIn: (attempt: Attempt) => Promise<void>) {
  const attempt = state.beginSignInAttempt(method);
  state.show({ isLoading: true });
  try {
    await signIn(attempt);
  } catch (error) {
    if (attempt.isCurrent()) throw error;
  } finally {
    if (attempt.isCurrent()) state.show({ isLoading: false });
  }
}

/** The user arrives through the session watch. A closed window is no failure. */
async function signInThroughBrowser(provider: 'google' | 'apple') {
  const { error } = await authClient.signIn.social({ provider, callbackURL: '/' });
  if (error) throw refusal(error);
}

/** Answers whether the phone's own dialog settled the matter, by a sign-in or a cancel. */
async function signInThroughGoogleDialog(state: SessionState, attempt: Attempt) {
  const answer = await getGoogleIdToken();
  if (answer.status === 'unavailable') return false;
  if (answer.status === 'cancelled' || !attempt.isCurrent()) return true;

  const { data, error } = await authClient.signIn.social({ provider: 'google', idToken: { token: answer.token } });
  if (error) throw new Error(error.message);
  if (data && 'user' in data && data.user) await completeSignIn(state, toSessionUser(data.user), 'google', attempt);
  return true;
}

export function signInWithGoogle(state: SessionState) {
  return attemptSignIn(state, 'google', async (attempt) => {
    const isSettled = await signInThroughGoogleDialog(state, attempt).catch((error) => {
      if (attempt.isCurrent()) console.warn('Native Google sign-in failed, falling back to browser flow:', error);
      return false;
    });
    if (!isSettled && attempt.isCurrent()) await signInThroughBrowser('google');
  }).catch((error: unknown) => {
    console.error('Google sign-in error:', error);
    throw error;
  });
}

export function signInWithApple(state: SessionState) {
  return attemptSignIn(state, 'apple', async (attempt) => {
    const { status } = await getAppleIdentityToken();
    if (status === 'unavailable' && attempt.isCurrent()) await signInThroughBrowser('apple');
  }).catch((error: unknown) => {
    console.error('Apple sign-in error:', error);
    throw error;
  });
}

export function signInWithEmail(state: SessionState, email: string, password: string, captchaToken: string) {
  return attemptSignIn(state, 'email', async (attempt) => {
    const { data, error } = await authClient.signIn.email(
      { email, password, rememberMe: true },
      withCaptcha(captchaToken),
    );
    if (error) throw refusal(error);
    if (!data?.user) throw new Error('Sign in failed');
    await completeSignIn(state, toSessionUser(data.user), 'email', attempt);
  });
}

export async function signUpWithEmail(
  state: SessionState,
  name: string,
  email: string,
  password: string,
  captchaToken: string,
) {
  const { isCurrent } = state.beginSignInAttempt('email');
  const account = { name, email, password, callbackURL: VERIFICATION_RETURN };
  const { error } = await authClient.signUp.email(account, withCaptcha(captchaToken));
  if (error && isCurrent()) throw new Error(error.message || 'Sign up failed');
}

export async function signInAfterEmailVerification(state: SessionState, { isSignUp }: { isSignUp: boolean }) {
  const { isCurrent } = state.beginSignInAttempt('email');
  state.marks.attributionKind = isSignUp ? 'verifiedSignUp' : null;
  const isSignedIn = await refreshSession(state);
  if (isCurrent()) state.show({ isLoading: false });
  return isSignedIn;
}

export async function requestPasswordReset(email: string, captchaToken: string) {
  const redirectTo = `${FRONTEND_URL}/reset-password?email=${encodeURIComponent(email)}`;
  const { error } = await authClient.requestPasswordReset({ email, redirectTo }, withCaptcha(captchaToken));
  if (error) throw new Error(error.message || 'Failed to send reset email');
}

export async function sendVerificationEmail(email: string, captchaToken: string) {
  const request = { email, callbackURL: VERIFICATION_RETURN };
  const { error } = await authClient.sendVerificationEmail(request, withCaptcha(captchaToken));
  if (error) throw new Error(error.message || 'Failed to send verification email');
}
