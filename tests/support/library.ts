import type { SampleLibrary } from '../../localservice/student/samples/sampleLibrary.ts';
import type { SharedSamples } from '../../localservice/student/samples/sharedSamples.ts';
import { testApi } from '../../localservice/testing/testClient.ts';
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import type { App } from './app.ts';

type Named = { id: string; name: string };

/** One set in every state that a card can show, the folder "Économie" with three of them, and an empty folder. */
export function addSamples(app: App, user: TestUser) {
  return app.testSwitch<SampleLibrary>('library/samples', { userId: user.id });
}

/** Ready sets, answered in the order in which the library first shows them. */
export function addManySets(app: App, user: TestUser, count: number, folderId?: string) {
  return app.testSwitch<Named[]>('library/many-sets', { userId: user.id, count, folderId });
}

/** A set as if just made on another device: first in the library, read, and without methods. */
export function addNewSet(app: App, user: TestUser, name: string, folderId?: string) {
  return app.testSwitch<Named>('library/new-set', { userId: user.id, name, folderId });
}

/** Lets the user share a set and a folder of three. Without a user, a new classmate does. */
export async function shareSamples(app: App, user?: TestUser) {
  const owner = user ?? (await app.createUser({ name: 'Noor Haddad' }));
  return { owner, ...(await app.testSwitch<SharedSamples>('library/shared', { userId: owner.id })) };
}

/** The service as that user reaches it from another device. */
export function elsewhere(app: App, user: TestUser) {
  return testApi(app.origin, user.cookie);
}
