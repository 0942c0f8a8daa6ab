import { useEffect, useEffectEvent } from 'react';
import { useAuth } from '@/account/session/useAuth';
import { onReturnToForeground } from '@/platform/appState';
import { storage } from '@/platform/storage';
import { api } from '@/service/api';
import { normalizeAppLocale } from '@/service/contract/locales';
import { logApiError } from '@/service/errors';
import { NotificationService } from '@/service/push/NotificationService';
import { changeAppLocale, currentLocale } from '@/shell/localisation/i18n';
import { useLocale } from '@/shell/localisation/useTranslate';
import { watchThemeSaves } from '@/ui/theme/themeSaves';
import { useTheme } from '@/ui/theme/useTheme';

const logFailure = (error: unknown) => logApiError(error, 'ERROR - Could not get preferences:');

async function getPreferences(isNewest: () => boolean, applyTheme: (preference: string) => void) {
  // Read first: signing in removes the key, perhaps while the profile still has the old language.
  const onboardingLanguage = await storage.get('onboarding_language');
  const wasThemeChosenMeanwhile = watchThemeSaves();
  const profile = await api.users.getProfile();
  if (!isNewest()) return;

  const language = normalizeAppLocale(profile.language);
  if (onboardingLanguage === null && language !== currentLocale()) changeAppLocale(language).catch(logFailure);
  if (profile.theme === undefined) throw new Error('The profile has no theme.');
  if (!wasThemeChosenMeanwhile()) applyTheme(profile.theme);
}

function registerPushToken() {
  NotificationService.registerPushToken().catch((error) => {
    console.warn('[App] Failed to re-register push token:', error);
  });
}

/** Keeps language and theme in line with the signed-in user's profile, and the push token fresh. */
export function useProfilePreferences() {
  const userId = useAuth().user?.id;
  const locale = useLocale();
  const { applyThemePreference } = useTheme();
  const applyTheme = useEffectEvent(applyThemePreference);

  useEffect(() => {
    if (!userId) return;
    let newestRead = 0;

    const read = () => {
      const thisRead = ++newestRead;
      getPreferences(
        () => thisRead === newestRead,
        (preference) => applyTheme(preference),
      ).catch(logFailure);
    };

    read();
    const stopListening = onReturnToForeground(() => {
      read();
      registerPushToken();
    });

    return () => {
      newestRead = -1;
      stopListening();
    };
  }, [userId, locale]);
}
