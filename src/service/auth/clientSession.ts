import { authClient } from '@/service/auth/authClient';
import { pause } from '@/service/pause';

const SIGN_OUT_PATIENCE_MS = 3000;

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

/** Signs out of the account service. The client forgets its session even when this fails or isn't answered. */
export async function endSession() {
  try {
    const answer = await Promise.race([authClient.signOut(), pause(SIGN_OUT_PATIENCE_MS)]);
    if (!answer) throw new Error('Sign-out was not answered in time');
    const { error } = answer;
    if (error) throw new Error(error.message ?? `Sign-out was answered ${error.status}`);
  } finally {
    const session = sessionAtom();
    session.set({ ...session.get(), data: null, isPending: false });
    // Replaces a read that is under way, which would bring the old session back.
    authClient.$store.notify('$sessionSignal');
  }
}
