import { authClient } from '@/service/auth/authClient';

type SessionReading = ReturnType<typeof authClient.useSession>;
type SessionAtom = {
  get: () => SessionReading;
  set: (reading: SessionReading) => void;
  subscribe: (listener: (reading: SessionReading) => void) => () => void;
};

const sessionAtom = () => authClient.$store.atoms.session as SessionAtom;

/** Calls back when the auth client's session changes. While it is watched, the client keeps it up to date. */
export function watchSession(listener: (session: SessionReading['data']) => void) {
  let last: SessionReading['data'] = null;
  return sessionAtom().subscribe(({ data }) => {
    if (data !== last) listener((last = data));
  });
}

/** Signs out of the account service. The client forgets its session even when this fails. */
export async function endSession() {
  try {
    const { error } = await authClient.signOut();
    if (error) throw new Error(error.message ?? `Sign-out was answered ${error.status}`);
  } finally {
    const session = sessionAtom();
    session.set({ ...session.get(), data: null, isPending: false });
    // Replaces a read that is under way, which would bring the old session back.
    authClient.$store.notify('$sessionSignal');
  }
}
