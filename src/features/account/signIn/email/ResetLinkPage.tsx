import { useState } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useAuth } from '@/features/account/session/useAuth';
import { PageHeading, WhiteButton } from '@/features/account/signIn/controls';
import { NewPasswordForm } from '@/features/account/signIn/email/NewPasswordForm';

export type ResetLink = { token?: string; email?: string; error?: string };

/** Where a password-reset link lands. */
export function ResetLinkPage({ link, onClose }: { link: ResetLink; onClose: () => void }) {
  const translate = useTranslate();
  const { user } = useAuth();
  const [outcome, setOutcome] = useState<'updated' | 'expired'>();
  const { token, email } = link;

  if (outcome === 'updated') {
    return (
      <View>
        <PageHeading
          title={translate('Password updated!')}
          text={translate('Your password has been updated successfully.')}
          outcome="success"
        />
        <WhiteButton
          ph-label="auth.reset_password.continue_button"
          label={translate(user ? 'Continue to Kestova' : 'Sign in')}
          onPress={onClose}
        />
      </View>
    );
  }

  if (!token || link.error || outcome === 'expired') {
    return (
      <View>
        <PageHeading
          title={translate('Reset password')}
          text={translate('This password reset link is invalid or has expired. Please request a new one.')}
          outcome="failure"
        />
        <WhiteButton
          ph-label="auth.reset_password.back_to_sign_in_button"
          label={translate(user ? 'Continue to Kestova' : 'Sign in')}
          onPress={onClose}
        />
      </View>
    );
  }

  return <NewPasswordForm token={token} email={email} onEnd={setOutcome} onLeave={onClose} />;
}
