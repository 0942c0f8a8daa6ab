export function isStoreReviewAvailable(): Promise<boolean> {
  return Promise.resolve(false);
}

export function requestStoreReview(): Promise<void> {
  return Promise.reject(new Error('A browser has no store review dialog'));
}
