import { initializeTikTok } from '@/core/analytics/attribution';
import { initializeI18n } from '@/core/localisation/i18n';
import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { preloadImages } from '@/platform/media/imageCache';
import { storage } from '@/platform/storage/storage';
import appleLogo from '@assets/apple-logo.png';
import googleLogo from '@assets/google-logo.png';
import whiteLogo from '@assets/kestova-branding/logo_white_small.png';

export type StartUp = { hasCompletedOnboarding: boolean };

/** The steps before the first screen, in their order. Never fails: an app that starts badly still starts. */
export async function initialize(): Promise<StartUp> {
  try {
    await initializeI18n();
    void initializeTikTok();
    const hasCompletedOnboarding = (await storage.get('has_completed_onboarding')) ?? false;
    loadAssets();
    await initializeAudio();
    return { hasCompletedOnboarding };
  } catch (error) {
    console.error('ERROR - App initialization error:', error);
    return { hasCompletedOnboarding: false };
  }
}

function loadAssets() {
  preloadImages([whiteLogo, googleLogo, appleLogo]).catch((error) => console.warn('ERROR - Preloading assets:', error));
}

function initializeAudio() {
  return AudioSessionCoordinator.applyNow('idle').catch((error) => {
    console.warn('[App] Audio session init failed:', error);
  });
}
