// The follow-up whose reply is still owed, one for each solve. It outlives the app, so that a reopened solve can fetch it.
import { storage, type StoredValue } from '@/platform/storage/storage';
import { createStorageQueue } from '@/platform/storage/storageQueue';

export type PendingSolveChat = StoredValue<`pending-solve-chat:${string}`>;
export type ChatTurn = PendingSolveChat['previousTurns'][number];

const storageKey = (solveId: string) => `pending-solve-chat:${solveId}` as const;
const inTurn = createStorageQueue();

const fingerprint = ({ message, previousTurns, startedAt }: PendingSolveChat) =>
  JSON.stringify([message, previousTurns.map(({ role, content }) => [role, content]), startedAt]);

export function getPendingSolveChat(solveId: string) {
  return inTurn('ERROR - Could not read pending solve chat:', () => storage.getIntact(storageKey(solveId)));
}

export async function savePendingSolveChat(solveId: string, pending: PendingSolveChat) {
  await inTurn('ERROR - Could not save pending solve chat:', () => storage.set(storageKey(solveId), pending));
}

/** Leaves the record of a newer follow-up in place. */
export async function clearPendingSolveChat(solveId: string, owned: PendingSolveChat) {
  await inTurn('ERROR - Could not clear pending solve chat:', async () => {
    const stored = await storage.get(storageKey(solveId));
    if (stored && fingerprint(stored) === fingerprint(owned)) await storage.remove(storageKey(solveId));
  });
}
