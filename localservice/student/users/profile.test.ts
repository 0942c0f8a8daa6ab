/*
 * Checks through the API how a profile picture is replaced or refused, and what the profile tells
 * of the questionnaire and the email preference. The tests share one server, and each signs in its
 * own users. uploadPicture only uploads: a file becomes the picture when its address is committed.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { signInTestUser, uploadTestFile, type TestApi } from '../../testing/testClient.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();

async function uploadPicture(api: TestApi) {
  // The size matches the four bytes of "face" that are sent below.
  const files = [{ filename: 'me.jpg', contentType: 'image/jpeg', size: 4 }];
  const [target] = (await api.uploads.presign({ files, uploadType: 'profile-picture' })).data.uploads;
  assert.ok(target);
  await fetch(target.uploadUrl, { method: 'PUT', headers: target.headers, body: 'face' });
  return target.fileUrl;
}

test('a new picture replaces the last one, whose file is deleted', async () => {
  const { api } = await signInTestUser(server);
  const [first, second] = [await uploadPicture(api), await uploadPicture(api)];
  // The second picture is committed twice. The repeat finds it as the previous picture too, and
  // must not delete the file that is still in use.
  for (const fileUrl of [first, second, second]) {
    assert.deepEqual(await api.users.commitProfilePicture({ fileUrl }), { profilePicture: fileUrl });
  }
  assert.equal((await api.users.getProfile()).profilePicture, second);
  assert.deepEqual([(await fetch(first)).status, (await fetch(second)).status], [404, 200]);
});

test("neither somebody else's picture nor a study file becomes the picture", async () => {
  const [{ api }, other] = [await signInTestUser(server), await signInTestUser(server)];
  const commit = (fileUrl: string) => api.users.commitProfilePicture({ fileUrl });
  await assert.rejects(commit(await uploadPicture(other.api)), { status: 404 });
  await assert.rejects(commit(await uploadTestFile(api, 'page', 'page.png', 'image/png')), {
    code: 'INVALID_FILE_URL',
  });

  assert.equal((await api.users.getProfile()).profilePicture, null);
  // The study file is still pending: replacePicture throws inside its transaction, which undoes
  // the claim on the upload.
  assert.equal((await api.uploads.listPending()).data.uploads.length, 1);
});

test('the profile tells the email preference and the finished questionnaire', async () => {
  const { api } = await signInTestUser(server);
  await api.users.saveOnboardingProgress({ step: 'subject', answers: { subject: 'Art' } });
  // Progress alone doesn't count as an answered questionnaire.
  assert.equal((await api.users.getProfile()).onboarding, undefined);

  await api.users.saveOnboarding({ role: 'other', subject: ' Biology ' });
  await api.users.updateEmailPreferences({ unsubscribe: true });
  const { onboarding, emailOptOut } = await api.users.getProfile();
  // The subject was sent with spaces around it and comes back trimmed.
  assert.deepEqual([onboarding, emailOptOut], [{ role: 'other', subject: 'Biology' }, true]);
});

test('a questionnaire may be sent again, but not without a role or with a year of another level', async () => {
  const { api } = await signInTestUser(server);
  const answers = { role: 'student', schoolLevel: 'high_school', schoolYear: 9 } as const;
  await api.users.saveOnboarding({ role: 'parent', subject: 'Art' });
  await api.users.saveOnboarding(answers);

  // Each entry spoils one field of valid answers, so that field alone must cause the refusal: the
  // role is gone, or year 8 stands beside a high school.
  for (const wrong of [{ role: undefined as never }, { schoolYear: 8 }]) {
    await assert.rejects(api.users.saveOnboarding({ ...answers, ...wrong }), { code: 'INVALID_ONBOARDING_ANSWERS' });
  }
  // The second questionnaire has replaced the first as a whole, since no "Art" is left over, and
  // the refused ones changed nothing.
  assert.deepEqual((await api.users.getProfile()).onboarding, answers);
});
