import type { StudyStatus } from '@/contract/constants';
import { storage, type StoredValue } from '@/platform/storage/storage';
import { createStorageQueue } from '@/platform/storage/storageQueue';
import { api } from '@/service/api';
import { ApiError, isAccountPendingDeletionError, isRetryableFailure, logApiError } from '@/service/errors';
import { refetchQueryCache } from '@/service/queryClient';

type KeptRating = StoredValue<'unsent_ratings'>[number];
type Rating = Omit<KeptRating, 'userId' | 'ratedAt'>;
export type StatusWrite = { id: string; status: StudyStatus; currentIndex: number };

const { flashcards, quiz } = api.studyMethods;
const send = ({ method, itemId, id, status, currentIndex }: Rating) =>
  method === 'flashcards'
    ? flashcards.updateStatus({ flashcardId: itemId, id, status, currentIndex })
    : quiz.updateStatus({ questionId: itemId, id, status, currentIndex });

const inTurn = createStorageQueue();
const underWay = new Set<string>();
let rater: string | null = null;
/** Unset while ratings may be waiting on the device. */
let catchingUp: Promise<void> | undefined;

const nameOf = ({ userId, itemId, ratedAt }: KeptRating) => `${userId} ${itemId} ${ratedAt}`;

function changeKept(change: (kept: KeptRating[]) => KeptRating[]) {
  return inTurn('ERROR - Could not keep the unsent ratings:', async () => {
    const kept = change((await storage.get('unsent_ratings')) ?? []);
    await (kept.length > 0 ? storage.set('unsent_ratings', kept) : storage.remove('unsent_ratings'));
    return kept;
  });
}

const dropKept = (isDropped: (kept: KeptRating) => boolean) =>
  changeKept((kept) => kept.filter((rating) => !isDropped(rating)));
const forget = (rating: KeptRating) => dropKept((kept) => nameOf(kept) === nameOf(rating));

export const forgetRatingsOf = (user: string) => void dropKept(({ userId }) => userId === user);

/** Once all progress of the set, or that of one method, is reset: sent later, they would undo that. */
export const forgetRatingsIn = (studySetId: string, inMethod?: string) =>
  dropKept(({ userId, id, method }) => userId === rater && id === studySetId && method === (inMethod ?? method));

/** No answer came, or only the user's next sign-in brings one. */
const isTakenLater = (error: unknown) =>
  isRetryableFailure(error) ||
  isAccountPendingDeletionError(error) ||
  (error instanceof ApiError && error.status === 401);

/** From now on ratings are this user's. */
export function rateAs(userId: string | null) {
  rater = userId;
  catchingUp = undefined;
}

async function deliver(rating: KeptRating) {
  try {
    await send(rating);
  } catch (error) {
    if (isTakenLater(error)) catchingUp = undefined;
    else await forget(rating);
    throw error;
  }
  await forget(rating);
}

async function sendKept() {
  const kept = (await changeKept((all) => all)) ?? [];
  const waiting = kept.filter((rating) => rating.userId === rater && !underWay.has(nameOf(rating)));
  for (const rating of waiting) {
    await deliver(rating).catch((error) => {
      if (isTakenLater(error)) throw error;
      logApiError(error, 'ERROR - sending a kept rating:');
    });
  }
  if (waiting.length > 0) refetchQueryCache();
}

function catchUp() {
  catchingUp ??= sendKept().catch((error: unknown) => {
    catchingUp = undefined;
    throw error;
  });
  return catchingUp;
}

/** Sends what an earlier loss of the connection has left on the device. Never rejects. */
export async function resendRatings() {
  if (rater) await catchUp().catch((error) => console.warn('WARN - Ratings are still unsent:', error));
}

/** Gives the statuses that the service doesn't know yet, by item. */
export async function unsentStatuses(studySetId: string) {
  const kept = rater ? await storage.get('unsent_ratings').catch(() => null) : null;
  const own = kept?.filter(({ userId, id }) => userId === rater && id === studySetId) ?? [];
  return new Map(own.map(({ itemId, status }) => [itemId, status]));
}

/** Sends a rating at once, but after any that are still unsent. It stays on the device until the service has it. */
export async function sendRating(rating: Rating) {
  if (!rater) return void (await send(rating));
  const own = { ...rating, userId: rater, ratedAt: Date.now() };
  const isOther = ({ userId, itemId }: KeptRating) => userId !== own.userId || itemId !== own.itemId;
  underWay.add(nameOf(own));
  try {
    void changeKept((kept) => [...kept.filter(isOther), own]);
    await catchUp();
    await deliver(own);
  } finally {
    underWay.delete(nameOf(own));
  }
}
