import { APIError, createAuthMiddleware } from 'better-auth/api';

/**
 * The library reports success for the link of an address that is verified already, but signs nobody in.
 * The app would take whoever is signed in on the device for the link's owner.
 */
export const refuseUsedVerification = createAuthMiddleware(({ path, context }) => {
  const answer = context.returned as { user?: unknown } | undefined;
  if (path === '/verify-email' && answer?.user === null && !context.newSession) {
    throw new APIError('UNAUTHORIZED', { code: 'INVALID_TOKEN', message: 'This address is verified already' });
  }
  return Promise.resolve();
});
