import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useCaptcha } from '@/features/account/signIn/captcha/useCaptcha';
import {
  EmailField,
  Field,
  PageHeading,
  PasswordField,
  SubmitButton,
  TextLink,
} from '@/features/account/signIn/controls';
import { isFilledIn } from '@/features/account/signIn/email/emailRules';
import type { EmailFlows } from '@/features/account/signIn/email/useEmailFlows';
import { useSignInStyles } from '@/features/account/signIn/signInStyles';
import type { TextInputRef } from '@/ui/controls/TextInput';
import { SPACE } from '@/ui/theme/tokens';

const MODES = {
  sign_in: {
    captchaAction: 'signin',
    title: 'Welcome back',
    text: 'Sign in to your account.',
    submit: 'Sign in',
    submitting: 'Signing in...',
    other: { mode: 'sign_up', question: "Don't have an account? ", link: 'Sign up' },
  },
  sign_up: {
    captchaAction: 'signup',
    title: 'Create your account',
    text: 'Sign up with your email and password.',
    submit: 'Create account',
    submitting: 'Creating account...',
    other: { mode: 'sign_in', question: 'Already have an account? ', link: 'Sign in' },
  },
} as const;

export function EmailForm({ flows }: { flows: EmailFlows }) {
  const { mode, fields, isSubmitting, edit } = flows;
  const form = MODES[mode];
  const styles = useSignInStyles();
  const translate = useTranslate();
  const { captcha, challenge } = useCaptcha(form.captchaAction);
  const nameRef = useRef<TextInputRef>(null);
  const emailRef = useRef<TextInputRef>(null);
  const passwordRef = useRef<TextInputRef>(null);

  function submit() {
    const faultyField = flows.submitForm(captcha);
    if (faultyField) ({ name: nameRef, email: emailRef, password: passwordRef })[faultyField].current?.focus();
  }

  return (
    <View role="form" aria-label={translate(form.title)}>
      <PageHeading title={translate(form.title)} text={translate(form.text)} />

      <View style={styles.stack}>
        {mode === 'sign_up' && (
          <Field
            ref={nameRef}
            ph-label="auth.email_form.name_input"
            label={translate('Name')}
            value={fields.name}
            onChangeText={(name) => edit({ name })}
            autoCapitalize="words"
            autoComplete="name"
            readOnly={isSubmitting}
            enterKeyHint="next"
            onSubmitEditing={() => emailRef.current?.focus()}
          />
        )}
        <EmailField
          ref={emailRef}
          ph-label="auth.email_form.email_input"
          value={fields.email}
          onChangeText={(email) => edit({ email })}
          autoComplete="email"
          readOnly={isSubmitting}
          enterKeyHint="next"
          onSubmitEditing={() => passwordRef.current?.focus()}
        />
        <PasswordField
          ref={passwordRef}
          ph-label="auth.email_form.password_input"
          toggleLabel="auth.email_form.show_password_toggle"
          label={translate('Password')}
          value={fields.password}
          onChangeText={(password) => edit({ password })}
          autoComplete={mode === 'sign_up' ? 'new-password' : 'current-password'}
          readOnly={isSubmitting}
          enterKeyHint="go"
          onSubmitEditing={submit}
        />
      </View>

      <View style={layout.belowFields}>
        {mode === 'sign_in' && (
          <TextLink
            ph-label="auth.email_form.forgot_password_button"
            label={translate('Forgot password?')}
            onPress={() => flows.setPage('forgotPassword')}
          />
        )}
      </View>

      {challenge}
      <SubmitButton
        ph-label="auth.email_form.submit_button"
        {...analyticsContext({ mode })}
        label={translate(isSubmitting ? form.submitting : form.submit)}
        disabled={isSubmitting || !captcha.token || !isFilledIn(fields, mode)}
        onPress={submit}
      />

      <View style={styles.noteRow}>
        <Text style={styles.note}>{translate(form.other.question).trim()}</Text>
        <TextLink
          ph-label="auth.email_form.switch_mode_button"
          {...analyticsContext({ mode: form.other.mode })}
          label={translate(form.other.link)}
          disabled={isSubmitting}
          onPress={() => flows.setMode(form.other.mode)}
        />
      </View>
    </View>
  );
}

const layout = StyleSheet.create({
  belowFields: { alignItems: 'flex-end', minHeight: SPACE.xl, paddingVertical: SPACE.xs },
});
