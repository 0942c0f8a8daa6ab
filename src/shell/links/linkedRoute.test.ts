import { linkedRoute } from '@/shell/links/linkedRoute';

jest.mock('@/platform/system/buildSettings', () => ({
  buildSettings: { frontendUrl: 'https://app.example', appVariant: 'production' },
}));

test.each([
  ['https://app.example/reset-password?token=t&email=a%2Bb%40c.org', { token: 't', email: 'a+b@c.org' }],
  ['https://app.example/reset-password/?error=INVALID_TOKEN', { error: 'INVALID_TOKEN' }],
])('%s opens sign-in', (link, params) => {
  expect(linkedRoute(link)).toEqual({ name: 'SignIn', params });
});

test.each([
  null,
  'https://app.example/delete-account#token=t',
  'https://app.example.evil.example/reset-password?token=t',
  'https://app.example/kit/sheets',
])('%s opens no route of a release build', (link) => {
  expect(linkedRoute(link)).toBeUndefined();
});
