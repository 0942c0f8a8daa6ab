import { loadNativeGoogleSignIn } from '@/platform/otherApps/nativeSignIn';
import type { NativeGoogleSignIn } from '@/platform/otherApps/nativeSignIn.types';
import { buildSettings } from '@/platform/system/buildSettings';

/** After "unavailable", callers go on with the browser flow. */
export type TokenAnswer = { status: 'success'; token: string } | { status: 'cancelled' } | { status: 'unavailable' };

const { googleWebClientId: webClientId, googleIosClientId: iosClientId } = buildSettings;

let loading: Promise<NativeGoogleSignIn | undefined> | undefined;

/** Tried once in a run. */
function loadGoogle() {
  return (loading ??= loadNativeGoogleSignIn({ webClientId, iosClientId }).catch((error) => {
    console.warn('Native Google Sign-In unavailable:', error);
    return undefined;
  }));
}

export async function getGoogleIdToken(): Promise<TokenAnswer> {
  const google = webClientId ? await loadGoogle() : undefined;
  if (!google) return { status: 'unavailable' };

  await google.checkPlayServices();
  // With a session left over, the dialog would skip the account chooser.
  await google.signOut().catch(() => {});

  const answer = await google.signIn();
  if (answer.type === 'cancelled') return { status: 'cancelled' };
  if (!answer.idToken) throw new Error('No identity token from Google');
  return { status: 'success', token: answer.idToken };
}

export function getAppleIdentityToken(): Promise<TokenAnswer> {
  return Promise.resolve({ status: 'unavailable' });
}

export async function signOutNativeGoogle() {
  try {
    await (await loadGoogle())?.signOut();
  } catch (error) {
    console.warn('Native Google sign-out failed:', error);
  }
}
