import { api } from '@/service/api';

export type Move = { id: string; targetId: string; position: 'before' | 'after'; folderId: string | null };

/** How a run of saves ended. After a failure, `confirmedIds` is the order that the service holds. */
export type SavesOutcome = { hasFailed: boolean; confirmedIds: string[] };

function applyMove(ids: string[], { id, targetId, position }: Move): string[] {
  const moved = ids.filter((each) => each !== id);
  moved.splice(moved.indexOf(targetId) + (position === 'after' ? 1 : 0), 0, id);
  return moved;
}

/** Sends moves one after another, also after one has failed. */
export function createOrderSaves() {
  let tail: Promise<unknown> = Promise.resolve();
  let unfinished = 0;
  let hasFailed = false;
  let confirmedIds: string[] = [];

  async function send(move: Move) {
    try {
      await api.studySets.reorder(move);
      confirmedIds = applyMove(confirmedIds, move);
    } catch (error) {
      console.error('ERROR - saving study set order:', error);
      hasFailed = true;
    }
  }

  /** `onRunDry` is called only if no further move has been added by the time this one is answered. */
  function save(move: Move, idsBefore: string[], onRunDry: (outcome: SavesOutcome) => void) {
    if (unfinished === 0) {
      hasFailed = false;
      confirmedIds = [];
    }
    // Sets that were loaded since the run began go to the end.
    confirmedIds = [...new Set([...confirmedIds, ...idsBefore])];
    unfinished += 1;
    tail = tail.then(() => send(move));
    void tail.then(() => {
      unfinished -= 1;
      if (unfinished === 0) onRunDry({ hasFailed, confirmedIds });
    });
  }

  return { save };
}
