import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { CheckEmailPage } from '@/features/account/signIn/email/CheckEmailPage';
import { EmailForm } from '@/features/account/signIn/email/EmailForm';
import { ForgotPasswordPage } from '@/features/account/signIn/email/ForgotPasswordPage';
import type { EmailFlows } from '@/features/account/signIn/email/useEmailFlows';
import { WHITE_FOCUS_RING } from '@/features/account/signIn/signInStyles';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ArrowBack } from '@/ui/icons/directional';
import { useIsTablet } from '@/ui/layout/useIsTablet';
import { ON_FILL } from '@/ui/theme/palette';
import { MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const PAGE_BEFORE = { verification: 'form', forgotPassword: 'form', reset: 'forgotPassword' } as const;

/** The e-mail pages under their back arrow. `onLeave` is the step back from the first of them. */
export function EmailArea({ flows, onLeave }: { flows: EmailFlows; onLeave: () => void }) {
  const { page, isSubmitting } = flows;
  const translate = useTranslate();
  const isTablet = useIsTablet();

  function goBack() {
    if (isSubmitting) return;
    void impactAsync(ImpactFeedbackStyle.Light);
    if (page === 'form') onLeave();
    else flows.setPage(PAGE_BEFORE[page]);
  }

  // Not for Escape: that closes a browser's autofill list, and must not take the typed text with it.
  useBackHandler(useIsFocused(), goBack, { ignoresEscape: true });

  return (
    <View>
      <Pressable
        ph-label="auth.email_form.back_button"
        aria-label={translate('Back')}
        disabled={isSubmitting}
        onPress={goBack}
        style={[styles.back, WHITE_FOCUS_RING]}
      >
        <ArrowBack size={isTablet ? 26 : 22} color={ON_FILL} />
      </Pressable>
      {page === 'form' && <EmailForm flows={flows} />}
      {page === 'forgotPassword' && <ForgotPasswordPage flows={flows} />}
      {(page === 'verification' || page === 'reset') && <CheckEmailPage key={page} flows={flows} kind={page} />}
    </View>
  );
}

const styles = StyleSheet.create({
  back: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    // Lines the arrow, not its touch area, up with the title.
    marginStart: -SPACE.md,
    marginBottom: SPACE.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
  },
});
