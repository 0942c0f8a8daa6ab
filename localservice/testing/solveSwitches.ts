import { Hono } from 'hono';
import type { SolveLink } from '../../src/contract/models/solve.ts';
import type { Service } from '../student/service.ts';

/** Solves are held and failed at the gates of the chat's replies: see `studySwitches`. */
export function solveSwitches({ extraSolveLinks }: Service) {
  return new Hono().post('/links', async (c) => {
    const { userId, links } = await c.req.json<{ userId: string; links: SolveLink[] }>();
    extraSolveLinks.set(userId, links);
    return c.body(null, 204);
  });
}
