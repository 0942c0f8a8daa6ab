import { Hono, type Context } from 'hono';
import { setCookie } from 'hono/cookie';
import { CAPTCHA_OUTCOME_COOKIE } from '../front/pages/captchaPage.ts';
import { recentMails } from '../student/accounts/mailbox.ts';
import type { Service } from '../student/service.ts';
import { scheduleDeletion } from '../student/users/deletion.ts';
import { dictationRoutes } from './dictation.ts';
import { jobSwitches } from './jobSwitches.ts';
import { librarySwitches } from './librarySwitches.ts';
import { solveSwitches } from './solveSwitches.ts';
import { studySwitches } from './studySwitches.ts';
import { createTestUser, type TestUserWish } from './testUsers.ts';

/** What tests can't arrange from outside. Mounted under /local/test, in test mode only. */
export function testSwitches(service: Service) {
  return new Hono()
    .post('/users', async (c) => c.json(await createTestUser(service, await c.req.json<TestUserWish>())))
    .post(
      '/users/pending-deletion',
      forUser((userId) => scheduleDeletion(service.db, userId)),
    )
    .post(
      '/sessions/end',
      forUser((userId) => endSessions(service, userId)),
    )
    .post(
      '/sessions/age',
      forUser((userId) => ageSessions(service, userId)),
    )
    .post(
      '/links/expire',
      forUser((userId) => expireLinks(service, userId)),
    )
    .post(
      '/streams/forget',
      forUser((userId) => service.streams.forget(userId)),
    )
    .post('/captcha', async (c) => {
      setCookie(c, CAPTCHA_OUTCOME_COOKIE, (await c.req.json<{ outcome?: string }>()).outcome ?? '');
      return c.body(null, 204);
    })
    .route('/', dictationRoutes(service))
    .route('/jobs', jobSwitches(service))
    .route('/library', librarySwitches(service))
    .route('/solves', solveSwitches(service))
    .route('/study', studySwitches(service))
    .get('/mails', (c) => c.json(recentMails(service.db, c.req.query('to'))));
}

/** Tests share one service, so a switch touches only the user that its body names. */
function forUser(act: (userId: string) => unknown) {
  return async (c: Context) => {
    await act((await c.req.json<{ userId: string }>()).userId);
    return c.body(null, 204);
  };
}

async function endSessions({ accounts }: Service, userId: string) {
  await (await accounts.$context).internalAdapter.deleteUserSessions(userId);
}

/** The sessions stay valid, but are too old for what needs a recent sign-in. */
async function ageSessions({ accounts }: Service, userId: string) {
  const { internalAdapter, sessionConfig } = await accounts.$context;
  const createdAt = new Date(Date.now() - (sessionConfig.freshAge + 60) * 1000);
  for (const { token } of await internalAdapter.listSessions(userId)) {
    await internalAdapter.updateSession(token, { createdAt });
  }
}

/** The mailed password and deletion links run out. */
async function expireLinks({ accounts }: Service, userId: string) {
  const { adapter } = await accounts.$context;
  const where = [{ field: 'value', value: userId }];
  await adapter.updateMany({ model: 'verification', where, update: { expiresAt: new Date(0) } });
}
