import { useEffect, useState } from 'react';
import { trackEvent } from '@/core/analytics/events';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { authErrorCode } from '@/features/account/session/authErrorCode';
import type { SignInMethod } from '@/features/account/session/sessionUser';
import { useToast } from '@/ui/toasts/useToast';

export type SignInFlow = SignInMethod | 'email_sign_up' | 'password_reset';
export type Notice = { title: MessageKey; message: MessageKey };
/** `provider` stands in the message. */
export type Problem = Notice & { code: string; provider?: string };

/** The notice for a request that failed with `error`. */
export function failure(notice: Notice, error: unknown): Problem {
  return { ...notice, code: authErrorCode(error) };
}

export function trackSignInError(method: SignInFlow, code: string) {
  trackEvent('sign_in_error_shown', { method, error_code: code });
}

/** Shows a problem as a toast, and counts it. The toast goes with its `page`. */
export function useReportProblem(page: string) {
  const { showToast } = useToast();
  const translate = useTranslate();
  const [withdrawals] = useState<(() => void)[]>([]);
  useEffect(() => () => withdrawals.splice(0).forEach((withdraw) => withdraw()), [page, withdrawals]);

  return (flow: SignInFlow, { code, title, message, provider }: Problem) => {
    trackSignInError(flow, code);
    withdrawals.push(showToast({ type: 'error', title: translate(title), message: translate(message, { provider }) }));
  };
}
