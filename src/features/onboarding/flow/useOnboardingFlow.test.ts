import { act, renderHook } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { loadOnboardingAnswers } from '@/features/onboarding/answers/storedAnswers';
import { markFirstStudySetPending } from '@/features/onboarding/firstSet/firstStudySet';
import { flowSnapshot } from '@/features/onboarding/flow/flowSnapshot';
import type { OnboardingStep } from '@/features/onboarding/flow/onboardingSteps';
import { useOnboardingFlow } from '@/features/onboarding/flow/useOnboardingFlow';
import { storage } from '@/platform/storage/storage';
import { onAppStateChange } from '@/platform/system/appState';
import { passTime } from '@/ui/testing/renderWithKit';

jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));
jest.mock('@/platform/system/appState');

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  flowSnapshot.reset();
});
afterEach(() => jest.useRealTimers());

const events = (name: string) =>
  jest
    .mocked(analyticsClient!)
    .capture.mock.calls.flatMap(([event, properties]) => (event === `onboarding_${name}` ? [properties] : []));

function openAt(step: OnboardingStep, answers: OnboardingAnswers = {}) {
  flowSnapshot.change({ hasStarted: true, step, answers });
  const ends = { onFinish: jest.fn(), onLeave: jest.fn() };
  const { result, unmount } = renderHook(() => useOnboardingFlow(ends));
  return { flow: () => result.current, unmount, ...ends };
}

test('of two quick choices the second counts, and the step is completed and stored once', async () => {
  const { flow } = openAt('role');
  act(() => flow().choose({ role: 'student' }));
  await passTime(100);
  act(() => flow().choose({ role: 'parent' }));
  await passTime(149);
  expect(flow().step).toBe('role');
  await passTime(1000);

  const properties = { branch: 'parent', flow_version: 'zub-scenes-3' };
  expect(events('step_completed')).toEqual([
    { ...properties, step: 'role', step_index: 0, duration_ms: 250, skipped: false },
  ]);
  expect(events('step_viewed').at(-1)).toEqual({ ...properties, step: 'referral', step_index: 1 });
  expect(await loadOnboardingAnswers()).toEqual({ role: 'parent' });
});

test('going back right after a choice keeps the answer and drops the advance', async () => {
  const { flow } = openAt('intent');
  act(() => flow().choose({ intent: 'learn_faster' }));
  await act(() => flow().back('swipe'));
  await passTime(1000);

  expect(flow()).toMatchObject({ step: 'name', answers: { intent: 'learn_faster' } });
  expect(events('step_back')).toMatchObject([{ step: 'intent', method: 'swipe', branch: 'study' }]);
});

test.each<[OnboardingStep, OnboardingAnswers, OnboardingAnswers, OnboardingStep]>([
  ['school-level', { schoolLevel: 'graduate' }, { schoolYear: 2, subject: 'Law' }, 'school-year'],
  ['school-level', { schoolLevel: 'undergraduate' }, { subject: 'Law' }, 'school-year'],
  ['school-level', { schoolLevel: 'other' }, {}, 'subject'],
  ['role', { role: 'teacher' }, { schoolYear: 2 }, 'referral'],
])("on %s, a graduate's new choice of %j keeps %j", async (step, choice, kept, next) => {
  const { flow } = openAt(step, { role: 'student', schoolLevel: 'graduate', schoolYear: 2, subject: 'Law' });
  act(() => flow().choose(choice));
  await passTime(150);
  expect(flow().step).toBe(next);
  expect(await loadOnboardingAnswers()).toEqual({ role: 'student', schoolLevel: 'graduate', ...choice, ...kept });
});

test('a blank subject is no answer, a typed one waits for the button, and skipping drops it', async () => {
  const { flow } = openAt('subject');
  act(() => flow().update({ subject: '  ' }));
  act(() => flow().advance());
  expect(flow()).toMatchObject({ step: 'subject', isTyped: false, canContinue: false });

  act(() => flow().update({ subject: 'Art' }));
  await passTime(1000);
  expect(flow()).toMatchObject({ step: 'subject', isTyped: true, canContinue: true });

  act(() => flow().skip());
  expect([flow().step, flow().answers]).toEqual(['reminders', {}]);
  expect(events('step_completed')).toMatchObject([{ step: 'subject', skipped: true }]);
});

test.each(['goal-payoff', 'profile-ready'] as const)('two quick taps complete %s once', (step) => {
  const { flow, onFinish } = openAt(step, { role: 'other' });
  const { advance } = flow();
  act(advance);
  act(advance);
  expect(events('step_completed')).toHaveLength(1);
  expect(onFinish.mock.calls).toEqual(step === 'profile-ready' ? [[{ role: 'other' }]] : []);
});

test('a rebuilt screen resumes where the user stood', () => {
  const first = openAt('daily-time');
  act(() => first.flow().update({ dailyMinutes: 90 }));
  first.unmount();

  const { result } = renderHook(() => useOnboardingFlow(first));
  expect(result.current).toMatchObject({ step: 'daily-time', isTyped: true, answers: { dailyMinutes: 90 } });
});

test('the background counts as abandoning, except behind a system prompt', async () => {
  const { flow } = openAt('reminders');
  const goToBackground = () => jest.mocked(onAppStateChange).mock.lastCall![0]('background');

  const prompt = flow().whileSystemPromptOpen(() => Promise.reject(new Error('No prompt')));
  goToBackground();
  await expect(prompt).rejects.toThrow('No prompt');
  expect(events('abandoned')).toEqual([]);

  goToBackground();
  expect(events('abandoned')).toMatchObject([{ step: 'reminders', step_index: 12 }]);
});

test('a half-done questionnaire takes over nothing from one that was waiting to be sent', async () => {
  await markFirstStudySetPending();
  await storage.set('onboarding_answers_owner', 'ada');
  const { flow } = openAt('role');
  act(() => flow().choose({ role: 'student' }));
  await passTime(150);

  expect(await storage.get('onboarding_first_study_set_pending')).toBeNull();
  expect(await storage.get('onboarding_answers_owner')).toBeFalsy();
});
