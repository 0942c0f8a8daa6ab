import { EventEmitter, once } from 'node:events';
import { OpenAPIHandler } from '@orpc/openapi/fetch';
import { implement } from '@orpc/server';
import { Hono } from 'hono';
import { signedInUser } from '../student/accounts/signedInUser.ts';
import type { Service } from '../student/service.ts';
import { DICTATION_PATH, dictationContract } from './dictationContract.ts';

export function dictationRoutes(service: Service) {
  const saved = new Map<string, string>();
  const releases = new EventEmitter();
  const procedures = implement(dictationContract).$context<{ userId: string }>();

  async function* dictate(userId: string, text: string, holdAfter: number | undefined, stopped: AbortSignal) {
    let said = '';
    try {
      for (const [index, content] of text.split(/(?<= )/).entries()) {
        if (index === holdAfter) await once(releases, userId, { signal: stopped });
        yield { content };
        said += content;
      }
    } finally {
      saved.set(userId, said);
    }
  }

  const handler = new OpenAPIHandler({
    start: procedures.start.handler(({ context: { userId }, input: { text, holdAfter }, signal }) =>
      service.streams.start(
        { userId, heartbeat: { content: '' }, work: (stopped) => dictate(userId, text, holdAfter, stopped) },
        signal,
      ),
    ),
    release: procedures.release.handler(({ context }) => void releases.emit(context.userId)),
    saved: procedures.saved.handler(({ context }) => ({ text: saved.get(context.userId) ?? null })),
  });

  return new Hono().all('/dictation/*', async (c) => {
    const user = await signedInUser(service, c.req.raw.headers);
    if (!user) return c.body(null, 401);
    const { response } = await handler.handle(c.req.raw, { prefix: DICTATION_PATH, context: { userId: user.id } });
    return response ?? c.notFound();
  });
}
