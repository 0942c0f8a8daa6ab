import { fireEvent } from '@testing-library/react';
import { trackEvent } from '@/core/analytics/events';
import { AuthContext, type Auth } from '@/features/account/session/useAuth';
import { DevelopmentResetCard } from '@/features/account/settings/menu/DevelopmentResetCard';
import { isStagingService, openRateUs } from '@/features/account/settings/menu/menuActions';
import { STAGING_ORIGIN } from '@/features/account/settings/productAddresses';
import { answerAlert, silenceErrors } from '@/features/account/settings/testing/settingsSteps';
import { isStoreReviewAvailable, requestStoreReview } from '@/platform/otherApps/storeReview';
import { storage } from '@/platform/storage/storage';
import { openStoreListing } from '@/ui/storeReview/storeListing';
import { control, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/platform/otherApps/storeReview');
jest.mock('@/core/analytics/events');
jest.mock('@/ui/storeReview/storeListing');

beforeEach(() => jest.resetAllMocks());

test.each([
  [`${STAGING_ORIGIN.toUpperCase()}//`, true],
  [`${STAGING_ORIGIN}.example.org`, false],
  [undefined, false],
])('%j is the staging service: %j', (url, isStaging) => {
  expect(isStagingService(url)).toBe(isStaging);
});

test.each([
  { review: 'is shown', events: 1, listings: 0 },
  { review: 'is unavailable', events: 0, listings: 1 },
  { review: 'fails', events: 0, listings: 1 },
])('Rate Us when the review in the app $review', async ({ review, events, listings }) => {
  jest.mocked(isStoreReviewAvailable).mockResolvedValue(review !== 'is unavailable');
  if (review === 'fails') jest.mocked(requestStoreReview).mockRejectedValue(new Error('No store'));

  await openRateUs();

  expect(trackEvent).toHaveBeenCalledTimes(events);
  expect(openStoreListing).toHaveBeenCalledTimes(listings);
});

test('two taps start one reset, and one that fails can be tried again', async () => {
  silenceErrors();
  jest.spyOn(storage, 'clear').mockRejectedValue(new Error('Disk'));
  const signOut = jest.fn(() => Promise.resolve());
  renderWithKit(
    <AuthContext value={{ signOut } as unknown as Auth}>
      <DevelopmentResetCard />
    </AuthContext>,
  );
  const tap = () => fireEvent.click(control('settings.menu.reset_app_item'));

  tap();
  tap();
  expect(await answerAlert()).toMatch(/^Reset failed/);
  expect(signOut).toHaveBeenCalledTimes(1);

  tap();
  await answerAlert();
  expect(signOut).toHaveBeenCalledTimes(2);
});

test('a production build refuses the reset before it signs anybody out', async () => {
  jest.doMock('@/platform/system/buildSettings', () => ({ buildSettings: { appVariant: 'production' } }));
  const signOut = jest.fn();

  await jest.isolateModulesAsync(async () => {
    const { resetDevelopmentApp } = jest.requireActual<typeof import('./developmentReset')>('./developmentReset');
    await expect(resetDevelopmentApp(signOut)).rejects.toThrow('only available in development and preview builds');
  });
  expect(signOut).not.toHaveBeenCalled();
});
