export type AuthSessionResult = { type: 'returned'; url: string } | { type: 'closed' };

/**
 * Shows a sign-in page until it leads to `returnUrl`, whatever the query, or the user closes it. A browser only
 * allows the pop-up right after a tap, so pass the promise of an address that is still being fetched.
 */
export type OpenAuthSession = (url: string | Promise<string>, returnUrl: string) => Promise<AuthSessionResult>;

/** How a page outside finds its way back: by the app's own scheme, or to the origin of the app's page. */
export type AuthReturnTarget = { appScheme: string } | { webOrigin: string };
