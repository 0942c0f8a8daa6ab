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

test('a reset asks first, also about a lecture, and one that fails can be tried again', async () => {
  silenceErrors();
  jest.spyOn(storage, 'clear').mockRejectedValue(new Error('Disk'));
  const signOut = jest.fn(() => Promise.resolve());
  renderWithKit(
    <AuthContext value={{ signOut } as unknown as Auth}>
      <DevelopmentResetCard />
    </AuthContext>,
  );
  async function reset() {
    fireEvent.click(control('settings.menu.reset_app_item'));
    return answerAlert('Sign Out');
  }

  expect(await reset()).toBe('Are you sure you want to sign out?');
  expect(await answerAlert()).toMatch(/^Reset failed/);
  expect(signOut).toHaveBeenCalledTimes(1);

  const recordedAudio = { uri: 'file:///lecture.m4a', duration: 60 };
  await storage.set('@recording_ui_state', [{ userId: 'somebody', recordedAudio }]);
  expect(await reset()).toMatch(/Your recorded audio will be lost/);
  await answerAlert();
  expect(signOut).toHaveBeenCalledTimes(2);
});

test.each([
  ['development', true, true],
  // What `npm start` builds.
  ['development', false, false],
  ['preview', false, true],
  ['production', true, false],
])('a %s build, with the bundler: %j, can be reset: %j', async (appVariant, __DEV__, isAvailable) => {
  jest.doMock('@/platform/system/buildSettings', () => ({ buildSettings: { appVariant } }));
  jest.replaceProperty(globalThis as unknown as { __DEV__: boolean }, '__DEV__', __DEV__);
  const signOut = jest.fn(() => Promise.reject(new Error('Signs out')));

  await jest.isolateModulesAsync(async () => {
    const { resetDevelopmentApp } = jest.requireActual<typeof import('./developmentReset')>('./developmentReset');
    const refusal = isAvailable ? 'Signs out' : 'only available in development and preview builds';
    await expect(resetDevelopmentApp(signOut)).rejects.toThrow(refusal);
  });
  expect(signOut).toHaveBeenCalledTimes(isAvailable ? 1 : 0);
});
