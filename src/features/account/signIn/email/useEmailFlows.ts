import { useState } from 'react';
import { useOneAtATime } from '@/core/useOneAtATime';
import { useAuth } from '@/features/account/session/useAuth';
import type { Captcha } from '@/features/account/signIn/captcha/useCaptcha';
import {
  checkForm,
  checkResetAddress,
  isUnverifiedAddress,
  MAIL_FAILED,
  SUBMIT_FAILED,
  submitFailure,
  type Fields,
  type FormMode,
  type MailKind,
} from '@/features/account/signIn/email/emailRules';
import { failure, useReportProblem, type Notice, type SignInFlow } from '@/features/account/signIn/problems';
import { useCooldown } from '@/features/account/useCooldown';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

/** A mail's kind stands for the page that waits for that mail. */
export type EmailPage = 'form' | 'forgotPassword' | MailKind;
export type EmailFlows = ReturnType<typeof useEmailFlows>;

const NO_FIELDS: Fields = { name: '', email: '', password: '' };

/** What the e-mail pages share and do. It lives with the screen, so that texts and cooldowns outlast each page. */
export function useEmailFlows(area: string, firstMode: FormMode) {
  const auth = useAuth();
  const [page, setPage] = useState<EmailPage>('form');
  const [mode, setMode] = useState(firstMode);
  const report = useReportProblem(`${area} ${page} ${mode}`);
  const [fields, setFields] = useState(NO_FIELDS);
  const [lastResetAddress, setLastResetAddress] = useState('');
  const cooldowns = { verification: useCooldown(), reset: useCooldown() };
  const email = fields.email.trim();

  function edit(change: Partial<Fields>) {
    setFields((last) => ({ ...last, ...change }));
  }

  function startCooldown(kind: MailKind) {
    if (kind === 'reset') setLastResetAddress(email.toLowerCase());
    cooldowns[kind].start();
  }

  function awaitMail(kind: MailKind) {
    startCooldown(kind);
    setPage(kind);
  }

  /** Spends the captcha's token on a request, which handles its own failure. */
  const submission = useOneAtATime(
    async (captcha: Captcha, flow: SignInFlow, notice: Notice, request: (token: string) => Promise<void>) => {
      if (captcha.token) {
        void impactAsync(ImpactFeedbackStyle.Light);
        await request(captcha.token);
      } else {
        report(flow, { ...notice, code: 'captcha_missing' });
      }
      captcha.renew();
    },
  );

  function signIn(token: string) {
    return auth.signInWithEmail(email, fields.password, token).catch((error) => {
      if (isUnverifiedAddress(error)) awaitMail('verification');
      else report('email', submitFailure('sign_in', error));
    });
  }

  function signUp(token: string) {
    return auth.signUpWithEmail(fields.name.trim(), email, fields.password, token).then(
      () => {
        edit({ name: '', password: '' });
        setMode('sign_in');
        awaitMail('verification');
      },
      (error) => report('email_sign_up', submitFailure('sign_up', error)),
    );
  }

  /** Answers the field that needs mending first, if any does. */
  function submitForm(captcha: Captcha) {
    const flow = mode === 'sign_up' ? 'email_sign_up' : 'email';
    const problem = checkForm(fields, mode);
    if (problem) report(flow, problem);
    else void submission.start(captcha, flow, SUBMIT_FAILED[mode], mode === 'sign_up' ? signUp : signIn);
    return problem?.field;
  }

  function requestResetMail(captcha: Captcha) {
    const problem = checkResetAddress(email);
    if (problem) return report('password_reset', problem);
    if (cooldowns.reset.secondsLeft > 0 && lastResetAddress === email.toLowerCase()) return setPage('reset');

    void submission.start(captcha, 'password_reset', MAIL_FAILED.reset, (token) =>
      auth.requestPasswordReset(email, token).then(
        () => awaitMail('reset'),
        (error) => report('password_reset', failure(MAIL_FAILED.reset, error)),
      ),
    );
  }

  /** Answers whether the mail went out. */
  function resendMail(kind: MailKind, token: string) {
    const request = kind === 'reset' ? auth.requestPasswordReset : auth.sendVerificationEmail;
    return request(email, token).then(
      () => {
        startCooldown(kind);
        return true;
      },
      (error) => {
        report(kind === 'reset' ? 'password_reset' : 'email', failure(MAIL_FAILED[kind], error));
        return false;
      },
    );
  }

  function startOver() {
    setPage('form');
    setMode('sign_in');
    setFields(NO_FIELDS);
  }

  return {
    page,
    mode,
    fields,
    isSubmitting: submission.isRunning,
    secondsUntilResend: { verification: cooldowns.verification.secondsLeft, reset: cooldowns.reset.secondsLeft },
    setPage,
    setMode,
    edit,
    submitForm,
    requestResetMail,
    resendMail,
    startOver,
  };
}
