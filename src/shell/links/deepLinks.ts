/** In the order in which they are tried. A share's token is captured. */
const KINDS = [
  ['auth_result', /^\/auth-result\/?$/],
  ['shared_folder', /^\/shared\/folder\/([^/]+)$/],
  ['shared_study_set', /^\/shared\/([^/]+)$/],
  ['reset_password', /^\/reset-password\/?$/],
  ['account_deletion', /^\/delete-account\/?$/],
] as const;

export type LinkParams = Record<string, string | undefined>;
export type DeepLink = { kind: (typeof KINDS)[number][0]; path: string; params: LinkParams; shareToken?: string };

/** Null for a link of no known kind. Scheme and origin don't count, so the app's own scheme works too. */
export function parseDeepLink(url: string): DeepLink | null {
  try {
    const { pathname: path, searchParams } = new URL(url);
    for (const [kind, pattern] of KINDS) {
      const match = pattern.exec(path);
      if (match) return { kind, path, params: Object.fromEntries(searchParams), shareToken: match[1] };
    }
    return null;
  } catch {
    return null;
  }
}

export function deepLinkType(url: string) {
  return parseDeepLink(url)?.kind ?? null;
}
