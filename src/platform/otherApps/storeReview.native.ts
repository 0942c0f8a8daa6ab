import * as StoreReview from 'expo-store-review';

export function isStoreReviewAvailable(): Promise<boolean> {
  return StoreReview.isAvailableAsync();
}

/** The system decides whether its dialog really shows. */
export function requestStoreReview(): Promise<void> {
  return StoreReview.requestReview();
}
