import { trackEvent } from '@/core/analytics/events';
import { isStoreReviewAvailable, requestStoreReview } from '@/platform/otherApps/storeReview';
import { storage } from '@/platform/storage/storage';

const TRIGGER_KEYS = {
  first_study_set: 'first_study_set_generated',
  first_answer: 'first_answer_generated',
} as const;

type RatingTrigger = keyof typeof TRIGGER_KEYS;

const PROMPT_DELAY_MS = 1000;

async function prompt(trigger: RatingTrigger) {
  try {
    await requestStoreReview();
    trackEvent('app_review_prompt_shown', { trigger });
  } catch (error) {
    console.error('ERROR - Error showing native rating dialog:', error);
  }
}

async function decide(trigger: RatingTrigger) {
  if (!(await isStoreReviewAvailable())) {
    console.error('ERROR - Store review not available on this device');
    return;
  }
  if (!Object.hasOwn(TRIGGER_KEYS, trigger)) return;
  if ((await storage.get('app_rating_shown')) || (await storage.get(TRIGGER_KEYS[trigger]))) return;
  await storage.set(TRIGGER_KEYS[trigger], true);
  await storage.set('app_rating_shown', true);
  setTimeout(() => void prompt(trigger), PROMPT_DELAY_MS);
}

let lastDecision = Promise.resolve();

/** Decisions take turns: two at once would both find the prompt not yet shown. */
function checkAndShowRating(trigger: RatingTrigger): Promise<void> {
  lastDecision = lastDecision
    .then(() => decide(trigger))
    .catch((error) => console.error('ERROR - Error checking rating status:', error));
  return lastDecision;
}

const APP_RATING = { checkAndShowRating };

/** Asks for a store review at most once per installation. */
export function useAppRating() {
  return APP_RATING;
}
