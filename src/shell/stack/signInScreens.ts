import { lazyScreen } from '@/shell/stack/lazyScreen';

export const SignInRoute = lazyScreen(
  async () => (await import('@/features/onboarding/signIn/SignInRoute')).SignInRoute,
);
export const EmailSignInScreen = lazyScreen(
  async () => (await import('@/features/account/signIn/SignInScreen')).SignInScreen,
);
