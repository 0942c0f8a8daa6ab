import german from '../../src/core/localisation/locales/de.json' with { type: 'json' };
import type { App } from '../support/app.ts';
import { chooseFiles, CREATE_CALL, textFile, uploadRows } from '../support/creation.ts';
import { raiseKeyboard } from '../support/keyboard.ts';
import { elsewhere } from '../support/library.ts';
import { chunk, lose } from '../support/network.ts';
import {
  BACK,
  CHIP,
  choose,
  CONTINUE,
  moveOn,
  openFirstStudySet,
  press,
  sceneTitle,
  SKIP,
  TILE,
  typeAndContinue,
  walkQuestionnaire,
} from '../support/onboarding.ts';
import { fingerOf, mouseOf, type Point, type Pointer } from '../support/pointers.ts';
import { openNewestLink, PASSWORD, submitEmailForm } from '../support/signIn.ts';
import { expect, test } from '../support/test.ts';

const START = 'onboarding.intro.get_started_button';
const LATER = 'onboarding.first_study_set.later_button';
const SAVE_CALL = '**/api/v2/users/onboarding';

const progress = (app: App) => app.page.getByRole('progressbar');
const stored = (app: App, key: string) => app.page.evaluate((name) => localStorage.getItem(name), key);

/** The steps share one route, so each is audited as it is met. */
async function expectStep(app: App, title: string) {
  await expect(sceneTitle(app)).toHaveText([title]);
  await app.audit();
}

async function drag(pointer: Pointer, from: Point, to: Point) {
  await pointer.down(from);
  await pointer.glideTo(to);
  await pointer.up();
}

test('a first run in German: the questions, a new account, and a first set from the topic', async ({ app, page }) => {
  test.slow();
  const email = `new-${crypto.randomUUID().slice(0, 8)}@example.org`;
  await app.open();
  await app.tap('onboarding.intro.language_button');
  await app.tap('settings.preferences.language_select.option', { option: 'de' });
  await expect(sceneTitle(app)).toHaveText([german['Welcome to Kestova']]);

  await press(app, START);
  await expectStep(app, german['What best describes you?']);
  await app.control(TILE, { option: 'parent' }).focus();
  await page.keyboard.press('ArrowDown');
  await expect(app.control(TILE, { option: 'other' })).toBeFocused();
  await page.keyboard.press('ArrowRight');
  await expect(app.control(TILE, { option: 'student' })).toBeFocused();
  await moveOn(app, () => page.keyboard.press('Space'));
  await choose(app, 'tiktok');
  await expect(page.getByRole('textbox')).toBeFocused();
  await expect(app.control(CONTINUE)).toBeDisabled();
  await page.keyboard.type('Forgotten');
  await expectStep(app, german['What should we call you?']);
  await press(app, SKIP);
  await choose(app, 'learn_faster');

  await expect(app.control(CONTINUE)).toHaveCount(0);
  await expectStep(app, german['How long can you study each day?']);
  await typeAndContinue(app, '090');
  await expect(sceneTitle(app)).toContainText('90 Minuten');
  await press(app, BACK);
  await expect(page.getByRole('textbox')).toHaveValue('90');
  await press(app, CONTINUE);
  await press(app, CONTINUE);
  await choose(app, 'exam_stress');
  await choose(app, 'dream_university');
  await expectStep(app, german['Get the grades for your dream university']);
  await press(app, CONTINUE);

  await choose(app, 'undergraduate');
  await choose(app, 2);
  await expectStep(app, german["What's your degree?"]);
  await press(app, BACK);
  await expect(app.control(TILE, { option: 2 })).toBeChecked();
  await moveOn(app, () => app.back());
  await choose(app, 'other');
  await expect(sceneTitle(app)).toHaveText([german['What are you studying?']]);
  await expect(progress(app)).toHaveAttribute('aria-valuenow', '79');
  await moveOn(app, () => app.control(SKIP).dblclick({ delay: 40 }));
  await press(app, BACK);
  await moveOn(app, () => app.tap(CHIP, { option: 'Biology' }));

  await expectStep(app, german["We'll remind you to study"]);
  await press(app, 'onboarding.reminders.allow_button');
  await app.back();
  await expect(page.getByText(german['Your study profile is ready!'])).toBeVisible({ timeout: 40_000 });
  await expectStep(app, german['Your plan is ready']);
  await press(app, CONTINUE);

  await expectStep(app, german['Almost there!']);
  await app.tap('onboarding.sign_in.email_button');
  await submitEmailForm(app, { name: 'Mina Okafor', email, password: PASSWORD });
  await openNewestLink(app, email);
  await app.expectScreen('FirstStudySet');
  await expect(sceneTitle(app)).toHaveText([german["Let's make your first study set!"]]);

  const [creation] = await Promise.all([
    page.waitForRequest(CREATE_CALL),
    app.tap('onboarding.first_study_set.topic_button'),
  ]);
  expect(creation.postData()).toContain('Biologie');
  await app.expectScreen('StudySet');

  await expect.poll(() => stored(app, 'onboarding_answers')).toBeNull();
  const { language, onboarding } = (await (await page.request.get('/api/v2/users')).json()) as Record<string, unknown>;
  expect(language).toBe('de');
  expect(onboarding).toEqual({
    role: 'student',
    referralSource: 'tiktok',
    intent: 'learn_faster',
    dailyMinutes: 90,
    worry: 'exam_stress',
    goal: 'dream_university',
    schoolLevel: 'other',
    subject: 'Biologie',
  });
  await page.reload();
  await app.expectScreen('StudySets');
});

