import { openLink } from '@/platform/otherApps/links';

function launchAt(path: string) {
  history.replaceState(null, '', path);
  jest.resetModules();
  return jest.requireActual<typeof import('@/platform/otherApps/links')>('@/platform/otherApps/links');
}

test.each([
  ['/auth-result?token=once', '/'],
  ['/?error=access_denied', '/'],
  ['/kitchen', '/'],
  ['/kit/platform', '/kit/platform'],
])('the launch link %s reaches every reader and leaves the address at %s', async (path, left) => {
  const { getLaunchLink } = launchAt(path);

  expect(location.href).toBe(location.origin + left);
  expect([await getLaunchLink(), await getLaunchLink()]).toEqual([location.origin + path, location.origin + path]);
});

test('a plain start has no launch link', async () => {
  expect(await launchAt('/').getLaunchLink()).toBeNull();
});

test('web links open in a new tab without a way back, and script links not at all', async () => {
  const open = jest.spyOn(window, 'open').mockReturnValue(null);

  await openLink('https://example.com/terms');
  await expect(openLink('javascript:alert(1)')).rejects.toThrow();

  expect(open.mock.calls).toEqual([['https://example.com/terms', '_blank', 'noopener,noreferrer']]);
});
