import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useOneAtATime } from '@/core/useOneAtATime';
import { askToSignOut } from '@/features/account/session/askToSignOut';
import { authErrorCode } from '@/features/account/session/authErrorCode';
import { useAuth } from '@/features/account/session/useAuth';
import { useCaptcha } from '@/features/account/signIn/captcha/useCaptcha';
import { PageHeading, PasswordField, TextLink, WhiteButton } from '@/features/account/signIn/controls';
import { checkNewPassword } from '@/features/account/signIn/email/emailRules';
import { trackSignInError, type Problem } from '@/features/account/signIn/problems';
import { SIGN_IN_COLORS, useSignInStyles } from '@/features/account/signIn/signInStyles';
import { useBackHandler } from '@/platform/input/useBackHandler';
import { keepLink } from '@/platform/otherApps/links';
import { announce } from '@/platform/view/announce';
import { FRONTEND_URL } from '@/service/addresses';
import { authClient } from '@/service/auth/authClient';
import type { TextInputRef } from '@/ui/controls/TextInput';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** Answers what went wrong, if anything did. */
async function resetPassword(newPassword: string, token: string) {
  const { error } = await authClient.resetPassword({ newPassword, token }).catch((error: unknown) => ({ error }));
  if (!error) return undefined;
  return { code: authErrorCode(error), message: 'Failed to reset password. Please try again.' } as const;
}

type Props = {
  token: string;
  email: string | undefined;
  onEnd: (outcome: 'updated' | 'expired') => void;
  onLeave: () => void;
};

/** Sets the password and, where the link names its address, signs in with it. */
export function NewPasswordForm({ token, email, onEnd, onLeave }: Props) {
  const styles = useSignInStyles();
  const translate = useTranslate();
  const { user, signInWithEmail } = useAuth();
  const { captcha, challenge } = useCaptcha('signin');
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [error, setError] = useState<MessageKey>();
  const confirmationRef = useRef<TextInputRef>(null);

  useEffect(() => {
    keepLink(`${FRONTEND_URL}/reset-password?${new URLSearchParams({ token, ...(email && { email }) }).toString()}`);
    return () => keepLink(null);
  }, [token, email]);

  function refuse({ code, message }: Omit<Problem, 'title'>) {
    trackSignInError('password_reset', code);
    announce(translate(message));
    setError(message);
  }

  const submission = useOneAtATime(async () => {
    void impactAsync(ImpactFeedbackStyle.Light);
    setError(undefined);
    const refusal = await resetPassword(password, token);
    if (refusal?.code === 'invalid_token') {
      trackSignInError('password_reset', refusal.code);
      return onEnd('expired');
    }
    if (refusal) return refuse(refusal);

    // The password is set either way: if this fails, the next page offers to sign in.
    if (email && captcha.token) await signInWithEmail(email, password, captcha.token).catch(() => {});
    onEnd('updated');
  });

  function leave() {
    if (!submission.isRunning) onLeave();
  }
  // Not for Escape: that closes a browser's list of passwords.
  useBackHandler(useIsFocused(), leave, { ignoresEscape: true });

  function submit() {
    const slip = checkNewPassword(password, confirmation);
    if (slip) return refuse(slip);
    const start = () => void submission.start();
    if (email && user && user.email.toLowerCase() !== email.toLowerCase()) askToSignOut(user.email, start);
    else start();
  }

  return (
    <View role="form" aria-label={translate('Set new password')}>
      <PageHeading title={translate('Set new password')} text={translate('Choose a new password for your account.')} />

      <View style={[styles.stack, styles.aboveSubmit]}>
        {error && (
          <View testID="password-error" style={banner.box}>
            <KestovaIcon name="alert-badge" size={ICON_SIZE.small} color={SIGN_IN_COLORS.errorText} />
            <Text style={banner.text}>{translate(error)}</Text>
          </View>
        )}
        <PasswordField
          ph-label="auth.reset_password.password_input"
          toggleLabel="auth.reset_password.show_password_toggle"
          label={translate('New password')}
          value={password}
          onChangeText={setPassword}
          autoComplete="new-password"
          autoFocus
          readOnly={submission.isRunning}
          enterKeyHint="next"
          onSubmitEditing={() => confirmationRef.current?.focus()}
        />
        <PasswordField
          ref={confirmationRef}
          ph-label="auth.reset_password.confirm_password_input"
          toggleLabel="auth.reset_password.show_confirm_password_toggle"
          label={translate('Confirm new password')}
          value={confirmation}
          onChangeText={setConfirmation}
          autoComplete="new-password"
          readOnly={submission.isRunning}
          enterKeyHint="go"
          onSubmitEditing={submit}
        />
      </View>

      {!!email && challenge}
      <WhiteButton
        ph-label="auth.reset_password.submit_button"
        label={translate(submission.isRunning ? 'Resetting password...' : 'Reset password')}
        disabled={submission.isRunning}
        onPress={submit}
        style={submission.isRunning && styles.dimmed}
      />
      <View style={styles.noteRow}>
        <TextLink
          ph-label="auth.reset_password.leave_button"
          label={translate(user ? 'Continue to Kestova' : 'Back to sign in')}
          disabled={submission.isRunning}
          onPress={leave}
        />
      </View>
    </View>
  );
}

const banner = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingVertical: SPACE.md,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: SIGN_IN_COLORS.failure,
    backgroundColor: SIGN_IN_COLORS.errorTint,
  },
  text: { flex: 1, fontSize: FONT_SIZE.body, fontWeight: '500', color: SIGN_IN_COLORS.errorText },
});
