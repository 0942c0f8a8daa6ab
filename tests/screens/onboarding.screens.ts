import { formLanguage } from '../support/forms.ts';
import { raiseKeyboard } from '../support/keyboard.ts';
import { openFirstStudySet, walkQuestionnaire } from '../support/onboarding.ts';
import { picture, screen } from '../support/screen.ts';
import { test } from '../support/test.ts';

/** The clock and the charts take two seconds to come to rest. */
const PAYOFF_MS = 1300;
const ANSWERS = { role: 'student', name: 'Mina', subject: 'Biology' };

function everyStep(name: string, { locale = formLanguage ?? 'en', role = 'student' } = {}) {
  screen(`${name}-sign-in`, async (app) => {
    test.slow();
    await app.store({ 'kestova.locale': locale });
    await app.open();
    await walkQuestionnaire(app, {
      role,
      async onStep(step) {
        if (/payoff|personalizing/.test(step)) await app.page.waitForTimeout(PAYOFF_MS);
        await picture(app, `${name}-${step}`);
      },
    });
  });
}

everyStep('onboarding');

for (const goal of ['ace_exams', 'homework_faster', 'dream_university', 'understand_subject']) {
  screen(`onboarding-goal-payoff-${goal.replace('_', '-')}`, async (app) => {
    await app.open();
    await walkQuestionnaire(app, { goal, until: 'goal-payoff' });
    await app.page.waitForTimeout(PAYOFF_MS);
  });
}

screen('onboarding-first-study-set', (app) => openFirstStudySet(app, ANSWERS));

test.describe('on a small phone', () => {
  test.skip(({ colorScheme, viewport }) => colorScheme === 'dark' || viewport!.width > 600);
  test.beforeEach(({ page }) => page.setViewportSize({ width: 360, height: 640 }));

  everyStep('onboarding-small-de', { locale: 'de', role: 'parent' });

  screen('onboarding-small-ru', async (app) => {
    await app.store({ 'kestova.locale': 'ru' });
    await app.open();
    await walkQuestionnaire(app, { until: 'role' });
  });

  for (const step of ['name', 'daily-time', 'subject']) {
    screen(`onboarding-keyboard-${step}`, async (app) => {
      await app.open();
      await walkQuestionnaire(app, { until: step });
      await app.page.getByRole('textbox').focus();
      await raiseKeyboard(app, 280);
      await app.page.keyboard.type(step === 'daily-time' ? '90' : 'Mina');
    });
  }
});
