// The grant of access to picked files: an authorisation code bound to its verifier (RFC 7636), then a token.
import { createHash, randomBytes } from 'node:crypto';
import { authorizeGoogleDriveBodySchema } from '../../../src/contract/inputs/uploads.ts';
import type { DriveAuthorization } from '../../../src/contract/models/uploads.ts';
import { driveRedirectAddress } from '../../../src/contract/rules/driveRedirect.ts';
import type { Database } from '../../ground/database/database.ts';
import { failure } from '../../ground/failures.ts';
import { issueTicket, redeemTicket } from '../accounts/tickets.ts';

export const DRIVE_CONSENT_PATH = '/local/consent/google-drive';

type ReturnWish = { appScheme?: string; webOrigin?: string };
type Consent = { state: string; challenge: string; fileIds: string[] };

const randomText = () => randomBytes(32).toString('base64url');
const challengeOf = (verifier: string) => createHash('sha256').update(verifier).digest('base64url');
const accessDenied = () => failure(403, 'DRIVE_ACCESS_DENIED', 'Access to Google Drive was not granted');

/** The code travels to this address, so it can only be one of the app's own schemes or this service's origin. */
export function allowedRedirect(origin: string, wish: ReturnWish) {
  const { appScheme, webOrigin } = authorizeGoogleDriveBodySchema.safeParse(wish).data ?? {};
  if (appScheme) return driveRedirectAddress({ appScheme });
  return webOrigin === origin ? driveRedirectAddress({ webOrigin }) : undefined;
}

export function authorizeDrive(origin: string, wish: ReturnWish): DriveAuthorization {
  if (!allowedRedirect(origin, wish)) throw failure(400, 'VALIDATION_ERROR', 'This origin may not use Google Drive');
  const [state, codeVerifier] = [randomText(), randomText()];
  const query = new URLSearchParams({ ...wish, state, code_challenge: challengeOf(codeVerifier) });
  return { authorizationUrl: `${origin}${DRIVE_CONSENT_PATH}?${query.toString()}`, state, codeVerifier };
}

export function issueDriveCode(db: Database, consent: Consent) {
  return issueTicket(db, 'drive:code', JSON.stringify(consent));
}

/** A code is spent by its first exchange, even by one that fails. */
export function exchangeDriveCode(
  db: Database,
  userId: string,
  { state, code, codeVerifier }: { state: string; code: string; codeVerifier: string },
) {
  const content = redeemTicket(db, 'drive:code', code);
  const consent = content ? (JSON.parse(content) as Consent) : undefined;
  if (consent?.state !== state || consent.challenge !== challengeOf(codeVerifier)) throw accessDenied();
  return issueTicket(db, `drive:token:${userId}`, JSON.stringify(consent.fileIds));
}

/** The ids of the files that the token grants. It serves one import, of the user to whom it was given. */
export function redeemDriveToken(db: Database, userId: string, accessToken: string) {
  const content = redeemTicket(db, `drive:token:${userId}`, accessToken);
  if (!content) throw accessDenied();
  return JSON.parse(content) as string[];
}
