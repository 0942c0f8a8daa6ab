import { useEffect, useState, type ComponentType, type ReactNode } from 'react';
import type { OnboardingSignInProps } from '@/onboarding/signIn/signInChoices';

const loadScene = async () => ({ Scene: (await import('@/onboarding/signIn/OnboardingSignIn')).OnboardingSignIn });

/** Fetches the scene's code when it is first shown. If that fails, `fallback` offers the ways in instead. */
export function LazyOnboardingSignIn({ fallback, ...props }: OnboardingSignInProps & { fallback: ReactNode }) {
  const [code, setCode] = useState<{ Scene: ComponentType<OnboardingSignInProps> } | 'loading' | 'failed'>('loading');

  useEffect(() => {
    loadScene().then(setCode, (error) => {
      console.error('ERROR - Could not load the onboarding sign-in scene:', error);
      setCode('failed');
    });
  }, []);

  if (code === 'loading') return null;
  return code === 'failed' ? fallback : <code.Scene {...props} />;
}
