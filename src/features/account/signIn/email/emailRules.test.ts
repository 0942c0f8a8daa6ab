import { checkForm, checkNewPassword, type Fields, type FormMode } from '@/features/account/signIn/email/emailRules';

const GOOD = { name: 'Ada', email: 'ada@example.org', password: '12345678' };

test.each<[FormMode, Partial<Fields>, string | undefined]>([
  ['sign_up', {}, undefined],
  ['sign_up', { name: ' ', email: '' }, 'name_required'],
  ['sign_in', { name: '' }, undefined],
  ['sign_in', { email: ' ', password: '' }, 'email_required'],
  ['sign_in', { email: 'ada @example.org' }, 'invalid_email'],
  ['sign_in', { email: 'ada@example' }, 'invalid_email'],
  ['sign_in', { email: 'ada@example. org' }, 'invalid_email'],
  ['sign_in', { email: 'ada l@example.org' }, undefined],
  ['sign_in', { password: '' }, 'password_required'],
  ['sign_in', { password: '1234567' }, 'password_too_short'],
  ['sign_up', { password: '       8' }, undefined],
])('%s with %j: %s', (mode, change, code) => {
  expect(checkForm({ ...GOOD, ...change }, mode)?.code).toBe(code);
});

test.each([
  ['1234567', 'other', 'password_too_short'],
  ['password', 'Password', 'passwords_mismatch'],
  ['password', 'password', undefined],
])('a new password %s, confirmed as %s: %s', (password, confirmation, code) => {
  expect(checkNewPassword(password, confirmation)?.code).toBe(code);
});
