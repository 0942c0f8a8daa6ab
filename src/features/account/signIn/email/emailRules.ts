import { failure, type Notice, type Problem } from '@/features/account/signIn/problems';

export type FormMode = 'sign_in' | 'sign_up';
export type MailKind = 'verification' | 'reset';
export type Fields = { name: string; email: string; password: string };
export type FieldProblem = Problem & { field: keyof Fields };

const MIN_PASSWORD_LENGTH = 8;
/** Only catches slips of the finger: the service has the last word on an address. */
const ADDRESS = /\S@\S+\.\S/;

const TRY_AGAIN = 'Something went wrong. Please try again.';
const TOO_SHORT = { code: 'password_too_short', message: 'Password must be at least 8 characters.' } as const;

export const SUBMIT_FAILED: Record<FormMode, Notice> = {
  sign_in: { title: 'Sign in failed', message: TRY_AGAIN },
  sign_up: { title: 'Sign up failed', message: 'Unable to create account. Please try again.' },
};

export const MAIL_FAILED: Record<MailKind, Notice> = {
  verification: { title: 'Sign in failed', message: 'Email verification failed. Please try again.' },
  reset: { title: 'Failed to reset password', message: TRY_AGAIN },
};

function checkAddress(email: string, whenEmpty: Notice['message']): FieldProblem | undefined {
  const field = 'email';
  if (!email.trim()) return { field, code: 'email_required', title: 'Email required', message: whenEmpty };
  if (ADDRESS.test(email)) return undefined;
  return { field, code: 'invalid_email', title: 'Invalid email', message: 'Please enter a valid email address.' };
}

function checkPassword(password: string): FieldProblem | undefined {
  const field = 'password';
  if (!password) {
    return { field, code: 'password_required', title: 'Password required', message: 'Please enter your password.' };
  }
  return password.length < MIN_PASSWORD_LENGTH ? { field, title: 'Password too short', ...TOO_SHORT } : undefined;
}

/** The first thing wrong with the form, from the top. */
export function checkForm({ name, email, password }: Fields, mode: FormMode): FieldProblem | undefined {
  if (mode === 'sign_up' && !name.trim()) {
    return { field: 'name', code: 'name_required', title: 'Name required', message: 'Please enter your name.' };
  }
  return checkAddress(email, 'Please enter your email address.') ?? checkPassword(password);
}

export function checkResetAddress(email: string) {
  return checkAddress(email, 'Please enter your email address to reset your password.');
}

export function checkNewPassword(password: string, confirmation: string): Omit<Problem, 'title'> | undefined {
  if (password.length < MIN_PASSWORD_LENGTH) return TOO_SHORT;
  return password === confirmation ? undefined : { code: 'passwords_mismatch', message: "Passwords don't match." };
}

export function isFilledIn({ name, email, password }: Fields, mode: FormMode) {
  return !!email.trim() && !!password && (mode === 'sign_in' || !!name.trim());
}

export function isUnverifiedAddress(error: unknown) {
  const { code, message } = (error ?? {}) as { code?: unknown; message?: unknown };
  return code === 'EMAIL_NOT_VERIFIED' || message === 'Email not verified';
}

/** Only the service's refusals carry a code. Without one, a lost connection say, the password is not to blame. */
export function submitFailure(mode: FormMode, error: unknown): Problem {
  const problem = failure(SUBMIT_FAILED[mode], error);
  const isRefusedSignIn = mode === 'sign_in' && problem.code !== 'unknown';
  return isRefusedSignIn ? { ...problem, message: 'Invalid email or password.' } : problem;
}
