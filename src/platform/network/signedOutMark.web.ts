// Only the service can remove the session cookie, so it outlives a sign-out that didn't get through.
// While the mark is set that cookie doesn't count, and the sign-out is repeated.
import { storage } from '@/platform/storage/storage';

const ANSWER_WITHIN_MS = 8000;
const REPEAT_AFTER_MS = 15_000;

let signingOut: Promise<Response> | undefined;
let repeatTimer: ReturnType<typeof setTimeout> | undefined;

const isMarked = () => storage.get('kestova_signed_out').catch(() => false);

/** For a new sign-in, whose cookie has replaced the old one. */
export function clearSignedOutMark() {
  return storage.remove('kestova_signed_out').catch(() => {});
}

/** The account service's `fetch`. Other calls wait for a sign-out, whose answer would remove a newer cookie too. */
export async function fetchHonouringSignOut(input: string | URL | Request, init?: RequestInit) {
  const { origin, pathname } = new URL(input instanceof Request ? input.url : input);
  const endpoint = pathname.replace('/api/auth/', '');
  const signOutUrl = `${origin}/api/auth/sign-out`;

  if (endpoint === 'sign-out') {
    await storage.set('kestova_signed_out', true).catch(() => {});
    return signOut(signOutUrl);
  }

  const hasStaleCookie = await repeatSignOut(signOutUrl);
  if (hasStaleCookie && endpoint === 'get-session') return Response.json(null);

  const answer = await fetch(input, init);
  if (hasStaleCookie && endpoint === 'sign-in/email' && answer.ok) await clearSignedOutMark();
  return answer;
}

/** Answers whether a sign-out is still owed afterwards. */
async function repeatSignOut(url: string) {
  if (!(await isMarked())) return false;
  const answer = await signOut(url).catch(() => undefined);
  return !answer?.ok;
}

async function signOut(url: string) {
  signingOut ??= sendSignOut(url).finally(() => (signingOut = undefined));
  return (await signingOut).clone();
}

async function sendSignOut(url: string) {
  clearTimeout(repeatTimer);
  repeatTimer = setTimeout(() => void repeatSignOut(url), REPEAT_AFTER_MS);

  const answer = await fetch(url, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: '{}',
    signal: AbortSignal.timeout(ANSWER_WITHIN_MS),
  });
  if (answer.ok) {
    clearTimeout(repeatTimer);
    await clearSignedOutMark();
  }
  return answer;
}
