import { mock } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import { expect, type Browser, type Page } from '@playwright/test';
import type { RunningServer } from '../../localservice/server.ts';
import { addQuestion, clearChat, finishReply } from '../../localservice/student/chat/history.ts';
import { addReadySet } from '../../localservice/testing/readySet.ts';
import { signInTestUser } from '../../localservice/testing/testClient.ts';
import { alternate, printRatio } from './compare.ts';
import { visit } from './slowPhone.ts';

const ROUNDS = 9;
const WORD_EVERY_MS = 25;
const MIN_WORDS = 60;
const labelled = (label: string) => `[data-ph-label="${label}"]`;
const CARD = labelled('library.study_set_card.open_card');
const STOP = labelled('tutor.chat_sheet.stop_button');

const SENTENCE = 'Osmosis is the movement of water across a membrane, towards the side with more dissolved particles.';
const MATERIAL = ['roots', 'kidneys', 'fish', 'pickles']
  .map(
    (place) =>
      `In ${place}, osmosis is at work all day long, moving water across thin membranes and towards the side with more dissolved particles, until both sides are even.`,
  )
  .join('\n\n');
const EARLIER_REPLY = `**In short:** ${SENTENCE}\n\n- Water moves, salt stays.\n- It takes *no* energy.\n\n${SENTENCE}`;

/** Runs in the page. Sends the question, and times the frames until the reply has ended and been drawn. */
async function sendAndTimeFrames(send: HTMLElement, stop: string) {
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(() => resolve(performance.now())));
  const parent = send.parentElement!;
  let longestFrame = 0;
  let last = await nextFrame();
  send.click();
  for (let framesLeft = 10; framesLeft > 0; framesLeft = parent.querySelector(stop) ? 10 : framesLeft - 1) {
    const now = await nextFrame();
    longestFrame = Math.max(longestFrame, now - last);
    last = now;
  }
  return { longestFrame };
}

async function chatOf(browser: Browser, server: RunningServer, messageCount: number) {
  const { db, replyGates } = server.service;
  const user = await signInTestUser(server);
  const { id } = addReadySet(db, user.id, { material: MATERIAL, notes: { content: SENTENCE } });

  async function streamReply(page: Page) {
    await page.locator(CARD).click();
    await page.locator(labelled('study_set.header.chat_button')).click();
    await page.locator(labelled('tutor.chat_sheet.message_input')).fill('What is osmosis?');
    await expect(page.locator('[role="log"]')).toHaveCSS('opacity', '1', { timeout: 120_000 });
    await page.evaluate(() => new Promise((resolve) => setTimeout(() => requestIdleCallback(resolve), 1000)));

    // The service writes a reply at once, so here each of its words is made to wait.
    const passGate = mock.fn(() => delay(WORD_EVERY_MS));
    const pacing = mock.method(replyGates, 'forReply', () => passGate);
    const frames = await page.locator(labelled('tutor.chat_sheet.send_button')).evaluate(sendAndTimeFrames, STOP);
    const words = passGate.mock.callCount();
    pacing.mock.restore();
    if (words < MIN_WORDS) throw new Error(`The reply had only ${words} words.`);
    return frames;
  }

  return () => {
    clearChat(db, id);
    for (let turn = 1; turn * 2 <= messageCount; turn++)
      finishReply(db, addQuestion(db, id, { question: `Why ${turn}?` }), EARLIER_REPLY);
    return visit(browser, { origin: server.origin, user, awaited: CARD }, streamReply);
  };
}

export async function benchLongChat(browser: Browser, server: RunningServer) {
  console.log('\nA reply streams into the chat, on a slowed phone: 200 messages : 2');
  const medians = await alternate(ROUNDS, await chatOf(browser, server, 200), await chatOf(browser, server, 2));
  printRatio('longest frame', medians('longestFrame'), 'ms', 1.5);
}
