import { readFileSync } from 'node:fs';
import type { Locator } from '@playwright/test';
import { spawnLastingService, type LastingService } from '../../localservice/testing/serviceProcess.ts';
import type { ProgressMethod } from '../../src/contract/constants.ts';
import german from '../../src/core/localisation/locales/de.json' with { type: 'json' };
import { WEB_BUILD } from '../../tools/lib/folders.ts';
import type { App } from '../support/app.ts';
import { askAndWait, chatMessages, openChat } from '../support/chat.ts';
import { chooseFiles } from '../support/creation.ts';
import { field, itemCard } from '../support/editors.ts';
import { chooseAction, openTab, pickMethods, tab } from '../support/hub.ts';
import { labCard, labPage, openLabApp, pageButton } from '../support/lab.ts';
import { TILE, walkQuestionnaire } from '../support/onboarding.ts';
import { episodeShown, PLAY, watchSound } from '../support/podcast.ts';
import { openSettings } from '../support/settings.ts';
import { PASSWORD, submitEmailForm } from '../support/signIn.ts';
import { solveAndWait, solveMessages } from '../support/solveTab.ts';
import { openFile } from '../support/sources.ts';
import { mode, rateCard, submitAnswer } from '../support/study.ts';
import { test as base, expect } from '../support/test.ts';

// The service as `npm start` runs it: without test switches, and for this journey alone.
const test = base.extend<{ service: LastingService }>({
  service: async ({}, use) => {
    const service = await spawnLastingService({ testMode: false, webBuild: WEB_BUILD });
    await use(service);
    await service.remove();
  },
  baseURL: ({ service }, use) => use(service.origin),
});

/** The first half of our own biology primer, printed on two pages. */
const HANDOUT = {
  name: 'Cell biology.pdf',
  mimeType: 'application/pdf',
  buffer: readFileSync(new URL('../support/cell-biology.pdf', import.meta.url)),
};

const METHODS = ['notes', 'quiz', 'flashcards', 'podcast', 'personalTutor', 'writtenTests', 'fillInTheBlank'];
const TABS = METHODS.map((method) => (method === 'personalTutor' ? 'tutorLesson' : method));
const NEXT = 'study_set.answer_actions.next_button';
const BACK = 'navigation.header.back_button';
const EXPLORED = '1 of 12 explored';
const MENDED = 'What did Mina forget in the last exam?';

/** Each answers the item at that position, and moves on. What Mina knows makes at least one answer right. */
const ANSWERS: Record<ProgressMethod, (app: App, position: number) => Promise<void>> = {
  flashcards: (app, position) => rateCard(app, position, position % 2 ? 'didnt_know' : 'knew_it'),
  async quiz(app) {
    const options = app.control('quiz.question.answer_option');
    await expect(options.first()).toBeEnabled();
    const osmosis = options.filter({ hasText: /osmosis|movement of water/i });
    await ((await osmosis.count()) > 0 ? osmosis : options).first().click();
    await app.tap(NEXT);
  },
  async fillInTheBlank(app) {
    await submitAnswer(app, 'fill_in_the_blank', 'osmosis');
    await app.tap(NEXT);
  },
  async writtenTests(app) {
    await submitAnswer(app, 'written_test', 'A protein that speeds up a chemical reaction without being used up.');
    await app.tap(NEXT);
  },
};
const MODES = Object.keys(ANSWERS) as ProgressMethod[];

const goTo = (app: App, tab: string) => app.tap('navigation.tab_bar.destination_tab', { tab });
const shown = (app: App, text: string | RegExp) => app.page.getByText(text).filter({ visible: true }).first();
const tracker = (app: App, method: ProgressMethod) => mode(app, method).getByTestId('status-tracker');
const numbersIn = async (place: Locator) => (await place.innerText()).match(/\d+/g)?.map(Number) ?? [];

async function openCardEditor(app: App) {
  await openTab(app, 'flashcards');
  await chooseAction(app, 'edit');
  await app.control('study_set.edit.add_item_button').waitFor();
}

