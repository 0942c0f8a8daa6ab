export type ProviderId = 'google' | 'apple';
export type Provider = { id: ProviderId; name: string };

export const PROVIDERS: Provider[] = [
  { id: 'google', name: 'Google' },
  { id: 'apple', name: 'Apple' },
];

/** A way to sign in. The password is one too, under the provider "credential". */
export type LinkedAccount = { id: string; providerId: string };

export function findAccount(accounts: LinkedAccount[] | null, providerId: ProviderId | 'credential') {
  return accounts?.find((account) => account.providerId === providerId);
}

export function isNewEmail(text: string, currentEmail: string) {
  return /^\S+@\S+\.\S+$/.test(text) && text.toLowerCase() !== currentEmail.toLowerCase();
}
