import { createListeners } from '@/core/createListeners';
import type { SessionUser, SignInMethod } from '@/features/account/session/sessionUser';
import { invalidateAuthRequests } from '@/service/auth/guard';

/** What the app draws from. */
export type SessionView = {
  user: SessionUser | null;
  isLoading: boolean;
  appleAuthAvailable: boolean;
  profilePhoto: string | null;
  isPendingDeletion: boolean;
  isRestoring: boolean;
  isSigningOut: boolean;
};

type Marks = {
  /** Rises with every sign-in attempt and every sign-out. */
  attempt: number;
  /** From the start of a sign-out until the next attempt: a session that turns up meanwhile is ignored. */
  hasSignedOut: boolean;
  /** The user who has been taken on, by whichever road came first. */
  knownUserId: string | null;
  /** The running attempt's method, until it is stored as the last one used. */
  pendingMethod: SignInMethod | null;
  /** What the next post-sign-in tasks report to attribution. */
  attributionKind: 'signIn' | 'verifiedSignUp' | null;
  /** The attempt for which those tasks last ran. */
  tasksAttempt: number | null;
};

/** Work that waits asks `isCurrent` afterwards, and drops its result when something newer came in between. */
export type Attempt = { number: number; isCurrent: () => boolean };

export type SessionState = ReturnType<typeof createSessionState>;

export function createSessionState() {
  const { subscribe, notify } = createListeners();
  let view: SessionView = {
    user: null,
    isLoading: true,
    appleAuthAvailable: false,
    profilePhoto: null,
    isPendingDeletion: false,
    isRestoring: false,
    isSigningOut: false,
  };
  const marks: Marks = {
    attempt: 0,
    hasSignedOut: false,
    knownUserId: null,
    pendingMethod: null,
    attributionKind: null,
    tasksAttempt: null,
  };

  function show(changes: Partial<SessionView>) {
    view = { ...view, ...changes };
    notify();
  }

  function noteAttempt(): Attempt {
    const number = marks.attempt;
    return { number, isCurrent: () => number === marks.attempt && !marks.hasSignedOut };
  }

  function beginSignInAttempt(method: SignInMethod) {
    invalidateAuthRequests();
    marks.attempt++;
    marks.hasSignedOut = false;
    marks.pendingMethod = method;
    marks.attributionKind = 'signIn';
    show({ isPendingDeletion: false, isRestoring: false });
    return noteAttempt();
  }

  return { subscribe, view: () => view, show, marks, noteAttempt, beginSignInAttempt };
}
