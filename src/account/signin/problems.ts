import { authErrorCode, trackAuthEvent } from '@/account/session/authAnalytics';
import type { SignInMethod } from '@/account/session/sessionUser';
import type { MessageKey } from '@/shell/localisation/translate';
import { useTranslate } from '@/shell/localisation/useTranslate';
import { useToast } from '@/ui/toasts/useToast';

export type SignInFlow = SignInMethod | 'email_sign_up' | 'password_reset';
export type Notice = { title: MessageKey; message: MessageKey };
export type Problem = Notice & { code: string };

/** The notice for a request that failed with `error`. */
export function failure(notice: Notice, error: unknown): Problem {
  return { ...notice, code: authErrorCode(error) };
}

export function trackSignInError(method: SignInFlow, code: string) {
  trackAuthEvent('sign_in_error_shown', { method, error_code: code });
}

/** Shows a problem as a toast, and counts it. */
export function useReportProblem() {
  const { showToast } = useToast();
  const translate = useTranslate();

  return (flow: SignInFlow, { code, title, message }: Problem) => {
    trackSignInError(flow, code);
    showToast({ type: 'error', title: translate(title), message: translate(message) });
  };
}
