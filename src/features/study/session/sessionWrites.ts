import type { ProgressMethod } from '@/contract/constants';
import { ITEM_KINDS } from '@/features/study/items/itemKinds';
import { STUDY_MODES } from '@/features/study/session/studyModes';
import { api } from '@/service/api';
import { logApiError } from '@/service/errors';
import type { StatusWrite } from '@/service/ratings';

/** What a session tells the service on the side. No write waits for another, and one that fails is only logged. */
export function createSessionWrites(method: ProgressMethod) {
  const { saveStatus } = STUDY_MODES[method];
  const latestWrites = new Map<string, Promise<unknown>>();
  let allSettled = Promise.resolve();

  function join(write: Promise<unknown>, failurePrefix: string) {
    const outcome = write.catch((error) => logApiError(error, failurePrefix));
    allSettled = Promise.all([allSettled, outcome]).then(() => {});
  }

  return {
    /** `onStored` runs once the service has the status, unless the item was answered again in the meantime. */
    saveStatus(itemId: string, write: StatusWrite, onStored: () => void) {
      if (!saveStatus) return;
      const sending = saveStatus(itemId, write);
      latestWrites.set(itemId, sending);
      const stored = sending.then(() => latestWrites.get(itemId) === sending && onStored());
      join(stored, `ERROR - updating ${ITEM_KINDS[method].logNames.item} status:`);
    },

    /** A status write that landed after this would bring its resume index back, so this waits for them. */
    resetSession(id: string) {
      const send = () => api.studyMethods[method].resetSession({ id });
      join(saveStatus ? allSettled.then(send) : send(), 'ERROR - Could not reset session:');
    },

    /** Resolves when everything sent so far has been answered or has failed. */
    settled: () => allSettled,
  };
}
