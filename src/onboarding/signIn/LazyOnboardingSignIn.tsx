import type { ReactNode } from 'react';
import type { OnboardingSignInProps } from '@/onboarding/signIn/signInChoices';
import { lazyCode } from '@/ui/loading/lazyCode';

const useScene = lazyCode(() => import('@/onboarding/signIn/OnboardingSignIn'));

/** Fetches the scene's code when it is first shown. If that fails, `fallback` offers the ways in instead. */
export function LazyOnboardingSignIn({ fallback, ...props }: OnboardingSignInProps & { fallback: ReactNode }) {
  const scene = useScene();
  if (scene.status === 'loading') return null;
  return scene.status === 'failed' ? fallback : <scene.code.OnboardingSignIn {...props} />;
}
