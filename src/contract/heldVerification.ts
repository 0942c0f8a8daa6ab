import * as z from 'zod/mini';

/** Why a good verification link confirms no address yet. */
export const heldVerificationSchema = z.object({
  code: z.enum([
    /** It would replace the user with this address. Tried again with the header below, it does. */
    'OTHER_USER_SIGNED_IN',
    /** Somebody else may have signed up with this address, too. The link's token now sets a password, like a reset link's. */
    'NEW_PASSWORD_NEEDED',
  ]),
  email: z.string(),
});

export type HeldVerification = z.infer<typeof heldVerificationSchema>;

/** A mere visit to an address can't send it, so nobody is moved into another account by one. */
export const REPLACES_USER_HEADER = 'x-replaces-user';
