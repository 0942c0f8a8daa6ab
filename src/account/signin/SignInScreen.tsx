import { useNavigationState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import Animated from 'react-native-reanimated';
import { openLegalPage, type LegalPage } from '@/account/legalPages';
import { useAuth } from '@/account/session/useAuth';
import { EmailArea } from '@/account/signin/email/EmailArea';
import { ResetLinkPage, type ResetLink } from '@/account/signin/email/ResetLinkPage';
import { useEmailFlows } from '@/account/signin/email/useEmailFlows';
import { SignInLayout } from '@/account/signin/SignInLayout';
import { SocialPage } from '@/account/signin/SocialPage';
import { usePageFade } from '@/account/signin/usePageFade';
import { useSocialSignIn } from '@/account/signin/useSocialSignIn';
import { LazyOnboardingSignIn } from '@/onboarding/signIn/LazyOnboardingSignIn';
import type { SignInChoices } from '@/onboarding/signIn/signInChoices';
import { useOnboardingFunnel } from '@/onboarding/signIn/useOnboardingFunnel';
import type { RootScreenProps } from '@/shell/navigation/routes';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

type Props = RootScreenProps<'SignIn' | 'EmailSignIn'>;
type Params = ResetLink & { fromOnboarding?: boolean; isSignUp?: boolean };

/** Every way into the app. On the route "EmailSignIn" it opens straight on its e-mail form. */
export function SignInScreen({ navigation, route }: Props) {
  const { fromOnboarding = false, isSignUp = true, ...link }: Params = route.params ?? {};
  const isEmailRoute = route.name === 'EmailSignIn';
  const isOnboarding = fromOnboarding && !isEmailRoute;

  const { user } = useAuth();
  const funnel = useOnboardingFunnel(isOnboarding, !!user);
  const { isAuthenticating, signInWith } = useSocialSignIn(funnel);
  const flows = useEmailFlows(isEmailRoute && isSignUp ? 'sign_up' : 'sign_in');
  const [showsEmail, setShowsEmail] = useState(isEmailRoute);
  const { fadeStyle, fadeThrough } = usePageFade(showsEmail ? 20 : 0);

  const linkId = link.token || link.error ? `${link.token}:${link.error}` : undefined;
  const [closedLinkId, setClosedLinkId] = useState<string>();
  const showsResetLink = linkId !== undefined && linkId !== closedLinkId;

  // A reset link holds even a signed-in user: it is how they set a password.
  useLeaveForMainApp({ navigation, route }, !!user && !showsResetLink);

  function openEmailForm() {
    void impactAsync(ImpactFeedbackStyle.Light);
    fadeThrough(() => setShowsEmail(true));
  }

  function leaveEmailForm() {
    if (isEmailRoute) return navigation.goBack();
    fadeThrough(() => {
      setShowsEmail(false);
      flows.startOver();
    });
  }

  function signUpByEmail() {
    funnel.start('email');
    navigation.navigate('EmailSignIn', { isSignUp: true });
  }

  const choices: SignInChoices = {
    isAuthenticating,
    onGoogle: () => void signInWith('google'),
    onApple: () => void signInWith('apple'),
    onEmail: isOnboarding ? signUpByEmail : openEmailForm,
    onTerms: () => showLegalPage('terms'),
    onPrivacy: () => showLegalPage('privacy'),
  };

  const ownPages = (
    <SignInLayout lift={showsResetLink || flows.page === 'forgotPassword' ? 1 : 0.8}>
      {showsResetLink ? (
        <ResetLinkPage key={linkId} link={link} onClose={() => setClosedLinkId(linkId)} />
      ) : (
        <Animated.View style={fadeStyle}>
          {showsEmail ? <EmailArea flows={flows} onLeave={leaveEmailForm} /> : <SocialPage {...choices} />}
        </Animated.View>
      )}
    </SignInLayout>
  );

  return isOnboarding ? <LazyOnboardingSignIn {...choices} showApple fallback={ownPages} /> : ownPages;
}

function showLegalPage(page: LegalPage) {
  void impactAsync(ImpactFeedbackStyle.Light);
  openLegalPage(page);
}

/** Of several sign-in screens in the stack the uppermost decides, since it may be showing a reset link. */
function useLeaveForMainApp({ navigation, route }: Props, isDone: boolean) {
  const isUppermost = useNavigationState(
    ({ routes }) => routes.findLast(({ name }) => name === 'SignIn' || name === 'EmailSignIn')?.key === route.key,
  );

  useEffect(() => {
    if (isDone && isUppermost) navigation.reset({ index: 0, routes: [{ name: 'MainApp' }] });
  }, [isDone, isUppermost, navigation]);
}
