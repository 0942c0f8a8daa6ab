import { useOneAtATime } from '@/core/useOneAtATime';
import { useAuth } from '@/features/account/session/useAuth';
import { failure, useReportProblem } from '@/features/account/signIn/problems';
import type { SignInFunnel } from '@/features/account/signIn/signInChoices';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

const PROVIDERS = {
  google: {
    name: 'Google',
    log: 'ERROR - Google sign-in error:',
    message: 'Unable to sign in with Google. Please try again.',
  },
  apple: { name: 'Apple', log: 'Apple sign-in error:', message: 'Unable to sign in with Apple. Please try again.' },
} as const;

/** An attempt only tells of its failure. Its success arrives as the session's user, perhaps after it has ended. */
export function useSocialSignIn(page: string, funnel?: SignInFunnel) {
  const { signInWithGoogle, signInWithApple } = useAuth();
  const report = useReportProblem(page);

  const signIn = useOneAtATime(async (provider: keyof typeof PROVIDERS) => {
    void impactAsync(ImpactFeedbackStyle.Light);
    funnel?.start(provider);
    await (provider === 'google' ? signInWithGoogle() : signInWithApple()).catch((error: unknown) => {
      const { name, log, message } = PROVIDERS[provider];
      funnel?.fail(provider);
      console.error(log, error);
      const problem = failure({ title: 'Sign in failed', message }, error);
      // Once disconnected, it stays so until the user connects it again: trying on wouldn't help.
      const isDisconnected = problem.code === 'account_not_linked';
      report(
        provider,
        isDisconnected
          ? { ...problem, provider: name, message: "You'll no longer be able to sign in with {provider}." }
          : problem,
      );
    });
  });

  return { isAuthenticating: signIn.isRunning, signInWith: signIn.start };
}
