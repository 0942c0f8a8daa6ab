import { View } from 'react-native';
import { useCaptcha } from '@/account/signin/captcha/useCaptcha';
import { EmailField, PageHeading, SubmitButton } from '@/account/signin/controls';
import type { EmailFlows } from '@/account/signin/email/useEmailFlows';
import { useSignInStyles } from '@/account/signin/signInStyles';
import { useTranslate } from '@/shell/localisation/useTranslate';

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
