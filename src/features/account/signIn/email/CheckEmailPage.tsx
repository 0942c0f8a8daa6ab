import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useCaptcha } from '@/features/account/signIn/captcha/useCaptcha';
import { PageHeading, SubmitButton } from '@/features/account/signIn/controls';
import type { MailKind } from '@/features/account/signIn/email/emailRules';
import { MailboxLink } from '@/features/account/signIn/email/MailboxLink';
import type { EmailFlows } from '@/features/account/signIn/email/useEmailFlows';
import { useSignInStyles } from '@/features/account/signIn/signInStyles';
import { announce } from '@/platform/view/announce';

const RESENT_MS = 3000;

const SENT_TEXT = {
  verification: 'We sent a verification link to {email}. Click it to activate your account.',
  reset: "We sent a password reset link to {email}, if it's linked to an account.",
} as const;

export function CheckEmailPage({ flows, kind }: { flows: EmailFlows; kind: MailKind }) {
  const styles = useSignInStyles();
  const translate = useTranslate();
  const { captcha, challenge } = useCaptcha(kind === 'reset' ? 'reset' : 'verify');
  const [phase, setPhase] = useState<'waiting' | 'resending' | 'resent'>('waiting');
  const seconds = flows.secondsUntilResend[kind];

  useEffect(() => {
    if (phase !== 'resent') return;
    const timer = setTimeout(() => setPhase('waiting'), RESENT_MS);
    return () => clearTimeout(timer);
  }, [phase]);

  async function resend() {
    if (!captcha.token) return;
    setPhase('resending');
    const wasSent = await flows.resendMail(kind, captcha.token);
    if (wasSent) announce(translate('Email resent'));
    setPhase(wasSent ? 'resent' : 'waiting');
    captcha.renew();
  }

  function resendLabel() {
    if (phase === 'resending') return translate('Resending...');
    if (phase === 'resent') return translate('Email resent');
    return seconds > 0 ? translate('Resend in {seconds}s', { seconds }) : translate('Resend email');
  }

  return (
    <View>
      <PageHeading
        title={translate('Check your email')}
        text={translate(SENT_TEXT[kind], { email: flows.fields.email.trim() })}
        outcome="success"
      />
      <MailboxLink />
      {seconds === 0 && challenge}
      <SubmitButton
        ph-label="auth.check_email.resend_button"
        label={resendLabel()}
        disabled={phase === 'resending' || seconds > 0 || !captcha.token}
        onPress={() => void resend()}
      />
      <View style={styles.noteRow}>
        <Text style={styles.note}>{translate("Don't see it? Check your spam folder.")}</Text>
      </View>
    </View>
  );
}
