import { Hono } from 'hono';
import type { ApiErrorCode } from '../../src/contract/errorCodes.ts';
import type { Service } from '../student/service.ts';
import { addReadySet, fillChat, type ReadySet } from './readySet.ts';

export function studySwitches({ db, replyGates }: Service) {
  return new Hono()
    .post('/set', async (c) => {
      const { userId, ...set } = await c.req.json<ReadySet & { userId: string }>();
      return c.json(addReadySet(db, userId, set));
    })
    .post('/chat/fill', async (c) => {
      const { setId, count } = await c.req.json<{ setId: string; count: number }>();
      fillChat(db, setId, count);
      return c.body(null, 204);
    })
    .post('/chat/hold', async (c) => {
      const { userId, pieces } = await c.req.json<{ userId: string; pieces: number }>();
      replyGates.hold(userId, pieces);
      return c.body(null, 204);
    })
    .post('/chat/fail', async (c) => {
      const { userId, pieces, error } = await c.req.json<{ userId: string; pieces: number; error: ApiErrorCode }>();
      replyGates.failNext(userId, pieces, error);
      return c.body(null, 204);
    })
    .post('/chat/release', async (c) => {
      const { userId, error } = await c.req.json<{ userId: string; error?: ApiErrorCode }>();
      replyGates.release(userId, error);
      return c.body(null, 204);
    });
}
