import { StyleSheet, View } from 'react-native';
import { AccountDeletionLinkHandler } from '@/features/account/session/AccountDeletionLinkHandler';
import { useAuth } from '@/features/account/session/useAuth';
import { useShareIntentHandler } from '@/features/creation/sharedIn/useShareIntentHandler';
import { useResendOnboardingAnswers } from '@/features/onboarding/firstSet/useResendOnboardingAnswers';
import { useResendRatings } from '@/features/study/session/useResendRatings';
import { useDeepLinkHandler } from '@/shell/links/useDeepLinkHandler';
import { useDeepLinkTracking } from '@/shell/links/useDeepLinkTracking';
import { useFirstStudySetHandOff } from '@/shell/session/useFirstStudySetHandOff';
import { useProfilePreferences } from '@/shell/session/useProfilePreferences';
import { useSignOutRedirect } from '@/shell/session/useSignOutRedirect';
import { useUserChangeReset } from '@/shell/session/useUserChangeReset';
import { RootStack } from '@/shell/stack/RootStack';
import { useLoadAhead } from '@/shell/startup/loadAhead';
import { useAwaitedPhotos } from '@/shell/startup/useAwaitedPhotos';
import { useNotificationListeners } from '@/shell/startup/useNotificationListeners';
import { useStartUp } from '@/shell/startup/useStartUp';

/** Starts the app, and from then on keeps the root stack in step with the session. */
export function AppNavigator() {
  const { startUp, splashHidden } = useStartUp();
  useDeepLinkHandler(useAuth().signInAfterEmailVerification);
  useDeepLinkTracking();
  useSignOutRedirect(splashHidden);
  useUserChangeReset();
  useFirstStudySetHandOff(splashHidden);
  useResendOnboardingAnswers();
  useResendRatings();
  useNotificationListeners();
  useProfilePreferences();
  useShareIntentHandler();
  useAwaitedPhotos(splashHidden);
  useLoadAhead(splashHidden);

  if (!startUp) return <View style={styles.black} />;

  return (
    <>
      <RootStack hasCompletedOnboarding={startUp.hasCompletedOnboarding} />
      <AccountDeletionLinkHandler />
    </>
  );
}

const styles = StyleSheet.create({ black: { flex: 1, backgroundColor: '#000000' } });
