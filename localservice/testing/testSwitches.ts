import { Hono } from 'hono';
import { recentMails } from '../accounts/mailbox.ts';
import type { Service } from '../service.ts';
import { createTestUser, type TestUserWish } from './testUsers.ts';

/** What tests can't arrange from outside. Mounted under /local/test, in test mode only. */
export function testSwitches(service: Service) {
  return new Hono()
    .post('/users', async (c) => c.json(await createTestUser(service, await c.req.json<TestUserWish>())))
    .get('/mails', (c) => c.json(recentMails(service.db, c.req.query('to'))));
}
