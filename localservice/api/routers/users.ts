import { normalizeAppLocale } from '../../../src/service/contract/locales.ts';
import { cancelDeletion } from '../../users/deletion.ts';
import { readPreferences, savePreferences } from '../../users/preferences.ts';
import { signedIn, signedInOrLeaving, SUCCESS } from '../procedures.ts';

export const usersRouter = {
  getProfile: signedIn.users.getProfile.handler(({ context: { db, user, headers } }) => {
    const preferences = readPreferences(db, user.id);
    return {
      ...preferences,
      name: user.name,
      email: user.email,
      profilePicture: user.image ?? null,
      // The app switches to the profile's language, so a user who chose none keeps the one they are using.
      language: preferences.language ?? normalizeAppLocale(headers.get('Accept-Language')),
    };
  }),

  update: signedIn.users.update.handler(async ({ context: { service, db, user }, input: { name, ...preferences } }) => {
    savePreferences(db, user.id, preferences);
    if (name !== undefined) {
      const { internalAdapter } = await service.accounts.$context;
      await internalAdapter.updateUser(user.id, { name });
    }
    return SUCCESS;
  }),

  restore: signedInOrLeaving.users.restore.handler(({ context: { db, user } }) => {
    cancelDeletion(db, user.id);
    return SUCCESS;
  }),
};
