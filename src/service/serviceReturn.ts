import { api } from '@/service/api';

const FIRST_WAIT_MS = 2000;
const LONGEST_WAIT_MS = 30_000;

const listeners = new Set<() => void>();
let isLooking = false;

async function answers() {
  try {
    await api.public.getAppVersion(undefined, { context: { retry: 0 } });
    return true;
  } catch {
    return false;
  }
}

/** What failed although the service answers would only fail again, so nobody is called then. */
async function lookForService() {
  if (isLooking) return;
  isLooking = true;
  let wasAway = false;
  for (let wait = FIRST_WAIT_MS; listeners.size > 0 && !(await answers()); wait = Math.min(2 * wait, LONGEST_WAIT_MS)) {
    wasAway = true;
    // A plain timer rests while the app is behind.
    await new Promise((resolve) => setTimeout(resolve, wait));
  }
  isLooking = false;
  if (wasAway) [...listeners].forEach((listener) => listener());
}

/** Calls back once a service that is away answers again. No connection tells of that, so it is asked now and then. */
export function onServiceReturn(listener: () => void): () => void {
  listeners.add(listener);
  void lookForService();
  return () => void listeners.delete(listener);
}
