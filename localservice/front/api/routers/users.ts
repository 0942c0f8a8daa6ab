/*
 * Reads and changes the signed-in student's own account: profile, preferences, onboarding,
 * password and deletion. The user comes from the request's context and not from the input, so no
 * handler takes a user id from the caller. Preferences and onboarding go to the database, while
 * names, password mails and deletion mails go through the accounts service.
 */
import { failure } from '../../../ground/failures.ts';
import { cancelDeletion, mayMailDeletionLink, scheduleDeletion } from '../../../student/users/deletion.ts';
import { languageOf } from '../../../student/users/language.ts';
import {
  readOnboardingAnswers,
  saveOnboardingAnswers,
  saveOnboardingProgress,
} from '../../../student/users/onboarding.ts';
import { pictureUrl, replacePicture } from '../../../student/users/picture.ts';
import { readPreferences, saveEmailOptOut, savePreferences } from '../../../student/users/preferences.ts';
import { signedIn, signedInOrLeaving, SUCCESS } from '../procedures.ts';

export const usersRouter = {
  getProfile: signedIn.users.getProfile.handler(({ context: { service, db, user, headers } }) => {
    // Spread first into the answer, so the language and theme worked out below replace the stored
    // values. The picture falls back from the uploaded one to the account's image, then to null.
    const preferences = readPreferences(db, user.id);
    return {
      ...preferences,
      name: user.name,
      email: user.email,
      profilePicture: pictureUrl(service, user.id) ?? user.image ?? null,
      onboarding: readOnboardingAnswers(db, user.id),
      // The app switches to the profile's language, so a user who chose none keeps the one they are using.
      language: languageOf(db, user.id, headers),
      // Without one, a shared device would keep the last student's theme.
      theme: preferences.theme ?? 'system',
    };
  }),

  update: signedIn.users.update.handler(async ({ context: { service, db, user }, input: { name, ...preferences } }) => {
    // The name was split off in the parameters, because it belongs to the account and not to the
    // preferences. These are saved first, so they stay saved if updating the name fails.
    savePreferences(db, user.id, preferences);
    // A request without a name leaves the account alone. An empty string isn't undefined, so it
    // would be passed on as the new name.
    if (name !== undefined) {
      const { internalAdapter } = await service.accounts.$context;
      await internalAdapter.updateUser(user.id, { name });
    }
    return SUCCESS;
  }),

  commitProfilePicture: signedIn.users.commitProfilePicture.handler(({ context: { service, user }, input }) => ({
    profilePicture: replacePicture(service, user.id, input.fileUrl),
  })),

  saveOnboarding: signedIn.users.saveOnboarding.handler(({ context: { db, user }, input }) => {
    saveOnboardingAnswers(db, user.id, input);
    return SUCCESS;
  }),

  saveOnboardingProgress: signedIn.users.saveOnboardingProgress.handler(({ context: { db, user }, input }) => {
    saveOnboardingProgress(db, user.id, input);
    return SUCCESS;
  }),

  updateEmailPreferences: signedIn.users.updateEmailPreferences.handler(({ context: { db, user }, input }) => {
    saveEmailOptOut(db, user.id, input.unsubscribe);
    return SUCCESS;
  }),

  requestPasswordLink: signedIn.users.requestPasswordLink.handler(async ({ context: { service, user } }) => {
    // The email is encoded because some of its characters have a meaning in a query: a plus sign
    // would be read back as a space, so "a+b" is sent as "a%2Bb".
    const redirectTo = `${service.origin}/reset-password?email=${encodeURIComponent(user.email)}`;
    await service.accounts.api.requestPasswordReset({ body: { email: user.email, redirectTo } });
    return SUCCESS;
  }),

  sendDeletionEmail: signedIn.users.sendDeletionEmail.handler(async ({ context: { service, db, user, headers } }) => {
    // Asked before the mail is sent, so a refused request ends in a 429 without sending one.
    if (!mayMailDeletionLink(db, user.id)) {
      throw failure(429, 'RATE_LIMIT_EXCEEDED', 'Wait a minute before asking for another email');
    }
    // Without a token, this only sends the mail that holds one.
    await service.accounts.api.deleteUser({ headers, body: {} });
    return SUCCESS;
  }),

  // No mail has confirmed this request, so the account can be restored for 30 days.
  deleteAccount: signedIn.users.deleteAccount.handler(({ context: { db, user } }) => {
    scheduleDeletion(db, user.id);
    return SUCCESS;
  }),

  restore: signedInOrLeaving.users.restore.handler(({ context: { db, user } }) => {
    // Uses signedInOrLeaving where the other handlers use signedIn, as the account to be restored
    // is one whose deletion is scheduled.
    cancelDeletion(db, user.id);
    return SUCCESS;
  }),
};
