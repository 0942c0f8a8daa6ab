export type AccountDeletionLink = { token: string };

/** Null for any other link. A deletion link that has lost its token has the empty one. */
export function parseAccountDeletionLink(url: string, frontendUrl: string): AccountDeletionLink | null {
  try {
    const { origin, pathname, hash, searchParams } = new URL(url);
    if (origin !== new URL(frontendUrl).origin || pathname !== '/delete-account') return null;
    return { token: new URLSearchParams(hash.slice(1)).get('token') ?? searchParams.get('token') ?? '' };
  } catch {
    return null;
  }
}
