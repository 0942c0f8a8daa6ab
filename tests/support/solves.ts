import type { TestUser } from '../../localservice/testing/testUsers.ts';
import type { ApiErrorCode } from '../../src/contract/errorCodes.ts';
import type { SolveLink } from '../../src/contract/models/solve.ts';

/** A journey's `app`, or the service of an Android test. */
type Switches = { testSwitch(path: string, body?: object): Promise<unknown> };

/** How many events of a solve have gone out by then, not counting the one that opens the stream. */
export const AFTER = { nothing: 0, solveId: 1, title: 2, finalAnswer: 3, firstStep: 4, secondStep: 5 };

/**
 * The user's next solves wait after so many events, and follow-ups after so many words; shorter ones wait before they
 * end. Nothing of the answer is stored while it waits.
 */
export function holdSolves(app: Switches, user: TestUser, events: number) {
  return app.testSwitch('study/chat/hold', { userId: user.id, pieces: events });
}

export function releaseSolves(app: Switches, user: TestUser) {
  return app.testSwitch('study/chat/release', { userId: user.id });
}

/** The user's next solve or follow-up fails after so many events. The one after it works. */
export function failNextSolve(
  app: Switches,
  user: TestUser,
  { after = AFTER.solveId, error = 'SERVER_ERROR' }: { after?: number; error?: ApiErrorCode } = {},
) {
  return app.testSwitch('study/chat/fail', { userId: user.id, pieces: after, error });
}

export const VIDEO_LINK: SolveLink = {
  url: 'https://www.youtube.com/watch?v=abcdefghijk',
  title: 'Equations in five minutes',
  type: 'youtube',
};

/** The user's next solves offer these after the encyclopaedia's page. */
export function addSolveLinks(app: Switches, user: TestUser, links = [VIDEO_LINK]) {
  return app.testSwitch('solves/links', { userId: user.id, links });
}
