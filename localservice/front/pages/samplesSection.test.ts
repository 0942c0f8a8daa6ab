/*
 * Presses the sample buttons of /local with plain requests, and checks through the API client what
 * the libraries then hold. The tests share one server, which is started once with the test mode
 * off, so each signs in fresh users and counts only what belongs to them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { signInTestUser } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer({ testMode: false });
const { origin } = server;

type User = Awaited<ReturnType<typeof signInTestUser>>;

/**
 * Redirects aren't followed, so a test can read the status and the location of the answer itself.
 * The given headers come last and can replace the origin.
 */
function press(button: string, headers: Record<string, string>, method = 'POST') {
  return fetch(`${origin}/local/samples/${button}`, { method, headers: { origin, ...headers }, redirect: 'manual' });
}

const totalOf = async ({ api }: User) => (await api.folders.list({})).totalStudySetCount;
/**
 * Without an argument the cookie is empty, which gives the page as a signed-out visitor sees it.
 */
const startPageOf = async (cookie = '') => (await fetch(`${origin}/local`, { headers: { cookie } })).text();

test('filling adds the samples that are missing and leaves the others as the user has them', async () => {
  const user = await signInTestUser(server);
  const { api, cookie } = user;
  assert.equal((await press('fill', { cookie })).headers.get('location'), '/');

  // The test relies on the order of the list: the first two sets are changed, and the same two
  // places are looked at after the second filling.
  const [renamed, deleted] = (await api.studySets.list({})).studySets;
  assert.ok(renamed && deleted);
  await api.studySets.rename({ id: renamed._id, name: 'Mine now' });
  await api.studySets.remove({ id: deleted._id });
  await press('fill', { cookie });

  const names = (await api.studySets.list({})).studySets.map((set) => set.name);
  // Nine sets were left and one came back, which makes 10. Had the renamed set been taken for a
  // missing one, there would be 11. The deleted set returns to its old place, second in the list.
  assert.deepEqual([names.length, ...names.slice(0, 2)], [10, 'Mine now', deleted.name]);
  const { folders } = await api.folders.list({});
  assert.deepEqual(
    folders.map(({ name, studySetCount }) => `${name}: ${studySetCount}`),
    ['Économie: 3', 'Next Semester: 0'],
  );
});

test("only a signed-in user's own form fills their library", async () => {
  const user = await signInTestUser(server);
  const { cookie } = user;
  // Another port of this machine is the same site, so its forms do carry the cookie.
  const neighbour = { cookie, origin: 'http://localhost:1', 'sec-fetch-site': 'same-site' };
  // The three refusals differ: a foreign origin gets 403 despite a valid cookie, a GET finds no
  // route, and a request without a session gets 401.
  assert.equal((await press('fill', neighbour)).status, 403);
  assert.equal((await press('fill', { cookie }, 'GET')).status, 404);
  assert.equal((await press('fill', {})).status, 401);
  assert.doesNotMatch(await startPageOf(), /Fill my library/);
  assert.equal(await totalOf(user), 0);

  await user.api.users.deleteAccount();
  // The cookie is still sent after its account is gone, and must not fill anything.
  assert.equal((await press('fill', { cookie })).status, 403);
});

test("the thousand sets come once, and go without the other sets or anybody else's", async () => {
  const [user, other] = [await signInTestUser(server), await signInTestUser(server)];
  const { cookie } = user;
  // The presses run one after another, so the second “add-many” meets a library that already has
  // the thousand: 10 + 1,000 + 0 = 1,010.
  for (const button of ['fill', 'add-many', 'add-many']) await press(button, { cookie });
  await press('add-many', { cookie: other.cookie });
  assert.equal(await totalOf(user), 1010);
  assert.match(await startPageOf(cookie), /Remove the 1,000 sets/);

  await press('remove-many', { cookie });
  // Removing takes 1,000 from 1,010 and leaves the 10 samples, while the other user's 1,000 stay
  // untouched.
  assert.deepEqual([await totalOf(user), await totalOf(other)], [10, 1000]);
});

test("the classmate's links need no session, stay the same and can be opened", async () => {
  const { api } = await signInTestUser(server);
  // No cookie is passed, so the link has to come from the redirect alone.
  const linkOf = async (button: string) => (await press(button, {})).headers.get('location') ?? '';
  const [setLink, folderLink] = [await linkOf('shared-set'), await linkOf('shared-folder')];
  assert.equal(await linkOf('shared-set'), setLink);

  const set = await api.studySets.getShared({ id: setLink.replace('/shared/', '') });
  const folder = await api.folders.getShared({ id: folderLink.replace('/shared/folder/', '') });
  // The links are opened by a signed-in user who owns neither the set nor the folder, and both
  // answers have to say so.
  assert.deepEqual([set.viewerOwnsSet, folder.viewerOwnsFolder, folder.studySetCount], [false, false, 3]);
});
