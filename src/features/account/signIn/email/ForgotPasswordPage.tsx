import { View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useCaptcha } from '@/features/account/signIn/captcha/useCaptcha';
import { EmailField, PageHeading, SubmitButton } from '@/features/account/signIn/controls';
import type { EmailFlows } from '@/features/account/signIn/email/useEmailFlows';
import { useSignInStyles } from '@/features/account/signIn/signInStyles';

export function ForgotPasswordPage({ flows }: { flows: EmailFlows }) {
  const { fields, isSubmitting } = flows;
  const styles = useSignInStyles();
  const translate = useTranslate();
  const { captcha, challenge } = useCaptcha('reset');
  const submit = () => flows.requestResetMail(captcha);

  return (
    <View>
      <PageHeading
        title={translate('Reset password')}
        text={translate("Enter your email and we'll send you a link to reset your password.")}
      />
      <View style={styles.aboveSubmit}>
        <EmailField
          ph-label="auth.forgot_password.email_input"
          value={fields.email}
          onChangeText={(email) => flows.edit({ email })}
          autoComplete="off"
          readOnly={isSubmitting}
          enterKeyHint="send"
          onSubmitEditing={submit}
        />
      </View>
      {challenge}
      <SubmitButton
        ph-label="auth.forgot_password.submit_button"
        label={translate(isSubmitting ? 'Sending...' : 'Send reset link')}
        disabled={isSubmitting || !captcha.token || !fields.email.trim()}
        onPress={submit}
      />
    </View>
  );
}
