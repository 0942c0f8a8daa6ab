// The ids of streams that haven't ended, kept on the device so that a screen opened later can resume them.
import { storage } from '@/platform/storage/storage';
import { createStorageQueue } from '@/platform/storage/storageQueue';

export const solveStreamKey = (solveId: string) => `solve:${solveId}`;
export const solveChatStreamKey = (solveId: string) => `solve-chat:${solveId}`;
export const studySetChatStreamKey = (studySetId: string) => `studyset-chat:${studySetId}`;

const storageKey = (resumeKey: string) => `active-mobile-stream:${resumeKey}` as const;

const serializeStorageOperation = createStorageQueue();

export function getActiveStream(resumeKey: string) {
  return serializeStorageOperation('ERROR - Could not read active stream:', () => storage.get(storageKey(resumeKey)));
}

export async function saveActiveStream(resumeKey: string, streamId: string) {
  await serializeStorageOperation('ERROR - Could not save active stream:', () =>
    storage.set(storageKey(resumeKey), streamId),
  );
}

/** Leaves the id of a newer stream in place. */
export async function clearActiveStream(resumeKey: string, streamId: string) {
  await serializeStorageOperation('ERROR - Could not clear active stream:', async () => {
    if ((await storage.get(storageKey(resumeKey))) === streamId) await storage.remove(storageKey(resumeKey));
  });
}
