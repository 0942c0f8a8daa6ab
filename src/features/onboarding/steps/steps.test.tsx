import { fireEvent, screen } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import { translate } from '@/core/localisation/translate';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import type { OnboardingStep } from '@/features/onboarding/flow/onboardingSteps';
import { SCENE_COLORS } from '@/features/onboarding/scene/sceneColors';
import { DailyTimeStep } from '@/features/onboarding/steps/DailyTimeStep';
import { PersonalizingStep } from '@/features/onboarding/steps/PersonalizingStep';
import { RemindersFooter } from '@/features/onboarding/steps/RemindersFooter';
import { stepCopy } from '@/features/onboarding/steps/stepCopy';
import { NotificationService } from '@/service/push/NotificationService';
import { notificationAsync, selectionAsync } from '@/ui/haptics/hapticsManager';
import { control, passTime, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));
jest.mock('@/service/push/NotificationService', () => ({ NotificationService: { requestPermissions: jest.fn() } }));
jest.mock('@/ui/haptics/hapticsManager');

const ACCENT = SCENE_COLORS.sky.fill;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test.each<[OnboardingStep, OnboardingAnswers, string]>([
  ['intent', { role: 'other' }, 'What do you need most right now?'],
  ['daily-payoff', {}, '15 minutes a day is enough to stay on top of your studies'],
  ['daily-payoff', { dailyMinutes: 44, role: 'teacher' }, '44 minutes a day keeps them making steady progress'],
  ['daily-payoff', { dailyMinutes: 60 }, '60+ minutes a day is what it takes to reach your full potential'],
  ['goal-payoff', { role: 'parent' }, 'Help every topic finally click for them'],
  ['school-year', { role: 'teacher', schoolLevel: 'graduate' }, 'Which year do you teach?'],
  ['subject', { role: 'teacher', schoolLevel: 'graduate' }, 'What do you teach?'],
  ['subject', { role: 'parent', schoolLevel: 'undergraduate' }, "What's their degree?"],
  ['profile-ready', { name: '  ' }, 'Your plan is ready'],
])('the title of %s after %j', (step, answers, title) => {
  expect(stepCopy(step, answers, translate).title).toBe(title);
});

test.each([
  ['0', '0', undefined],
  ['007', '7', 7],
  ['999', '600', 600],
  ['3a0', '30', 30],
])('the minutes "%s" show as "%s", mean %p and select no tile', (text, shown, minutes) => {
  const onType = jest.fn();
  renderWithKit(<DailyTimeStep dailyMinutes={30} accent={ACCENT} onChoose={jest.fn()} onType={onType} />);
  const field = screen.getByRole<HTMLInputElement>('textbox');
  expect([field.value, screen.getByRole('radio', { checked: true }).textContent]).toEqual([
    '',
    '30 minSteady progress',
  ]);

  fireEvent.change(field, { target: { value: text } });
  expect([field.value, onType.mock.calls]).toEqual([shown, [[minutes]]]);
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
});

test.each([
  ['allow_button', 'not_now_button', true],
  ['not_now_button', 'allow_button', false],
])('of the reminders, %s counts and a following %s does not', async (first, second, accepted) => {
  const request = jest.mocked(NotificationService).requestPermissions.mockResolvedValue(true);
  const onDone = jest.fn();
  renderWithKit(
    <RemindersFooter color={SCENE_COLORS.flame} onDone={onDone} whileSystemPromptOpen={(task) => task()} />,
  );
  for (const button of [first, first, second]) fireEvent.click(control(`onboarding.reminders.${button}`));
  await passTime(0);

  expect(request.mock.calls).toEqual(accepted ? [['onboarding_reminders']] : []);
  expect(jest.mocked(analyticsClient!).capture.mock.calls).toEqual([
    ['onboarding_reminders_answered', { flow_version: 'zub-scenes-3', accepted, granted: accepted }],
  ]);
  expect(onDone).toHaveBeenCalledTimes(1);
});

describe('the build-up', () => {
  /** In small steps, so that every render on the way happens. */
  async function play(ms: number) {
    for (let played = 0; played < ms; played += 100) await passTime(100);
  }

  test('ticks five times, ends with a success, and then calls the latest handler', async () => {
    const onDone = jest.fn();
    const { rerender } = renderWithKit(<PersonalizingStep answers={{}} accent={ACCENT} onDone={jest.fn()} />);
    await play(2700);
    expect(screen.getByRole('progressbar').getAttribute('aria-valuenow')).toMatch(/^5[0-2]$/);
    expect(screen.getByText('Personalizing content recommendations...')).toBeTruthy();

    rerender(<PersonalizingStep answers={{}} accent={ACCENT} onDone={onDone} />);
    await play(6700);
    expect([selectionAsync, notificationAsync, onDone].map((each) => jest.mocked(each).mock.calls.length)).toEqual([
      5, 1, 0,
    ]);
    await play(400);
    expect(onDone).toHaveBeenCalledTimes(1);
  });

  test('that is closed on the way does nothing more', async () => {
    const onDone = jest.fn();
    const { unmount } = renderWithKit(<PersonalizingStep answers={{}} accent={ACCENT} onDone={onDone} />);
    await play(500);
    unmount();
    await passTime(20_000);
    expect(notificationAsync).not.toHaveBeenCalled();
    expect(onDone).not.toHaveBeenCalled();
  });
});
