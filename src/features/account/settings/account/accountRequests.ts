// The account screen's calls. The auth client answers a refusal instead of failing; here it fails.
import { getAppleIdentityToken, getGoogleIdToken } from '@/features/account/session/nativeTokens';
import type { LinkedAccount, ProviderId } from '@/features/account/settings/account/accountRules';
import { authClient } from '@/service/auth/authClient';

class AccountRefusal extends Error {
  override readonly name = 'AccountRefusal';
  readonly code: string | undefined;
  readonly status: number | undefined;

  constructor({ message, code, status }: { message?: string; code?: string; status?: number }) {
    super(message);
    this.code = code;
    this.status = status;
  }
}

export function isRefusal(error: unknown, ...codes: string[]) {
  return error instanceof AccountRefusal && codes.some((code) => code === error.code);
}

/** Null when they can't be listed: an empty list would claim that nothing is connected. */
export async function loadLinkedAccounts(): Promise<LinkedAccount[] | null> {
  try {
    const { data, error } = await authClient.listAccounts();
    if (error) throw new AccountRefusal(error);
    return (data ?? []).map(({ id, providerId }) => ({ id, providerId }));
  } catch (error) {
    console.error('ERROR - listing linked accounts:', error);
    return null;
  }
}

/** Answers false when the user cancelled the phone's dialog or the consent page. Call it straight from a tap. */
export async function linkAccount(provider: ProviderId) {
  const native = await (provider === 'google' ? getGoogleIdToken() : getAppleIdentityToken());
  if (native.status === 'cancelled') return false;

  // With an identity token, the phone's plug-in adds the header that names the app as the origin.
  const proof = native.status === 'success' ? { idToken: { token: native.token } } : { callbackURL: '/' };
  const { data, error } = await authClient.linkSocial({ provider, ...proof });
  if (error) throw new AccountRefusal(error);
  return !!data;
}

export async function unlinkAccount({ id }: LinkedAccount) {
  const { error } = await authClient.unlinkAccount({ accountId: id });
  if (error) throw new AccountRefusal(error);
}

/** The service mails a confirmation link to the current address. */
export async function requestEmailChange(newEmail: string) {
  const { error } = await authClient.changeEmail({ newEmail });
  if (error) throw new AccountRefusal(error);
}
