/** The full stop or bracket of a sentence that ends with the link. A token may end in "-" or "_". */
const SENTENCE_MARKS = /[^\P{P}/_-]+$/u;

/** In the order in which they are tried. A share's token is captured. */
const KINDS = [
  ['auth_result', /^\/auth-result\/?$/],
  ['shared_folder', /^\/shared\/folder\/([^/]+)\/?$/],
  ['shared_study_set', /^\/shared\/(?!folder\/)([^/]+)\/?$/],
  ['reset_password', /^\/reset-password\/?$/],
  ['account_deletion', /^\/delete-account\/?$/],
] as const;

export type LinkParams = Record<string, string | undefined>;
export type DeepLink = { kind: (typeof KINDS)[number][0]; path: string; params: LinkParams; shareToken?: string };

/** Null for a link of no known kind. Scheme and origin don't count, so the app's own scheme works too. */
export function parseDeepLink(url: string): DeepLink | null {
  try {
    const { pathname, searchParams } = new URL(url);
    const path = decodeURI(pathname).replace(SENTENCE_MARKS, '');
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
