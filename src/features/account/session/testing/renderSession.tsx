// The real session, auth client and API client over a pretended network.
import { QueryClientProvider } from '@tanstack/react-query';
import { act } from '@testing-library/react';
import { createRef, useImperativeHandle, type ReactNode, type Ref } from 'react';
import { AuthProvider } from '@/features/account/session/AuthProvider';
import type { SessionUser } from '@/features/account/session/sessionUser';
import { useAuth, type Auth } from '@/features/account/session/useAuth';
import { storage } from '@/platform/storage/storage';
import { authClient } from '@/service/auth/authClient';
import { queryClient } from '@/service/queryClient';
import { json, type Reply } from '@/service/testing/scriptedService';
import { passTime, renderWithKit } from '@/ui/testing/renderWithKit';

const createdAt = '2026-01-01T00:00:00.000Z';
export const ADA: SessionUser = { id: 'ada', name: 'Ada Lindqvist', email: 'ada@example.org', createdAt };
export const BEN: SessionUser = { id: 'ben', name: 'Ben Okafor', email: 'ben@example.org', createdAt };

type Call = { endpoint: string; body: unknown; headers: Headers };

const freshService = () => ({
  /** Whom the browser's cookie stands for. */
  cookie: null as SessionUser | null,
  isDown: false,
  /** Answers in place of the usual ones, by the path after "/api/auth/" or "/api/v2/". */
  replies: {} as Record<string, Reply | undefined>,
  calls: [] as Call[],
});

export const service = freshService();
export const callsTo = (endpoint: string) => service.calls.filter((call) => call.endpoint === endpoint);

function usualAnswer({ endpoint, body }: Call) {
  if (endpoint === 'get-session') return service.cookie && { session: {}, user: service.cookie };
  if (endpoint === 'sign-in/social') return { url: 'https://provider.test/consent' };
  if (endpoint === 'sign-out') service.cookie = null;
  if (endpoint !== 'sign-in/email') return { status: 'success' };
  service.cookie = (body as { email: string }).email === BEN.email ? BEN : ADA;
  return { user: service.cookie };
}

async function answer(input: RequestInfo | URL, init?: RequestInit) {
  if (service.isDown) throw new TypeError('Failed to fetch');
  const request = input instanceof Request ? input : new Request(input, { ...init, signal: null });
  const endpoint = new URL(request.url).pathname.replace(/^\/api\/(auth|v2)\/|\/$/g, '');
  const call = { endpoint, headers: request.headers, body: JSON.parse((await request.text()) || 'null') as unknown };
  service.calls.push(call);
  return (service.replies[endpoint] ?? json(usualAnswer(call)))();
}

/** Keeps the endpoint's answer back until the answered function gives it. */
export function holdBack(endpoint: string) {
  const { promise, resolve } = Promise.withResolvers<Reply>();
  service.replies[endpoint] = async () => (await promise)();
  return async (reply: Reply) => {
    service.replies[endpoint] = undefined;
    resolve(reply);
    await settle();
  };
}

beforeEach(async () => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  Object.assign(service, freshService());
  await storage.clear();
  queryClient.clear();
  jest.spyOn(globalThis, 'fetch').mockImplementation(answer);
  jest.spyOn(console, 'error').mockImplementation();
});

/** Long enough for the auth client to read the session again, and for a modal to fade. */
export async function settle() {
  // In steps, since what was drawn in one starts its effects only at that step's end.
  for (let step = 0; step < 3; step++) await passTime(250);
}

function Probe({ ref }: { ref: Ref<Auth> }) {
  const auth = useAuth();
  useImperativeHandle(ref, () => auth);
  return null;
}

/** Starts the app's session. With `visitor`, device and cookie are as that user's last visit left them. */
export async function renderSession(visitor?: SessionUser, children?: ReactNode) {
  if (visitor) await storage.set('kestova_user', (service.cookie = visitor));
  // The auth client outlives a render, and has to start afresh like the rest.
  const reading = authClient.$store.atoms.session;
  reading?.set({ ...(reading.get() as object), data: null, isPending: true });

  const probe = createRef<Auth>();
  const { unmount } = renderWithKit(
    <QueryClientProvider client={queryClient}>
      <AuthProvider>
        <Probe ref={probe} />
        {children}
      </AuthProvider>
    </QueryClientProvider>,
  );
  authClient.$store.notify('$sessionSignal');
  await settle();

  const auth = () => probe.current as Auth;

  /** Lets an operation run as far as it can. `outcome` is what it resolved or failed with, once it has. */
  async function run(operation: (auth: Auth) => unknown) {
    const result: { outcome?: unknown; hasEnded?: true } = {};
    const end = (outcome: unknown) => Object.assign(result, { outcome, hasEnded: true });
    act(() => void Promise.resolve(operation(auth())).then(end, end));
    await settle();
    return result;
  }

  return { auth, run, unmount };
}
