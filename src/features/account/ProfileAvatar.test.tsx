import { ADA, BEN, callsTo, holdBack, renderSession, service } from '@/features/account/session/testing/renderSession';
import { screen } from '@testing-library/react';
import { getInitials } from '@/features/account/getInitials';
import { ProfileAvatar } from '@/features/account/ProfileAvatar';
import { json, refusal } from '@/service/testing/scriptedService';

jest.mock('@/platform/media/Picture', () => ({
  Picture: ({ testID, source, onError }: { testID?: string; source: { uri: string }; onError: () => void }) => (
    <div data-testid={testID} ref={(drawn) => void (drawn && source.uri === 'gone.jpg' && onError())}>
      {source.uri}
    </div>
  ),
}));

const PROFILE = 'users';
const shown = () => screen.getByTestId('avatar').textContent;

function renderAvatars() {
  const avatars = (
    <>
      <div data-testid="avatar">
        <ProfileAvatar />
      </div>
      <ProfileAvatar />
    </>
  );
  return renderSession({ ...ADA, photoUrl: 'session.jpg' }, avatars);
}

test.each([
  ['  ada  von   lindqvist ', 'AL'],
  ['émile', 'É'],
  ['𠮷田 花子', '𠮷花'],
  [' ', ''],
])('the initials of "%s" are "%s"', (name, initials) => {
  expect(getInitials(name)).toBe(initials);
});

test.each([
  ['profile.jpg', json({ profilePicture: 'profile.jpg' })],
  ['AL', json({ profilePicture: '' })],
  ['AL', json({ profilePicture: 'gone.jpg' })],
  ['session.jpg', refusal(400)],
])("the session's photo gives way to %s, after one request for two avatars", async (after, reply) => {
  const answer = holdBack(PROFILE);
  await renderAvatars();
  expect(shown()).toBe('session.jpg');

  await answer(reply);
  expect(shown()).toBe(after);
  expect(callsTo(PROFILE)).toHaveLength(1);
});

test("an upload wins over a late profile, and the next user doesn't inherit it", async () => {
  const answer = holdBack(PROFILE);
  const { run } = await renderAvatars();
  await run((auth) => auth.setProfilePhoto('upload.jpg'));
  await answer(json({ profilePicture: 'profile.jpg' }));
  expect(shown()).toBe('upload.jpg');

  service.replies[PROFILE] = json({ profilePicture: null });
  await run((auth) => auth.signInWithEmail(BEN.email, 'secret', 'captcha'));
  expect(shown()).toBe('BO');
});