test('a newcomer signs up, studies a PDF in every way, and finds it all again after a restart', async ({
  app,
  page,
  service,
}) => {
  test.setTimeout(480_000);
  const email = 'mina@example.org';
  const sound = await watchSound(app);
  const stages = new Map<ProgressMethod, number[]>();

  async function listen() {
    await openTab(app, 'podcast');
    await episodeShown(app);
    const start = (await sound()).time;
    await app.tap(PLAY);
    await expect.poll(async () => (await sound()).time).toBeGreaterThan(start + 0.5);
    await app.tap(PLAY);
  }

  await test.step('first start, questionnaire, sign-up and confirmation', async () => {
    await app.open();
    await walkQuestionnaire(app);
    await app.tap('onboarding.sign_in.email_button');
    await submitEmailForm(app, { name: 'Mina Okafor', email, password: PASSWORD });
    await expect(page.getByRole('heading', { name: 'Check your email' })).toBeVisible();
    await app.open('/local');
    await page.getByRole('article').filter({ hasText: email }).getByRole('link').click();
    await app.expectScreen('FirstStudySet');
  });

  await test.step('a set from a PDF, with all seven methods', async () => {
    await chooseFiles(app, () => app.tap(TILE, { option: 'file' }), [HANDOUT]);
    await app.tap('library.upload_dialog.confirm_button');
    await app.expectScreen('StudySet');
    await pickMethods(app, ...METHODS);
    await app.tap('study_methods.add_method.generate_button');
    for (const id of TABS) await expect(tab(app, id, 'ready')).toBeVisible({ timeout: 90_000 });
    await expect(shown(app, /joins amino acids into proteins/)).toBeVisible();
    await openTab(app, 'tutorLesson');
    await expect(shown(app, /smallest unit of life/)).toBeVisible();
  });

  for (const method of MODES) {
    await test.step(`a round of ${method}`, async () => {
      await openTab(app, method);
      const counter = mode(app, method).getByText(/^1 \/ \d+$/);
      const [, count = 0] = await numbersIn(counter);
      for (let position = 0; position < count; position++) await ANSWERS[method](app, position);
      await app.tap('study_set.results_panel.another_round_button');
      await expect(counter).toBeVisible();
      // The last round's own may still be fading out.
      await expect(tracker(app, method)).toHaveCount(1);
      const counts = await numbersIn(tracker(app, method));
      expect(counts[0], 'items still unfamiliar').toBeLessThan(count);
      stages.set(method, counts);
    });
  }

  await test.step('a card is edited', async () => {
    await openCardEditor(app);
    await page.getByTestId('item-card').first().getByRole('button', { name: 'Edit' }).click();
    await field(app, 'Question').fill(MENDED);
    await app.tap('study_set.edit_item_card.save_edit_button');
    await expect(app.control('study_set.edit.filter_button')).toBeEnabled();
    await app.tap(BACK);
  });

  await test.step('chat and podcast', async () => {
    await openChat(app);
    await askAndWait(app, 'What is osmosis?');
    await expect(chatMessages(app).last()).toContainText('movement of water across a membrane');
    await app.tap('tutor.chat_sheet.close_button');

    await listen();
    await app.tap(BACK);
    await app.expectScreen('StudySets');
  });

  await test.step('an equation is solved', async () => {
    await goTo(app, 'SubjectSolver');
    await app.tap('solve.header.chat_tab');
    await solveAndWait(app, '3x - 5 = 16');
    await expect(solveMessages(app).getByRole('img', { name: 'x = 7' }).first()).toBeVisible();
  });

  await test.step('a Lab app is explored', async () => {
    await goTo(app, 'Lab');
    await openLabApp(app, 'cell-explorer');
    await pageButton(app, 'Nucleus').click();
    await expect(labPage(app).getByRole('heading', { name: 'Nucleus' })).toBeVisible();
    await pageButton(app, 'Close').click();
    await expect(labCard(app, 'cell-explorer')).toContainText(EXPLORED);
  });

  await test.step('the language is changed', async () => {
    await goTo(app, 'StudySets');
    await openSettings(app, 'Preferences');
    await app.tap('settings.preferences.language_select.select_button');
    await app.tap('settings.preferences.language_select.option', { option: 'de' });
    await expect(page.getByRole('heading', { name: german.Preferences })).toBeVisible();
    const profile = async (): Promise<unknown> => (await page.request.get('/api/v2/users')).json();
    await expect.poll(profile).toMatchObject({ language: 'de' });
  });

  await test.step('after a restart of the service, everything is as it was', async () => {
    await service.restart();
    await app.open();
    await expect(page.locator('html')).toHaveAttribute('lang', 'de');
    await app.tap('library.study_set_card.open_card');
    for (const id of TABS) await expect(tab(app, id, 'ready')).toBeVisible();
    for (const method of MODES) {
      await openTab(app, method);
      await expect.poll(() => numbersIn(tracker(app, method)), method).toEqual(stages.get(method));
    }

    await openCardEditor(app);
    await expect(itemCard(app, MENDED)).toBeVisible();
    await app.tap(BACK);
    await openChat(app);
    await expect(chatMessages(app)).toContainText(['What is osmosis?', 'movement of water across a membrane']);
    await app.tap('tutor.chat_sheet.close_button');
    await listen();
    await openTab(app, 'content');
    await openFile(app, 0);
    await expect(page.frameLocator('iframe').locator('canvas').first()).toContainText('smallest unit of life');
    await app.back();
    await expect(page.locator('iframe')).toHaveCount(0);

    await app.tap(BACK);
    await goTo(app, 'SubjectSolver');
    await app.tap('solve.header.history_button');
    await app.tap('solve.history_sidebar.solve_item');
    await expect(solveMessages(app).getByRole('img', { name: 'x = 7' }).first()).toBeVisible();
    await goTo(app, 'Lab');
    await expect(labCard(app, 'cell-explorer')).toContainText(EXPLORED);
  });
});
