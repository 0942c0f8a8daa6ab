import type { Browser, Page } from '@playwright/test';
import type { RunningServer } from '../../localservice/server.ts';
import { addReadySet } from '../../localservice/testing/readySet.ts';
import { signInTestUser } from '../../localservice/testing/testClient.ts';
import { alternate, median, printRatio } from './compare.ts';
import { visit } from './slowPhone.ts';

const ROUNDS = 5;
const ANSWERS = 12;
const CARD = '[data-testid="study-set-card"]';

const control = (label: string) => `[data-ph-label="${label}"]`;

/** `item` finds the item on screen once it takes presses. `answer` is timed, `before` is not. */
type Road = { tile: string; item: string; before: string[]; answer: string[] };

type Timing = (page: Page) => Promise<number>;

const FLIP = control('flashcards.card.flip_button');
const OPTION = control('quiz.question.answer_option');
const ROADS: Road[] = [
  {
    tile: 'Flashcards',
    item: `[data-testid="card-at-rest"] ${FLIP}`,
    before: [FLIP],
    answer: [control('flashcards.card.knew_it_button')],
  },
  { tile: 'Quiz', item: OPTION, before: [], answer: [OPTION, control('study_set.answer_actions.next_button')] },
];

/** Runs in the page. Gives the time from each answer until the next item has been drawn. */
async function answerAndTime({ road, count }: { road: Road; count: number }) {
  const painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  async function find(selector: string) {
    while (!document.querySelector(selector)) await painted();
    return document.querySelector<HTMLElement>(selector)!;
  }
  async function press(selectors: string[]) {
    for (const selector of selectors) {
      (await find(selector)).click();
      await painted();
    }
  }
  const item = (index: number) => find(`${road.item}[data-ph-capture-attribute-item_index="${index}"]`);

  const times: number[] = [];
  await item(0);
  for (let index = 1; index <= count; index++) {
    await press(road.before);
    await new Promise((resolve) => setTimeout(resolve, 300));
    const start = performance.now();
    await press(road.answer);
    await item(index);
    times.push(performance.now() - start);
  }
  return times;
}

/** Runs in the page. Gives the time from the press on a menu's entry until the editor's first card has been drawn. */
async function openEditorAndTime(entry: HTMLElement) {
  const painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  const start = performance.now();
  entry.click();
  while (!document.querySelector('[data-testid="item-card"]')) await painted();
  await painted();
  return performance.now() - start;
}

async function openEditor(page: Page) {
  await page.locator(FLIP).waitFor();
  await page.locator(control('study_set.method_actions_menu.trigger_button')).click();
  return page.getByText('Edit flashcards').evaluate(openEditorAndTime);
}

/** Opens a method of a new set with `count` items, and times something there. */
function visitSet(browser: Browser, server: RunningServer, tile: string, count: number, time: Timing) {
  const items = Array.from({ length: count }, (_, index) => ({
    text: `What is term ${index}?`,
    topic: `Topic ${index % 8}`,
  }));
  const options = ['One', 'Two', 'Three', 'Four'].map((text, index) => ({ text, isCorrect: index === 0 }));

  async function study(page: Page) {
    await page.locator(CARD).getByRole('button', { name: tile, exact: true }).click();
    return { taken: await time(page) };
  }

  return async () => {
    const user = await signInTestUser(server);
    addReadySet(server.service.db, user.id, {
      flashcards: items.map(({ text, topic }) => ({ front: text, back: 'What it means', topic })),
      quiz: items.map(({ text, topic }) => ({ question: text, options, topic })),
    });
    return visit(browser, { origin: server.origin, user, awaited: CARD }, study);
  };
}

export async function benchLongRound(browser: Browser, server: RunningServer) {
  console.log('\nA round, on a slowed phone: 500 items : 20');
  async function compare(name: string, tile: string, aim: number, time: Timing) {
    const ofSize = (count: number) => visitSet(browser, server, tile, count, time);
    printRatio(name, (await alternate(ROUNDS, ofSize(500), ofSize(20)))('taken'), 'ms', aim);
  }

  for (const road of ROADS) {
    await compare(`${road.tile}, answer to next item`, road.tile, 1.2, async (page) =>
      median(await page.evaluate(answerAndTime, { road, count: ANSWERS })),
    );
  }
  await compare('Opening the editor', 'Flashcards', 1.5, openEditor);
}
