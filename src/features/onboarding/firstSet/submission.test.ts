import { renderHook, waitFor } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import { markFirstScreenDone } from '@/core/firstScreen';
import {
  clearOnboardingAnswers,
  loadOnboardingAnswers,
  storeOnboardingAnswers,
} from '@/features/onboarding/answers/storedAnswers';
import { useResendOnboardingAnswers } from '@/features/onboarding/firstSet/useResendOnboardingAnswers';
import { useSubmitOnboardingAnswers } from '@/features/onboarding/firstSet/useSubmitOnboardingAnswers';
import { fakeService, sent } from '@/service/testing/fakeService';
import { passTime } from '@/ui/testing/renderWithKit';

let mockUser = { id: 'ada', name: '' };
jest.mock('@/service/api');
jest.mock('@/features/account/session/useAuth', () => ({ useAuth: () => ({ user: mockUser }) }));
jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));

const ANSWERS = { name: '  Ada Lindqvist ', dailyMinutes: 45, schoolLevel: 'elementary', schoolYear: 0 } as const;
const BODY = { role: 'other', dailyMinutes: 45, schoolLevel: 'elementary', schoolYear: 0 };
const captured = () => jest.mocked(analyticsClient!).capture.mock.calls;

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  markFirstScreenDone();
  await storeOnboardingAnswers(ANSWERS);
  fakeService.users.saveOnboarding.mockResolvedValue({});
  fakeService.users.update.mockResolvedValue({});
});
afterEach(() => jest.useRealTimers());

async function runAs(user: typeof mockUser, useHook: () => unknown) {
  mockUser = user;
  const { result, unmount } = renderHook(useHook);
  await passTime(1000);
  unmount();
  return result.current;
}

test.each([
  [' ', [{ name: 'Ada' }]],
  ['A. Lindqvist', []],
])('an account named "%s" gets the answers without the name, and the updates %j', async (name, updates) => {
  expect(await runAs({ id: 'ada', name }, useSubmitOnboardingAnswers)).toEqual(ANSWERS);

  const person = { onboarding_daily_minutes: 45, onboarding_school_level: 'elementary', onboarding_school_year: 0 };
  expect(captured()).toStrictEqual([
    ['onboarding_answers_submitted', { ...person, flow_version: 'zub-scenes-3', $set: person }],
  ]);
  expect([sent('users.saveOnboarding'), sent('users.update')]).toEqual([[BODY], updates]);
  expect(await loadOnboardingAnswers()).toEqual({});
});

test('without answers nothing is sent or reported', async () => {
  await clearOnboardingAnswers();
  expect(await runAs({ id: 'ada', name: '' }, useSubmitOnboardingAnswers)).toEqual({});
  expect([sent('users.saveOnboarding'), captured()]).toEqual([[], []]);
});

test('a start sends no answers that were never submitted', async () => {
  await runAs({ id: 'ada', name: '' }, useResendOnboardingAnswers);
  expect(sent('users.saveOnboarding')).toEqual([]);
});

test('answers that failed go out at a later start, to their own account only and without a second event', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation();
  fakeService.users.saveOnboarding.mockRejectedValueOnce(new Error('Offline'));
  await runAs({ id: 'ada', name: 'Ada' }, useSubmitOnboardingAnswers);
  expect(logged).toHaveBeenCalledWith('ERROR - Could not save onboarding answers:', expect.any(Error));
  logged.mockRestore();

  await runAs({ id: 'ben', name: '' }, useResendOnboardingAnswers);
  expect(await runAs({ id: 'ben', name: '' }, useSubmitOnboardingAnswers)).toEqual({});
  expect(sent('users.saveOnboarding')).toHaveLength(1);

  await runAs({ id: 'ada', name: 'Ada' }, useResendOnboardingAnswers);
  await waitFor(async () => expect(await loadOnboardingAnswers()).toEqual({}));
  expect(sent('users.saveOnboarding')).toEqual([BODY, BODY]);
  expect(captured()).toHaveLength(1);
});
