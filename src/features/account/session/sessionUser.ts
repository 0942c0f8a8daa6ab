export type SignInMethod = 'google' | 'apple' | 'email';

export type SessionUser = { id: string; email: string; name: string; photoUrl?: string | null; createdAt: string };

/** A user as the account service tells of them. */
export type AccountRecord = {
  id: string;
  email?: string | null;
  name?: string | null;
  image?: string | null;
  createdAt: string | Date;
};

export function toSessionUser({ id, email, name, image, createdAt }: AccountRecord): SessionUser {
  return {
    id,
    email: email ?? '',
    name: name ?? '',
    ...(image && { photoUrl: image }),
    // The auth client turns the service's time texts into dates.
    createdAt: typeof createdAt === 'string' ? createdAt : createdAt.toISOString(),
  };
}
