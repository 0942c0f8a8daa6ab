import type { RootScreenProps } from '@/core/navigation/routes';
import { useAuth } from '@/features/account/session/useAuth';
import type { SignInSceneProps } from '@/features/account/signIn/signInChoices';
import { SignInScreen } from '@/features/account/signIn/SignInScreen';
import { useOnboardingFunnel } from '@/features/onboarding/signIn/useOnboardingFunnel';
import { lazyCode } from '@/ui/loading/lazyCode';

const useScene = lazyCode(() => import('@/features/onboarding/signIn/OnboardingSignIn'));

/** The sign-in screen, which at the end of the questionnaire wears onboarding's last scene. */
export function SignInRoute(props: RootScreenProps<'SignIn'>) {
  const isOnboarding = props.route.params?.fromOnboarding ?? false;
  const funnel = useOnboardingFunnel(isOnboarding, !!useAuth().user);

  return <SignInScreen {...props} host={isOnboarding ? { Scene, funnel } : undefined} />;
}

function Scene({ fallback, ...choices }: SignInSceneProps) {
  const scene = useScene();
  if (scene.status === 'loading') return null;
  return scene.status === 'failed' ? fallback : <scene.code.OnboardingSignIn {...choices} showApple />;
}
