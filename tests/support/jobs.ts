import type { JobPart, JobsWish } from '../../localservice/testing/jobSwitches.ts';
import type { ReadySetWish } from '../../localservice/testing/librarySwitches.ts';
import type { TestUser } from '../../localservice/testing/testUsers.ts';

/** A journey's `app`, or the service of an Android test. */
type Switches = { testSwitch(path: string, body?: object): Promise<unknown> };

const wish = (app: Switches, body: JobsWish) => app.testSwitch('jobs', body);

// Each holds for the user's present and future jobs until the next call. `only` names "reading" or one method.

/** Sets stay "extracting" and methods "generating". */
export function holdJobs(app: Switches, user: TestUser, only?: JobPart) {
  return wish(app, { userId: user.id, state: 'working', only });
}

export function failJobs(app: Switches, user: TestUser, only?: JobPart) {
  return wish(app, { userId: user.id, state: 'failed', only });
}

export function releaseJobs(app: Switches, user: TestUser, only?: JobPart) {
  return wish(app, { userId: user.id, state: 'released', only });
}

/** A set made from the text (a glossary of statistics without one), first in the library, with the methods ready. */
export async function addSetFromText(app: Switches, user: TestUser, set: Omit<ReadySetWish, 'userId'>) {
  const answer = await app.testSwitch('library/ready-set', { userId: user.id, ...set });
  return (answer instanceof Response ? await answer.json() : answer) as { id: string; name: string };
}
