import { useSyncExternalStore } from 'react';
import { createListeners } from '@/core/createListeners';
import { storage } from '@/platform/storage/storage';

/** An account this much older than the finished questionnaire belongs to somebody who was here before. */
const RETURNING_AFTER_MS = 600_000;

const listeners = createListeners();
let isPending: boolean | null = null;
let firstRead: Promise<void> | undefined;

function setPending(value: boolean) {
  isPending = value;
  listeners.notify();
}

function subscribe(listener: () => void) {
  firstRead ??= storage
    .get('onboarding_first_study_set_pending')
    .catch(() => false)
    .then((stored) => setPending(isPending ?? stored ?? false));
  return listeners.subscribe(listener);
}

/** Whether the questionnaire's last step, the first study set, is still to come. Null until that has been read. */
export function useFirstStudySetPending() {
  return useSyncExternalStore(subscribe, () => isPending);
}

export async function markFirstStudySetPending() {
  await storage.setMany({ onboarding_first_study_set_pending: true, onboarding_finished_at: Date.now() });
  setPending(true);
}

export async function clearFirstStudySetPending() {
  await storage.remove('onboarding_first_study_set_pending', 'onboarding_finished_at');
  setPending(false);
}

export async function isReturningAccount(createdAt: string | undefined) {
  const finishedAt = await storage.get('onboarding_finished_at').catch(() => null);
  return finishedAt !== null && !!createdAt && finishedAt - Date.parse(createdAt) > RETURNING_AFTER_MS;
}

export async function skipFirstStudySet() {
  setPending(false);
  await storage
    .remove(
      'onboarding_first_study_set_pending',
      'onboarding_finished_at',
      'onboarding_answers',
      'onboarding_answers_owner',
    )
    .catch((error) => console.warn('WARN - Could not clear the first study set:', error));
}
