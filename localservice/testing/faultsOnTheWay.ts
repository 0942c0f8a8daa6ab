import { setTimeout as delay } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import { getCookie, setCookie } from 'hono/cookie';
import { API_BASE_PATH } from '../../src/contract/constants.ts';
import { success } from '../front/api/procedures.ts';
import { signedInUser } from '../student/accounts/signedInUser.ts';
import type { Service } from '../student/service.ts';

/** `abruptly` breaks the connection; without it the answer just ends early, as it does behind a proxy. */
type Cut = { userId: string; afterEvent: number; abruptly?: boolean };

const VERSION_LIMITS_COOKIE = 'test-version-limits';

/** Test switches that change answers on their way out, so that the procedures know nothing of them. */
export function faultsOnTheWay(service: Service) {
  const cuts = new Map<string, Cut>();

  return (
    new Hono<{ Bindings: HttpBindings }>()
      // The limits are read without a session. The cookie keeps them to the browser that asked for them.
      .post('/local/test/version-limits', async (c) => {
        setCookie(c, VERSION_LIMITS_COOKIE, await c.req.text());
        return c.body(null, 204);
      })
      .get(`${API_BASE_PATH}/public/app-version`, async (c, next) => {
        const limits = getCookie(c, VERSION_LIMITS_COOKIE);
        return limits ? c.json(success<unknown>(JSON.parse(limits))) : next();
      })

      // Cuts the next event stream that the user opens or resumes.
      .post('/local/test/streams/cut', async (c) => {
        const cut = await c.req.json<Cut>();
        cuts.set(cut.userId, cut);
        return c.body(null, 204);
      })
      .use(async (c, next) => {
        await next();
        if (!c.res.headers.get('Content-Type')?.startsWith('text/event-stream')) return;
        const cut = cuts.get((await signedInUser(service, c.req.raw.headers))?.id ?? '');
        if (!cut) return;
        cuts.delete(cut.userId);
        c.res = new Response(c.res.body?.pipeThrough(cutter(cut, () => c.env.outgoing.destroy())), c.res);
      })
  );
}

function cutter({ afterEvent, abruptly }: Cut, breakConnection: () => void) {
  const lastId = new RegExp(`^id: ${afterEvent}$`, 'm');

  return new TransformStream<Uint8Array, Uint8Array>({
    async transform(event, controller) {
      controller.enqueue(event);
      if (!lastId.test(Buffer.from(event).toString())) return;
      if (abruptly) {
        // A reader drops what it hasn't handled yet when its connection breaks.
        await delay(300);
        breakConnection();
      }
      controller.terminate();
    },
  });
}
