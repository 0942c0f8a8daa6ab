import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { describe, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { REPLACES_USER_HEADER } from '../../../src/contract/heldVerification.ts';
import { fileKeyOf } from '../../ground/storage/addresses.ts';
import { testBrowser } from '../../testing/testBrowser.ts';
import { signInTestUser, uploadTestFile } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { eraseOverdueAccounts } from '../users/erasure.ts';
import { recentMails } from './mailbox.ts';
import { TICKET_MS } from './tickets.ts';

const server = await startTestServer();
const { origin, service } = server;
const password = 'correct horse';
const DAY_MS = 24 * 60 * 60_000;

type Browser = ReturnType<typeof testBrowser>;

const newAddress = () => `${randomUUID()}@example.org`;
const lastLink = (to: string) => new URL(recentMails(service.db, to)[0]?.link ?? 'mail:none');
const verify = (browser: Browser, link: URL) => browser.auth(`verify-email?token=${link.searchParams.get('token')}`);
const signIn = (email: string, password: string) =>
  testBrowser(origin).authWithCaptcha('sign-in/email', { email, password });
const ageSessions = (userId: string) =>
  fetch(`${origin}/local/test/sessions/age`, { method: 'POST', body: JSON.stringify({ userId }) });

async function student() {
  const user = await signInTestUser(server, { password });
  return { ...user, browser: testBrowser(origin, user.cookie) };
}

describe('email and password', () => {
  test('a new account is locked until its mailed link is opened, which signs it in', async () => {
    const [browser, email] = [testBrowser(origin), newAddress()];
    await browser.authWithCaptcha('sign-up/email', { name: 'Noor', email, password });
    assert.equal(await browser.user(), undefined);

    assert.equal((await signIn(email, password)).body.code, 'EMAIL_NOT_VERIFIED');
    await browser.authWithCaptcha('send-verification-email', { email });
    assert.equal(recentMails(service.db, email).length, 3);
    assert.match(lastLink(email).href, new RegExp(`^${origin}/auth-result\\?token=[^&]+$`));

    assert.equal((await browser.auth('verify-email?token=forged')).status, 401);
    assert.equal((await verify(browser, lastLink(email))).status, 200);
    assert.equal((await browser.user())?.name, 'Noor');
    assert.equal((await verify((await student()).browser, lastLink(email))).status, 401);
    assert.equal((await signIn(email, password)).status, 200);
    assert.equal((await signIn(email, 'wrong horse')).body.code, 'INVALID_EMAIL_OR_PASSWORD');
  });

  for (const order of [
    ['Noor', 'Stranger'],
    ['Stranger', 'Noor'],
    ['Noor', 'Stranger', 'Noor'],
  ]) {
    test(`after the sign-ups of ${order.join(', ')} no password counts, and each link leads to a new one`, async () => {
      const [browser, email] = [testBrowser(origin), newAddress()];
      const passwordOf = (name: string) => `${name}'s own password`;
      const signUp = (name: string) =>
        testBrowser(origin).authWithCaptcha('sign-up/email', { name, email, password: passwordOf(name) });
      for (const name of order) await signUp(name);
      const links = recentMails(service.db, email).map(({ link }) => new URL(link ?? ''));
      assert.equal(links.length, order.length);

      for (const link of links) {
        const { status, body } = await verify(browser, link);
        assert.deepEqual([status, body], [409, { ...body, code: 'NEW_PASSWORD_NEEDED', email }]);
      }
      await signUp('Stranger');
      // Nobody gets in with them, but each brings a new link.
      for (const name of order) assert.equal((await signIn(email, passwordOf(name))).body.code, 'EMAIL_NOT_VERIFIED');
      assert.equal((await signIn(email, 'never used')).body.code, 'INVALID_EMAIL_OR_PASSWORD');
      assert.equal(recentMails(service.db, email).length, links.length + 1 + order.length);

      const token = links[0]?.searchParams.get('token');
      assert.equal((await browser.auth('reset-password', { token, newPassword: password })).status, 200);
      assert.equal((await signIn(email, password)).status, 200);
      for (const name of order) assert.equal((await signIn(email, passwordOf(name))).status, 401);
      for (const link of links) assert.equal((await verify(browser, link)).status, 401);
      const again = { token: links[1]?.searchParams.get('token'), newPassword: passwordOf('Stranger') };
      assert.equal((await browser.auth('reset-password', again)).status, 400);
    });
  }

  test('whoever signs up twice with the same password keeps it', async () => {
    const [browser, email] = [testBrowser(origin), newAddress()];
    for (const name of ['Nor', 'Noor']) await browser.authWithCaptcha('sign-up/email', { name, email, password });
    assert.equal((await signIn(email, password)).body.code, 'EMAIL_NOT_VERIFIED');
    assert.equal((await verify(browser, lastLink(email))).status, 200);
    assert.equal((await signIn(email, password)).status, 200);
  });

  test('a refused sign-up changes nothing, and the newest one gives the name', async () => {
    const [browser, email] = [testBrowser(origin), newAddress()];
    const signUp = (name: string, password: string) =>
      browser.authWithCaptcha('sign-up/email', { name, email: email.toUpperCase(), password });
    await signUp('Nor', password);
    assert.equal((await signUp('Stranger', 'short')).status, 400);
    assert.equal((await browser.auth('sign-up/email', { name: 'Stranger', email, password })).status, 400);
    assert.equal((await signIn(email, password)).body.code, 'EMAIL_NOT_VERIFIED');

    await signUp('Noor', password);
    await browser.authWithCaptcha('request-password-reset', { email, redirectTo: '/reset-password' });
    const token = (await browser.follow(lastLink(email).href)).searchParams.get('token');
    await browser.auth('reset-password', { token, newPassword: password });
    await browser.authWithCaptcha('sign-in/email', { email, password });
    assert.equal((await browser.user())?.name, 'Noor');
  });

  test('a link replaces the signed-in user only when the app says so', async () => {
    const [{ id, email: own, browser }, email] = [await student(), newAddress()];
    await testBrowser(origin).authWithCaptcha('sign-up/email', { name: 'Noor', email, password });
    const { status, body } = await verify(browser, lastLink(email));
    assert.deepEqual([status, body], [409, { ...body, code: 'OTHER_USER_SIGNED_IN', email: own }]);
    assert.equal((await browser.user())?.id, id);

    const { pathname, search } = lastLink(email);
    assert.equal(pathname, '/auth-result');
    await browser.request(`/api/auth/verify-email${search}`, { headers: { [REPLACES_USER_HEADER]: 'true' } });
    assert.equal((await browser.user())?.name, 'Noor');
  });

  test('signing up with a confirmed address is answered like any other, and only its mails tell', async () => {
    const [{ email }, browser] = [await student(), testBrowser(origin)];
    const signUp = (email: string, password = 'battery staple') =>
      browser.authWithCaptcha('sign-up/email', { name: 'Noor', email, password });
    const [known, unknown] = [await signUp(email), await signUp(newAddress())];
    assert.deepEqual([known.status, Object.keys(known.body)], [unknown.status, Object.keys(unknown.body)]);
    await browser.authWithCaptcha('send-verification-email', { email });
    await signUp(email, 'short');

    const subjects = recentMails(service.db, email).map(({ subject }) => subject);
    assert.deepEqual(subjects, ['You already have an account', 'You already have an account']);
    assert.equal((await signIn(email, 'battery staple')).status, 401);
    assert.equal((await signIn(email, password)).status, 200);
  });

  for (const path of ['sign-in/email', 'sign-up/email', 'request-password-reset', 'send-verification-email']) {
    test(`${path} takes a captcha token, once`, async () => {
      const [browser, body] = [testBrowser(origin), { name: 'Noor', email: newAddress(), password }];
      const token = await browser.solveCaptcha();
      assert.equal((await browser.auth(path, body)).body.code, 'MISSING_RESPONSE');
      assert.notEqual((await browser.auth(path, body, token)).body.code, 'VERIFICATION_FAILED');
      assert.equal((await browser.auth(path, body, token)).body.code, 'VERIFICATION_FAILED');
    });
  }

  test('a captcha token grows old', async () => {
    const browser = testBrowser(origin);
    const token = await browser.solveCaptcha();
    service.db.run('UPDATE tickets SET expires_at = expires_at - ?', TICKET_MS + 1);
    const { body } = await browser.auth('sign-in/email', { email: newAddress(), password }, token);
    assert.equal(body.code, 'VERIFICATION_FAILED');
  });

  test('a password link lands on the app with its token, and works once', async () => {
    const { api, email, browser } = await student();
    await api.users.requestPasswordLink();
    const { pathname, searchParams } = await browser.follow(lastLink(email).href);
    assert.deepEqual([pathname, searchParams.get('email')], ['/reset-password', email]);

    await browser.auth('reset-password', { token: searchParams.get('token'), newPassword: 'battery staple' });
    assert.equal((await signIn(email, 'battery staple')).status, 200);
    assert.equal((await signIn(email, password)).status, 401);
    assert.equal((await browser.follow(lastLink(email).href)).searchParams.get('error'), 'INVALID_TOKEN');
  });

  test('a new password ends every other session, and every other link to set one', async () => {
    const { id, email, browser } = await student();
    const intruder = testBrowser(origin);
    await intruder.authWithCaptcha('sign-in/email', { email, password });
    async function mailedToken() {
      await browser.authWithCaptcha('request-password-reset', { email, redirectTo: '/reset-password' });
      return (await browser.follow(lastLink(email).href)).searchParams.get('token');
    }

    const [older, newer] = [await mailedToken(), await mailedToken()];
    assert.equal((await browser.auth('reset-password', { token: newer, newPassword: 'battery staple' })).status, 200);
    assert.deepEqual([(await browser.user())?.id, await intruder.user()], [id, undefined]);
    assert.equal((await intruder.auth('reset-password', { token: older, newPassword: password })).status, 400);
    assert.equal((await signIn(email, 'battery staple')).status, 200);
  });

  test('a reset link never leads to a foreign site', async () => {
    const { email } = await student();
    const body = { email, redirectTo: 'https://elsewhere.example/reset-password' };
    assert.equal((await testBrowser(origin).authWithCaptcha('request-password-reset', body)).status, 403);
    assert.deepEqual(recentMails(service.db, email), []);
  });

  test('the address changes only after the links to the old and the new one', async () => {
    const [{ api, email, browser }, newEmail] = [await student(), newAddress()];
    await browser.auth('change-email', { newEmail });
    assert.deepEqual(recentMails(service.db, newEmail), []);

    for (const to of [email, newEmail]) {
      assert.equal((await api.users.getProfile()).email, email);
      assert.equal(lastLink(to).searchParams.get('changeEmail'), 'true');
      assert.equal((await verify(browser, lastLink(to))).status, 200);
    }
    assert.equal((await api.users.getProfile()).email, newEmail);
  });

  for (const [moment, waitsForApproval] of [
    ['before the change', false],
    ['between its two links', true],
  ] as const) {
    test(`a sign-up with the new address, begun ${moment}, ends only where its owner is signed in`, async () => {
      const [{ api, email, browser }, newEmail] = [await student(), newAddress()];
      const signUp = () =>
        testBrowser(origin).authWithCaptcha('sign-up/email', { name: 'Noor', email: newEmail, password });
      if (!waitsForApproval) await signUp();
      await browser.auth('change-email', { newEmail });
      await verify(browser, lastLink(email));
      const link = lastLink(newEmail);
      if (waitsForApproval) await signUp();

      // Whoever waits for the mail of their own sign-up might take this one for it.
      assert.equal((await verify(testBrowser(origin), link)).status, 401);
      assert.equal((await signIn(newEmail, password)).body.code, 'EMAIL_NOT_VERIFIED');

      assert.equal((await verify(browser, link)).status, 200);
      assert.equal((await api.users.getProfile()).email, newEmail);
    });
  }

  test('an address that another account has confirmed meanwhile stays there', async () => {
    const [{ api, email, browser }, newEmail] = [await student(), newAddress()];
    await browser.auth('change-email', { newEmail });
    await verify(browser, lastLink(email));
    const link = lastLink(newEmail);
    const other = testBrowser(origin);
    await other.authWithCaptcha('sign-up/email', { name: 'Noor', email: newEmail, password });
    await verify(other, lastLink(newEmail));

    assert.equal((await verify(browser, link)).status, 401);
    assert.equal((await api.users.getProfile()).email, email);
  });

  test('a new password ends the links of an address change', async () => {
    const [{ api, email, browser }, newEmail] = [await student(), newAddress()];
    await browser.auth('change-email', { newEmail });
    const links = [lastLink(email)];
    await verify(browser, lastLink(email));
    links.push(lastLink(newEmail));

    // Links know the second in which they were made.
    await setTimeout(1000);
    await api.users.requestPasswordLink();
    const token = (await browser.follow(lastLink(email).href)).searchParams.get('token');
    await browser.auth('reset-password', { token, newPassword: 'battery staple' });
    for (const link of links) assert.equal((await verify(browser, link)).status, 401);
    assert.equal((await api.users.getProfile()).email, email);

    await browser.auth('change-email', { newEmail });
    for (const to of [email, newEmail]) assert.equal((await verify(browser, lastLink(to))).status, 200);
  });
});

describe('Google and Apple', () => {
  const start = async (browser: Browser, path: string, provider: string) =>
    (await browser.auth<{ url: string }>(path, { provider, callbackURL: '/', errorCallbackURL: '/' })).body.url;

  /** Goes through the consent page, and answers the error that the flow returned with. */
  async function consent(browser: Browser, path: string, provider: string, form: Record<string, string>) {
    const callback = await browser.follow(await start(browser, path, provider), form);
    const { pathname, searchParams } = await browser.follow(callback.href);
    assert.equal(pathname, '/');
    return searchParams.get('error');
  }

  const linked = async (browser: Browser) =>
    (await browser.auth<{ id: string; providerId: string }[]>('list-accounts')).body;

  async function unlink(browser: Browser, provider: string) {
    const accountId = (await linked(browser)).find(({ providerId }) => providerId === provider)?.id;
    return (await browser.auth('unlink-account', { accountId })).body.code;
  }

  for (const provider of ['google', 'apple']) {
    test(`${provider} makes an account, and finds it again`, async () => {
      const [first, second, email] = [testBrowser(origin), testBrowser(origin), newAddress()];
      assert.equal(await consent(first, 'sign-in/social', provider, { name: 'Kai', email }), null);
      await consent(second, 'sign-in/social', provider, { name: 'Kai', email: email.toUpperCase() });
      assert.equal((await first.user())?.email, email);
      assert.deepEqual(await second.user(), await first.user());
    });
  }

  test('a sign-up that was never confirmed keeps nobody out, and its password and link end', async () => {
    const [stranger, owner, email] = [testBrowser(origin), testBrowser(origin), newAddress()];
    await stranger.authWithCaptcha('sign-up/email', { name: 'Somebody else', email, password });
    const link = lastLink(email);

    assert.equal(await consent(owner, 'sign-in/social', 'google', { name: 'Kai', email }), null);
    assert.equal((await owner.user())?.name, 'Kai');
    assert.equal((await signIn(email, password)).status, 401);
    assert.equal((await verify(stranger, link)).status, 401);
  });

  test('a cancel, a bad form and a forged code sign nobody in', async () => {
    const browser = testBrowser(origin);
    assert.equal(await consent(browser, 'sign-in/social', 'google', { error: 'access_denied' }), 'access_denied');

    const page = await start(browser, 'sign-in/social', 'google');
    assert.equal((await browser.follow(page, { name: ' ', email: 'kai' })).pathname, '/status/400');
    const callback = await browser.follow(page, { name: 'Kai', email: newAddress() });
    callback.searchParams.set('code', 'forged');
    assert.ok((await browser.follow(callback.href)).searchParams.has('error'));
    assert.equal(await browser.user(), undefined);
  });

  test('an identity links to one account, and unlinking takes a recent sign-in', async () => {
    const [owner, other, identity] = [await student(), await student(), { name: 'Kai', email: newAddress() }];

    assert.equal(await consent(owner.browser, 'link-social', 'google', identity), null);
    assert.equal(await consent(owner.browser, 'link-social', 'apple', identity), null);
    const refusal = await consent(other.browser, 'link-social', 'google', identity);
    assert.equal(refusal, 'account_already_linked_to_different_user');

    assert.equal(await unlink(owner.browser, 'google'), undefined);
    await ageSessions(owner.id);
    assert.equal(await unlink(owner.browser, 'apple'), 'SESSION_NOT_FRESH');
    assert.deepEqual((await linked(owner.browser)).map(({ providerId }) => providerId).sort(), ['apple', 'credential']);
  });

  test('a provider joins the account with its address, but once disconnected only when it is connected again', async () => {
    const { id, name, email, browser } = await student();
    async function signInWith(provider: string) {
      const elsewhere = testBrowser(origin);
      const error = await consent(elsewhere, 'sign-in/social', provider, { name, email });
      return (await elsewhere.user())?.id ?? error;
    }

    assert.equal(await signInWith('google'), id);
    await unlink(browser, 'google');
    assert.equal(await signInWith('google'), 'account_not_linked');
    assert.equal(await signInWith('apple'), id);

    assert.equal(await consent(browser, 'link-social', 'google', { name, email }), null);
    assert.equal(await signInWith('google'), id);
  });

  test("a phone's browser is led on to a consent page of a flow that has begun, and nowhere else", async () => {
    const page = await start(testBrowser(origin), 'sign-in/social', 'google');
    const lead = (authorizationURL: string) =>
      testBrowser(origin).follow(
        `/api/auth/expo-authorization-proxy?${new URLSearchParams({ authorizationURL }).toString()}`,
      );

    assert.equal((await lead(page)).href, page);
    for (const other of [
      page.replace(origin, 'https://elsewhere.example'),
      page.replace('/local/consent/', '/api/auth/callback/'),
      page.replace('state=', 'state=forged'),
      'no address',
    ]) {
      assert.equal((await lead(other)).pathname, '/status/400', other);
    }
  });
});

describe('deletion', () => {
  const mailedToken = (email: string) => lastLink(email).hash.replace('#token=', '');

  async function studentWithFile() {
    const user = await student();
    const upload = service.uploads.findStored(fileKeyOf(await uploadTestFile(user.api, 'notes')));
    assert.ok(upload);
    const remains = async () => ({
      file: existsSync(service.uploads.pathOf(upload)),
      data: service.db.get('SELECT 1 FROM users WHERE id = ?', user.id) !== undefined,
      login: (await signIn(user.email, password)).status === 200,
    });
    return { ...user, remains };
  }

  test("the mailed token deletes its owner's account, data and files, and nobody else's", async () => {
    const [leaver, other] = [await studentWithFile(), await studentWithFile()];
    await leaver.api.users.sendDeletionEmail();
    await assert.rejects(leaver.api.users.sendDeletionEmail(), { status: 429 });
    assert.equal(lastLink(leaver.email).pathname, '/delete-account');
    assert.equal((await other.browser.auth('delete-user', { token: mailedToken(leaver.email) })).status, 404);
    assert.deepEqual(await leaver.remains(), { file: true, data: true, login: true });

    await ageSessions(leaver.id);
    assert.equal((await leaver.browser.auth('delete-user', { token: mailedToken(leaver.email) })).status, 200);
    await assert.rejects(leaver.api.users.getProfile(), { status: 401 });
    assert.deepEqual(await leaver.remains(), { file: false, data: false, login: false });
    assert.deepEqual(recentMails(service.db, leaver.email), []);
    assert.deepEqual(await other.remains(), { file: true, data: true, login: true });
  });

  test("the mails to a former address go too, but not those to that address's next owner", async () => {
    const [{ api, email: former, browser }, newEmail] = [await student(), newAddress()];
    await browser.auth('change-email', { newEmail });
    for (const to of [former, newEmail]) await verify(browser, lastLink(to));
    await testBrowser(origin).authWithCaptcha('sign-up/email', { name: 'Noor', email: former, password });

    await api.users.sendDeletionEmail();
    await browser.auth('delete-user', { token: mailedToken(newEmail) });
    const left = [former, newEmail].flatMap((to) => recentMails(service.db, to)).map(({ subject }) => subject);
    assert.deepEqual(left, ['Verify your email']);
  });

  test('a scheduled deletion is carried out after 30 days, unless the account was restored', async () => {
    const [leaver, returner] = [await studentWithFile(), await studentWithFile()];
    await Promise.all([leaver.api.users.deleteAccount(), returner.api.users.deleteAccount()]);
    await returner.api.users.restore();

    await eraseOverdueAccounts(service, Date.now() + 29 * DAY_MS);
    await assert.rejects(leaver.api.users.getProfile(), { code: 'ACCOUNT_PENDING_DELETION' });
    await eraseOverdueAccounts(service, Date.now() + 31 * DAY_MS);
    assert.deepEqual(await leaver.remains(), { file: false, data: false, login: false });
    assert.deepEqual(await returner.remains(), { file: true, data: true, login: true });
  });

  test('data that outlived its account goes 30 days after it was found', async () => {
    const [vanished, other] = [await studentWithFile(), await studentWithFile()];
    await (await service.accounts.$context).internalAdapter.deleteUser(vanished.id);
    await eraseOverdueAccounts(service);
    assert.deepEqual(await vanished.remains(), { file: true, data: true, login: false });

    await eraseOverdueAccounts(service, Date.now() + 31 * DAY_MS);
    assert.deepEqual(await vanished.remains(), { file: false, data: false, login: false });
    assert.deepEqual(await other.remains(), { file: true, data: true, login: true });
  });
});
