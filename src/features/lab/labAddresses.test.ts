import { isLabPageUrl, labAppUrl, labThumbnailUrl } from '@/features/lab/labAddresses';

jest.mock('@/service/addresses', () => ({ FRONTEND_URL: 'https://front.example/some/path' }));

test('addresses drop the front end’s own path, and a thumbnail is named after the id', () => {
  expect(labAppUrl('human-body-atlas')).toBe('https://front.example/apps/human-body');
  expect(labThumbnailUrl('human-body-atlas', 640)).toBe('https://front.example/assets/apps/human-body-atlas-640.webp');
});

test.each([
  ['https://front.example/apps/human-body', true],
  ['https://front.example:443/apps/human-body/', true],
  ['https://front.example/apps/solar-system/mars?date=1#moons', true],
  ['https://front.example/apps/human-bodyx', false],
  ['https://front.example/apps', false],
  ['https://front.example/apps/human-body/../../settings', false],
  ['https://front.example.evil.example/apps/human-body', false],
  ['https://front.example:8443/apps/human-body', false],
  ['http://front.example/apps/human-body', false],
  ['/apps/human-body', false],
])('%s is a Lab page: %p', (url, expected) => {
  expect(isLabPageUrl(url)).toBe(expected);
});
