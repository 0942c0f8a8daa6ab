import { renderHook } from '@testing-library/react';
import { trackEvent } from '@/core/analytics/events';
import { isStoreReviewAvailable, requestStoreReview } from '@/platform/otherApps/storeReview';
import { useAppRating } from '@/ui/storeReview/useAppRating';

jest.mock('@/platform/otherApps/storeReview');
jest.mock('@/core/analytics/events', () => ({ trackEvent: jest.fn() }));

const { checkAndShowRating } = renderHook(useAppRating).result.current;

beforeEach(() => {
  localStorage.clear();
  jest.useFakeTimers();
  jest.resetAllMocks();
  jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(isStoreReviewAvailable).mockResolvedValue(true);
});

test('the first trigger prompts a second later, and no other ever does', async () => {
  await Promise.all([checkAndShowRating('first_study_set'), checkAndShowRating('first_answer')]);
  expect(requestStoreReview).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1000);
  expect(jest.mocked(trackEvent).mock.calls).toEqual([['app_review_prompt_shown', { trigger: 'first_study_set' }]]);
  expect({ ...localStorage }).toEqual({ app_rating_shown: 'true', first_study_set_generated: 'true' });
});

test('without the review facility nothing is stored, so a later trigger tries again', async () => {
  jest.mocked(isStoreReviewAvailable).mockResolvedValue(false);
  await checkAndShowRating('first_study_set');
  expect({ ...localStorage }).toEqual({});
});

test('a dialog that fails is neither recorded nor asked for again', async () => {
  jest.mocked(requestStoreReview).mockRejectedValue(new Error('No store'));
  await checkAndShowRating('first_study_set');
  await jest.runAllTimersAsync();
  await checkAndShowRating('first_answer');
  await jest.runAllTimersAsync();
  expect(requestStoreReview).toHaveBeenCalledTimes(1);
  expect(trackEvent).not.toHaveBeenCalled();
});
