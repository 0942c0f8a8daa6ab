/*
 * Assembles one options object for better-auth, updates the accounts' tables to match it, then
 * creates the service and returns it. The library keeps its rows in `connection`, while mails,
 * captcha tickets and disconnected providers go to `db`. Several callbacks in the options use
 * `accounts`, which is assigned only after them; this works because they run while a request is
 * handled, not while the options are built.
 */
import type { DatabaseSync } from 'node:sqlite';
import { betterAuth, type BetterAuthOptions } from 'better-auth';
import { getMigrations } from 'better-auth/db/migration';
import type { Database } from '../../ground/database/database.ts';
import {
  alreadyRegisteredMail,
  changeApprovalMail,
  deletionMail,
  disputedMail,
  newAddressMail,
  passwordMail,
  verificationMail,
} from './accountMails.ts';
import { addressChanges } from './addressChanges.ts';
import { requireCaptcha } from './captcha.ts';
import { deletionLinks } from './deletionLinks.ts';
import { keepDisconnected } from './disconnections.ts';
import { holdUnsettled } from './heldVerifications.ts';
import { sendMail, type Mail } from './mailbox.ts';
import { shutOthersOut } from './passwordResets.ts';
import { phoneSignIn } from './phoneSignIn.ts';
import { forgetDisputed, isDisputed, repeatedSignUp } from './repeatedSignUp.ts';
import { socialProviders } from './socialProviders.ts';
import { discardUnconfirmed, type Account } from './unconfirmedAccounts.ts';
import { refuseUsedVerification } from './usedLinks.ts';

/** A session ends after this long without a visit. */
const SESSION_SECONDS = 60 * 24 * 60 * 60;

export type Accounts = Awaited<ReturnType<typeof createAccounts>>;

type Setting = {
  /** The accounts' own file. */
  connection: DatabaseSync;
  db: Database;
  /**
   * Must not end in a slash, since the error URL below appends one.
   */
  origin: string;
  secret: string;
  /**
   * Passed to the deletion hook and to both places that discard an unconfirmed account, so each of
   * these ends in the same callback.
   */
  onDeleted: (user: { id: string; email: string }) => void;
};

/** The account service, mounted under /api/auth. */
export async function createAccounts({ connection, db, origin, secret, onDeleted }: Setting) {
  // `sendMail` writes to the database synchronously; the promise is only there for callers that
  // expect one.
  const send = (user: { id: string }, mail: Mail) => Promise.resolve(sendMail(db, user.id, mail));
  const sendChangeApproval = ({ user, newEmail, token }: { user: Account; newEmail: string; token: string }) =>
    send(user, changeApprovalMail(origin, user.email, newEmail, token));

  const options = {
    baseURL: origin,
    basePath: '/api/auth',
    secret,
    database: connection,
    trustedOrigins: [origin, 'kestova://'],
    session: { expiresIn: SESSION_SECONDS },

    emailAndPassword: {
      enabled: true,
      requireEmailVerification: true,
      sendResetPassword: ({ user, url }) => send(user, passwordMail(user.email, url)),
      async onPasswordReset({ user }, request): Promise<void> {
        // Set only if the reset comes from a signed-in browser. Without it the token below is
        // undefined, no session matches it, and all of the user's sessions end.
        const own = request && (await accounts.api.getSession({ headers: request.headers }));
        const context = await accounts.$context;
        await shutOthersOut(context, user.id, own?.session.token);
        // Leftover disputed entries would keep `isDisputed` true although a password that counts
        // now exists.
        await forgetDisputed(context, user.id);
        // Only a mailed link leads here, so its address is the user's own.
        if (!user.emailVerified) await context.internalAdapter.updateUser(user.id, { emailVerified: true });
      },
    },
    emailVerification: {
      sendOnSignUp: true,
      sendOnSignIn: true,
      autoSignInAfterVerification: true,
      // A user who is verified already is asked again only for a new address.
      async sendVerificationEmail({ user, token }): Promise<void> {
        const first = (await isDisputed(await accounts.$context, user.id)) ? disputedMail : verificationMail;
        await send(user, (user.emailVerified ? newAddressMail : first)(origin, user.email, token));
      },
      async beforeEmailVerification(user, request): Promise<void> {
        // A call by the service itself has no headers or link address for the check to read.
        if (!request) return;
        const session = await accounts.api.getSession({ headers: request.headers });
        // Throws a CONFLICT to stop the verification, either because somebody is signed in and the
        // request lacks the header for replacing them, or because the account has no password yet.
        // Returning lets it go on.
        await holdUnsettled(await accounts.$context, user, request, session?.user);
      },
    },
    user: {
      changeEmail: {
        enabled: true,
        sendChangeEmailConfirmation: sendChangeApproval,
      },
      deleteUser: {
        enabled: true,
        // Takes the token rather than the library's ready-made URL, which would lead to the
        // callback disabled below.
        sendDeleteAccountVerification: ({ user, token }) => send(user, deletionMail(origin, user.email, token)),
        afterDelete: (user) => Promise.resolve(onDeleted(user)),
      },
    },
    account: { accountLinking: { enabled: true, allowDifferentEmails: true } },
    databaseHooks: keepDisconnected(db),

    // A failure that can't be traced to its flow also returns to the app, which is waiting there.
    onAPIError: { errorURL: `${origin}/` },
    // It would delete the account on a mere visit, without the app's question.
    disabledPaths: ['/delete-user/callback'],
    hooks: { before: requireCaptcha(db), after: refuseUsedVerification },
    plugins: [
      phoneSignIn(origin),
      deletionLinks(),
      socialProviders(db, origin, async (email): Promise<void> => {
        await discardUnconfirmed(await accounts.$context, email, onDeleted);
      }),
      repeatedSignUp(({ id, email }) => sendMail(db, id, alreadyRegisteredMail(origin, email))),
      addressChanges({ sendApproval: sendChangeApproval, onDiscarded: onDeleted }),
    ],
    telemetry: { enabled: false },
  } satisfies BetterAuthOptions;

  // The tables follow from the options, plugins included, so this needs the finished object and
  // must end before the service takes requests.
  await (await getMigrations(options)).runMigrations();
  const accounts = betterAuth(options);
  return accounts;
}
