/** What the auth client answers when asked to sign in with a provider, or to link one. */
export type ConsentAnswer = { data: { url?: string } | null; error: { code?: string; message?: string } | null };

/** The return address names this refusal differently from the service's own answers. */
const ERROR_CODES: Record<string, string> = {
  account_already_linked_to_different_user: 'SOCIAL_ACCOUNT_ALREADY_LINKED',
};

/** How a flow ended, by the address that it returned to. A closed page and a cancel give neither data nor an error. */
export function consentAnswer(started: ConsentAnswer, returnedTo: string | undefined): ConsentAnswer {
  if (started.error) return started;
  if (!returnedTo) return { data: null, error: null };

  const error = new URL(returnedTo).searchParams.get('error');
  if (!error) return started;
  if (error === 'access_denied') return { data: null, error: null };
  return { data: null, error: { code: ERROR_CODES[error] ?? error.toUpperCase(), message: error } };
}
