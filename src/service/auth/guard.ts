// Decides what a failed request means for the session. The auth provider registers the reactions.
import { isPendingDeletionAnswer } from '@/service/errors';

let generation = 0;
let departures = 0;
let isSigningOut = false;
let onSignOut: (() => void) | null = null;
let onPendingDeletion: (() => void) | null = null;

/** From now on, answers to requests that are already under way leave the session alone. */
export function invalidateAuthRequests() {
  generation++;
}

export function currentAuthRequestGeneration() {
  return generation;
}

/** The user has left. Their calls that are under way fail, and are not sent again in the next user's name. */
export function dropCallsOfUser() {
  departures++;
}

/** Answers a check that throws once the present user has left. */
export function bindToUser() {
  const departuresSoFar = departures;
  return () => {
    if (departures !== departuresSoFar) throw new Error('The user who made this call has left.');
  };
}

export function registerSignOutCallback(callback: () => void) {
  onSignOut = callback;
  isSigningOut = false;
}

export function registerPendingDeletionCallback(callback: (() => void) | null) {
  onPendingDeletion = callback;
}

export function resetSigningOutFlag() {
  isSigningOut = false;
}

/** Signs out once, however many requests fail together. */
export function handleUnauthorized() {
  if (isSigningOut) return;
  isSigningOut = true;
  onSignOut?.();
}

export function handleAuthErrorResponse(status: number | undefined, body: unknown) {
  if (isPendingDeletionAnswer(status, body)) onPendingDeletion?.();
  else if (status === 401) handleUnauthorized();
}
