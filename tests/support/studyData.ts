import type { ReadySet } from '../../localservice/testing/readySet.ts';
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import type { ApiErrorCode } from '../../src/contract/errorCodes.ts';
import type { App } from './app.ts';

/** A set with exactly these items, notes and lesson, first in the user's library. */
export function addReadySet(app: App, user: TestUser, set: ReadySet) {
  return app.testSwitch<{ id: string; name: string }>('study/set', { userId: user.id, ...set });
}

/** "Question 1", "Reply 1", "Question 2" and so on, `count` messages in all. */
export function fillChat(app: App, setId: string, count: number) {
  return app.testSwitch('study/chat/fill', { setId, count });
}

/** The user's chat replies wait after so many words. With 0 they wait as soon as their stream is named. */
export function holdReplies(app: App, user: TestUser, pieces: number) {
  return app.testSwitch('study/chat/hold', { userId: user.id, pieces });
}

/** The waiting replies run to their end, or fail with that code. Later ones don't wait. */
export function releaseReplies(app: App, user: TestUser, error?: ApiErrorCode) {
  return app.testSwitch('study/chat/release', { userId: user.id, error });
}
