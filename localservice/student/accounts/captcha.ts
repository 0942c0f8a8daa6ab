import { APIError, createAuthMiddleware } from 'better-auth/api';
import type { Database } from '../../ground/database/database.ts';
import { issueTicket, redeemTicket } from './tickets.ts';

const GUARDED_PATHS = ['/sign-in/email', '/sign-up/email', '/request-password-reset', '/send-verification-email'];

export function issueCaptchaToken(db: Database) {
  return issueTicket(db, 'captcha');
}

/** Whatever tries a password or sends a mail takes a token. The service's own calls, which have no request, don't. */
export function requireCaptcha(db: Database) {
  return createAuthMiddleware(({ path, request }) => {
    if (!request || !GUARDED_PATHS.includes(path)) return Promise.resolve();

    const token = request.headers.get('x-captcha-response');
    if (!token) throw new APIError('BAD_REQUEST', { code: 'MISSING_RESPONSE', message: 'A captcha token is needed' });
    if (redeemTicket(db, 'captcha', token) === undefined) {
      throw new APIError('FORBIDDEN', { code: 'VERIFICATION_FAILED', message: 'The captcha token is used or too old' });
    }
    return Promise.resolve();
  });
}
