import { useNavigationState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import Animated from 'react-native-reanimated';
import type { RootScreenProps } from '@/core/navigation/routes';
import { openLegalPage, type LegalPage } from '@/features/account/legalPages';
import { useAuth } from '@/features/account/session/useAuth';
import { EmailArea } from '@/features/account/signIn/email/EmailArea';
import { ResetLinkPage, type ResetLink } from '@/features/account/signIn/email/ResetLinkPage';
import { useEmailFlows } from '@/features/account/signIn/email/useEmailFlows';
import type { SignInChoices, SignInHost } from '@/features/account/signIn/signInChoices';
import { SignInLayout } from '@/features/account/signIn/SignInLayout';
import { SocialPage } from '@/features/account/signIn/SocialPage';
import { usePageFade } from '@/features/account/signIn/usePageFade';
import { useSocialSignIn } from '@/features/account/signIn/useSocialSignIn';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

type Props = RootScreenProps<'SignIn' | 'EmailSignIn'>;
type Params = ResetLink & { isSignUp?: boolean };

/** Every way into the app. On the route "EmailSignIn" it opens straight on its e-mail form. */
export function SignInScreen({ navigation, route, host }: Props & { host?: SignInHost }) {
  const { isSignUp = true, ...link }: Params = route.params ?? {};
  const isEmailRoute = route.name === 'EmailSignIn';

  const { user } = useAuth();
  const [showsEmail, setShowsEmail] = useState(isEmailRoute);
  const area = showsEmail ? 'email' : 'social';
  const { isAuthenticating, signInWith } = useSocialSignIn(area, host?.funnel);
  const flows = useEmailFlows(area, isEmailRoute && isSignUp ? 'sign_up' : 'sign_in');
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
    host?.funnel.start('email');
    navigation.navigate('EmailSignIn', { isSignUp: true });
  }

  const choices: SignInChoices = {
    isAuthenticating,
    onGoogle: () => void signInWith('google'),
    onApple: () => void signInWith('apple'),
    onEmail: host ? signUpByEmail : openEmailForm,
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

  return host ? <host.Scene {...choices} fallback={ownPages} /> : ownPages;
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
