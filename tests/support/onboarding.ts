import { expect } from '@playwright/test';
import type { App } from './app.ts';

export const TILE = 'onboarding.choice_tiles.choice_option';
export const CHIP = 'onboarding.subject.suggestion_chip';
export const CONTINUE = 'onboarding.step_footer.continue_button';
export const SKIP = 'onboarding.step_footer.skip_button';
export const BACK = 'onboarding.scene.back_button';

/** The build-up alone takes ten seconds. */
const BUILD_UP = { timeout: 40_000 };

export const sceneTitle = (app: App) => app.page.getByRole('heading');

/** Does something that leaves the step, and waits until the next one stands alone. */
export async function moveOn(app: App, action: () => Promise<unknown>) {
  await expect(sceneTitle(app)).toHaveCount(1);
  const title = await sceneTitle(app).innerText();
  await action();
  const leaving = app.page.getByRole('heading', { includeHidden: true }).filter({ hasText: title });
  await expect(leaving).toHaveCount(0, BUILD_UP);
  await expect(sceneTitle(app)).toHaveCount(1);
}

export const press = (app: App, label: string) => moveOn(app, () => app.tap(label));
export const choose = (app: App, option: string | number) => moveOn(app, () => app.tap(TILE, { option }));

export async function typeAndContinue(app: App, text: string) {
  await app.page.getByRole('textbox').fill(text);
  await press(app, CONTINUE);
}

type Walk = {
  role?: string;
  goal?: string;
  /** Runs on each step before it is answered. */
  onStep?: (step: string) => Promise<unknown>;
  until?: string;
};

/** From the intro through every step to sign-in, or as far as the step named by `until`. */
export async function walkQuestionnaire(
  app: App,
  { role = 'student', goal = 'better_grades', onStep, until }: Walk = {},
) {
  const answers: Record<string, () => Promise<unknown>> = {
    role: () => app.tap(TILE, { option: role }),
    referral: () => app.tap(TILE, { option: 'friend_family' }),
    name: async () => {
      await app.page.getByRole('textbox').fill('Mina');
      await app.tap(CONTINUE);
    },
    intent: () => app.tap(TILE, { option: 'learn_faster' }),
    'daily-time': () => app.tap(TILE, { option: 45 }),
    'daily-payoff': () => app.tap(CONTINUE),
    worry: () => app.tap(TILE, { option: 'exam_stress' }),
    goal: () => app.tap(TILE, { option: goal }),
    'goal-payoff': () => app.tap(CONTINUE),
    'school-level': () => app.tap(TILE, { option: 'high_school' }),
    'school-year': () => app.tap(TILE, { option: 11 }),
    subject: () => app.tap(CHIP, { option: 'Biology' }),
    reminders: () => app.tap('onboarding.reminders.not_now_button'),
    personalizing: () => expect(app.control(CONTINUE)).toBeVisible(BUILD_UP),
    'profile-ready': () => app.tap(CONTINUE),
  };

  await press(app, 'onboarding.intro.get_started_button');
  for (const [step, answer] of Object.entries(answers)) {
    if (step === until) return;
    await moveOn(app, async () => {
      await onStep?.(step);
      await answer();
    });
  }
  await app.expectScreen('SignIn');
}

/** Opens the app as a new user's, on a device where the questionnaire has just been finished with these answers. */
export async function openFirstStudySet(app: App, answers: object) {
  const user = await app.signIn();
  await app.store({
    onboarding_answers: JSON.stringify(answers),
    onboarding_first_study_set_pending: 'true',
    onboarding_finished_at: String(Date.now()),
  });
  await app.open();
  await app.expectScreen('FirstStudySet');
  return user;
}
