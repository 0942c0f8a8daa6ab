import { expect } from '@playwright/test';
import type { ReadySet } from '../../localservice/testing/readySet.ts';
import type { App } from './app.ts';
import { worded } from './forms.ts';
import { openStudySet } from './hub.ts';
import { fingerOf } from './pointers.ts';
import { addReadySet, fillChat } from './studyData.ts';

export const CHAT_CALL = '**/api/v2/studysets/*/chat';

const CELLS: ReadySet = {
  name: 'Cell biology',
  material: [
    '**Osmosis** is the movement of water across a membrane, towards the side with more dissolved particles.',
    'The pressure that stops osmosis is $\\Pi = i c R T$, and a kit to measure it costs $20 or $30.',
    'A **ribosome** is a particle that builds proteins from amino acids.',
  ].join('\n\n'),
  notes: { content: '# Cells\n\nEvery living thing is made of cells.' },
};

export const chatPart = (app: App, name: string) => app.control(`tutor.chat_sheet.${name}`);
export const chatMessages = (app: App) => chatPart(app, 'message_item');

export async function openChat(app: App) {
  await app.tap('study_set.header.chat_button');
  await expect(chatPart(app, 'message_input')).toBeEditable();
}

/** Signs a new user in and opens the chat of a set about cells, which has notes. */
export async function openCellsChat(
  app: App,
  { messageCount = 0, ...more }: ReadySet & { messageCount?: number } = {},
) {
  const user = await app.signIn();
  const { id } = await addReadySet(app, user, { ...CELLS, ...more });
  await fillChat(app, id, messageCount);
  await openStudySet(app, id);
  await openChat(app);
  return { user, id };
}

export async function ask(app: App, question: string) {
  await chatPart(app, 'message_input').fill(question);
  await app.tap('tutor.chat_sheet.send_button');
}

export async function askAndWait(app: App, question: string) {
  await ask(app, question);
  await expect(chatMessages(app).nth(-2)).toHaveText(question);
  await chatMessages(app).last().getByLabel(worded('Copy')).waitFor();
}

/** Holds a finger on the message until its menu opens. */
export async function holdMessage(app: App, text: string) {
  const bubble = chatPart(app, 'message_bubble').filter({ hasText: text });
  await bubble.hover({ trial: true });
  const { x, y, width, height } = (await bubble.boundingBox())!;
  const finger = await fingerOf(app.page);
  await finger.down({ x: x + width / 2, y: y + height / 2 });
  await chatPart(app, 'context_menu.edit_item').waitFor();
  await finger.up();
}
