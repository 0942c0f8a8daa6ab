import type { LiveServiceMessage } from '../../src/contract/messages/live.ts';
import type { App } from '../support/app.ts';
import { expectStatus, RAISE_HAND, TALKING_STUDENT } from '../support/live.ts';
import { episodeShown, openPodcast } from '../support/podcast.ts';
import { screen } from '../support/screen.ts';
import { test } from '../support/test.ts';

test.use(TALKING_STUDENT);

async function raiseHand(app: App) {
  await openPodcast(app);
  await episodeShown(app);
  await app.tap(RAISE_HAND);
}

/** A service that understands words, which the local one doesn't. */
const answerWith = (app: App, messages: LiveServiceMessage[]) =>
  app.page.routeWebSocket('**/podcast/live', (socket) => messages.forEach((each) => socket.send(JSON.stringify(each))));

screen('live-connecting', async (app) => {
  await answerWith(app, []);
  await raiseHand(app);
  await expectStatus(app, 'Connecting...');
});

screen('live-listening', async (app) => {
  await answerWith(app, [
    { type: 'session_started', sessionId: 'one' },
    { type: 'transcript', speaker: 'user', text: 'Why take the median?', isFinal: true },
    { type: 'transcript', speaker: 'ai', text: 'One income of $5,000,000 moves the mean, but not it.', isFinal: true },
    { type: 'transcript', speaker: 'user', text: `ما هو الوسيط؟ ${'Standardabweichung'.repeat(3)}`, isFinal: false },
  ]);
  await raiseHand(app);
  await expectStatus(app, 'Listening...');
});

screen('live-speaking', async (app) => {
  await raiseHand(app);
  await expectStatus(app, 'Speaking...');
});
