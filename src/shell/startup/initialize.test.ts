import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { storage } from '@/platform/storage/storage';
import { initialize } from '@/shell/startup/initialize';

// Pictures that never arrive must not hold the start up.
jest.mock('@/platform/media/imageCache', () => ({ preloadImages: () => new Promise(() => {}) }));

beforeEach(() => storage.set('has_completed_onboarding', true));

test('a failing audio session is only a warning', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(AudioSessionCoordinator, 'applyNow').mockRejectedValue(new Error('busy'));

  expect(await initialize()).toEqual({ hasCompletedOnboarding: true });
  expect(warn).toHaveBeenCalledWith('[App] Audio session init failed:', expect.any(Error));
});

test('a failing step still starts the app, with onboarding not done', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(storage, 'get').mockRejectedValue(new Error('no storage'));

  expect(await initialize()).toEqual({ hasCompletedOnboarding: false });
  expect(error).toHaveBeenCalledWith('ERROR - App initialization error:', expect.any(Error));
});
