import type { LoadNativeGoogleSignIn } from '@/platform/otherApps/nativeSignIn.types';

export const loadNativeGoogleSignIn: LoadNativeGoogleSignIn = async ({ webClientId, iosClientId }) => {
  const { GoogleSignin } = await import('@react-native-google-signin/google-signin');
  GoogleSignin.configure({ webClientId, ...(iosClientId && { iosClientId }) });

  return {
    checkPlayServices: () => GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true }),
    async signIn() {
      const answer = await GoogleSignin.signIn();
      return answer.type === 'success' ? { type: 'success', idToken: answer.data.idToken } : { type: 'cancelled' };
    },
    signOut: () => GoogleSignin.signOut(),
  };
};

/** Android has no dialog of Apple's. */
export function isAppleAuthAvailable() {
  return Promise.resolve(false);
}
