import { storage } from '@/platform/storage/storage';

beforeEach(() => localStorage.clear());

test('values are kept as the plain texts that earlier versions wrote', async () => {
  await storage.set('has_completed_onboarding', true);
  await storage.set('kestova-haptics-enabled', false);
  await storage.set('active-mobile-stream:solve:1', 'abc');

  expect({ ...localStorage }).toEqual({
    has_completed_onboarding: 'true',
    'kestova-haptics-enabled': 'false',
    'active-mobile-stream:solve:1': 'abc',
  });
  expect(await storage.get('active-mobile-stream:solve:1')).toBe('abc');
});

test.each([
  ['has_completed_onboarding', 'TRUE', false],
  ['kestova-haptics-enabled', '{broken', null],
  ['kestova-haptics-enabled', '"yes"', null],
] as const)('%s holding %s reads as %s', async (key, stored, value) => {
  localStorage.setItem(key, stored);
  expect(await storage.get(key)).toBe(value);
});
