import type { AuthContext } from 'better-auth';
import { APIError } from 'better-auth/api';
import { REPLACES_USER_HEADER, type HeldVerification } from '../../../src/contract/heldVerification.ts';
import type { Account } from './unconfirmedAccounts.ts';

const NEW_PASSWORD_MS = 60 * 60_000;

/** Holds back a good verification link until its user has settled what it would else decide for them. */
export async function holdUnsettled(
  { internalAdapter }: Pick<AuthContext, 'internalAdapter'>,
  { id, email }: Account,
  request: Request,
  signedIn: Account | undefined,
) {
  if (signedIn && !request.headers.has(REPLACES_USER_HEADER)) {
    throw held({ code: 'OTHER_USER_SIGNED_IN', email: signedIn.email });
  }

  // An account that several people signed up for has no password until the address's owner sets one.
  if (await internalAdapter.findCredentialAccount(id)) return;
  await internalAdapter.createVerificationValue({
    identifier: `reset-password:${new URL(request.url).searchParams.get('token')}`,
    value: id,
    expiresAt: new Date(Date.now() + NEW_PASSWORD_MS),
  });
  throw held({ code: 'NEW_PASSWORD_NEEDED', email });
}

function held(reason: HeldVerification) {
  return new APIError('CONFLICT', {
    ...reason,
    message: 'The link is good, but its user has something to settle first',
  });
}