test('a swipe goes back by finger or mouse and chooses nothing, and the first step leads back to the intro', async ({
  app,
  page,
}) => {
  await app.open();
  await walkQuestionnaire(app, { role: 'parent', until: 'daily-time' });
  await expect(sceneTitle(app)).toHaveText(['How long can they study each day?']);

  await moveOn(app, async () => drag(await fingerOf(page), { x: 60, y: 340 }, { x: 300, y: 345 }));
  await expect(sceneTitle(app)).toHaveText(['What does your child need most right now?']);
  await moveOn(app, () => drag(mouseOf(page), { x: 60, y: 310 }, { x: 300, y: 310 }));
  await expect(page.getByRole('textbox')).toHaveValue('Mina');
  await drag(mouseOf(page), { x: 40, y: 370 }, { x: 300, y: 370 });
  await page.keyboard.type('Ada');
  await expect(page.getByRole('textbox')).toHaveValue('Ada');

  await press(app, BACK);
  await press(app, BACK);
  await press(app, BACK);
  await expect(sceneTitle(app)).toHaveText(['Welcome to Kestova']);
  await press(app, START);
  await expect(app.control(TILE, { option: 'parent' })).toBeChecked();
  expect(JSON.parse((await stored(app, 'onboarding_answers'))!)).toMatchObject({ intent: 'learn_faster' });
  await choose(app, 'parent');
  await choose(app, 'other');
  await press(app, CONTINUE);
  await expect(app.control(TILE, { option: 'learn_faster' })).toBeChecked();
});

test.describe('on a small phone with reduced motion', () => {
  test.use({ viewport: { width: 360, height: 640 }, contextOptions: { reducedMotion: 'reduce' } });

  test('the field for the minutes and its button stand clear of the keyboard and the panel', async ({ app, page }) => {
    await app.open();
    await walkQuestionnaire(app, { until: 'daily-time' });
    await app.page.getByRole('textbox').focus();
    await raiseKeyboard(app, 280);
    await page.keyboard.type('999');

    const field = page.getByRole('textbox');
    await expect(field).toHaveValue('600');
    await expect(async () => {
      const [subtitle, input, button] = await Promise.all(
        [page.getByText('personalize your experience'), field, app.control(CONTINUE)].map((part) => part.boundingBox()),
      );
      expect(subtitle!.y + subtitle!.height + 20).toBeLessThan(input!.y);
      expect(input!.y + input!.height).toBeLessThan(button!.y);
      expect(button!.y + button!.height).toBeLessThan(640 - 280);
    }).toPass({ timeout: 15_000 });
  });
});

test('the questions offer another try when their code is lost, and the way back to the intro', async ({
  app,
  page,
}) => {
  const findQuestions = await lose(page, chunk('Questionnaire'));
  await app.open();
  await app.tap(START);
  await app.control('study_set.network_error.retry_button').waitFor();
  await expect(app.control(START)).toHaveCount(0);
  await app.back();
  await app.tap(START);
  await app.control('study_set.network_error.retry_button').waitFor();

  await findQuestions();
  await app.tap('study_set.network_error.retry_button');
  await expect(sceneTitle(app)).toHaveText(['What best describes you?']);
});

test('answers that could not be saved are sent at the next start, also after "later"', async ({ app, page }) => {
  const findService = await lose(page, SAVE_CALL);
  const gaveUp = page.waitForEvent('console', (line) => line.text().includes('Could not save onboarding answers'));
  const user = await openFirstStudySet(app, { role: 'teacher', name: ' Ada Lindqvist', subject: ' Art ' });
  await expect(sceneTitle(app)).toHaveText(["Let's make your first study set, Ada!"]);
  await gaveUp;
  await app.tap(LATER);
  await app.expectScreen('StudySets');

  await findService();
  await page.reload();
  await expect.poll(() => stored(app, 'onboarding_answers')).toBeNull();
  expect((await elsewhere(app, user).users.getProfile()).onboarding).toEqual({ role: 'teacher', subject: 'Art' });
  await expect(app.control(LATER)).toHaveCount(0);
});

const ROADS: Record<string, (app: App, choose: () => Promise<void>) => Promise<unknown>> = {
  camera: async (app, choose) => {
    await Promise.all([app.page.waitForEvent('filechooser'), choose()]);
  },
  file: async (app, choose) => {
    await chooseFiles(app, choose, [textFile('notes.txt')]);
    await expect(uploadRows(app)).toContainText(['notes.txt']);
  },
  pasteText: async (app, choose) => {
    await choose();
    await expect(app.control('upload.study_set_dialog.generate_button')).toBeVisible();
  },
  pasteYoutube: async (app, choose) => {
    await choose();
    await expect(app.page.getByRole('dialog')).toContainText('YouTube');
  },
  record: async (app, choose) => {
    await choose();
    await expect(app.control('library.record_dialog.stop_button')).toBeVisible();
  },
};

for (const [option, follow] of Object.entries(ROADS)) {
  test(`the first study set by way of "${option}"`, async ({ app }) => {
    await openFirstStudySet(app, { role: 'student', subject: '  ' });
    await expect(app.control('onboarding.first_study_set.topic_button')).toHaveCount(0);
    await follow(app, () => app.tap(TILE, { option }));
    await expect(app.page.getByTestId('screen.FirstStudySet')).toHaveCount(0);
  });
}

test('system back only puts the first study set off until the next start', async ({ app, page }) => {
  await openFirstStudySet(app, {});
  await app.back();
  await app.expectScreen('StudySets');
  await page.reload();
  await app.expectScreen('FirstStudySet');
});
