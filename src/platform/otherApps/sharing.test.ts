import { shareText } from '@/platform/otherApps/sharing';

const failWith = (name: string) => () => Promise.reject(new DOMException('', name));

test.each([
  ['completes', () => Promise.resolve(), 'shared'],
  ['is closed', failWith('AbortError'), 'dismissed'],
  ['is refused', failWith('NotAllowedError'), 'unavailable'],
  ['is missing', undefined, 'unavailable'],
])('a share sheet that %s', async (_, share, outcome) => {
  Object.assign(navigator, { share });
  expect(await shareText('Look: https://example.com/shared/1')).toBe(outcome);
});
