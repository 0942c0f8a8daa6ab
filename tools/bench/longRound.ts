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

function roundOf(browser: Browser, server: RunningServer, road: Road, count: number) {
  const items = Array.from({ length: count }, (_, index) => ({
    text: `What is term ${index}?`,
    topic: `Topic ${index % 8}`,
  }));
  const options = ['One', 'Two', 'Three', 'Four'].map((text, index) => ({ text, isCorrect: index === 0 }));

  async function study(page: Page) {
    await page.locator(CARD).getByRole('button', { name: road.tile, exact: true }).click();
    return { toNextItem: median(await page.evaluate(answerAndTime, { road, count: ANSWERS })) };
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
  for (const road of ROADS) {
    const medians = await alternate(ROUNDS, roundOf(browser, server, road, 500), roundOf(browser, server, road, 20));
    printRatio(`${road.tile}, answer to next item`, medians('toNextItem'), 'ms', 1.2);
  }
}
