/** What a phone's own Google dialog can do. */
export type NativeGoogleSignIn = {
  /** Rejects without Google Play services, after offering to update them. */
  checkPlayServices: () => Promise<unknown>;
  signIn: () => Promise<{ type: 'cancelled' } | { type: 'success'; idToken: string | null }>;
  signOut: () => Promise<unknown>;
};

/** Resolves with nothing on a platform without such a dialog, and rejects when its code can't be loaded. */
export type LoadNativeGoogleSignIn = (clientIds: {
  webClientId: string | undefined;
  iosClientId: string | undefined;
}) => Promise<NativeGoogleSignIn | undefined>;
