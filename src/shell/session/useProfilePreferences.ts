import { useEffect, useEffectEvent, useRef } from 'react';
import { normalizeAppLocale } from '@/contract/locales';
import { changeAppLocale, currentLocale } from '@/core/localisation/i18n';
import { useLocale } from '@/core/localisation/useTranslate';
import { useAuth } from '@/features/account/session/useAuth';
import { storage } from '@/platform/storage/storage';
import { onReturnToForeground } from '@/platform/system/appState';
import { logApiError } from '@/service/errors';
import { NotificationService } from '@/service/push/NotificationService';
import { readProfile, readProfileAnew } from '@/service/queries/profile';
import { watchThemeSaves } from '@/ui/theme/themeSaves';
import { useTheme } from '@/ui/theme/useTheme';

const logFailure = (error: unknown) => logApiError(error, 'ERROR - Could not get preferences:');

async function getPreferences(
  read: typeof readProfile,
  isNewest: () => boolean,
  applyTheme: (preference: string) => void,
) {
  // Read first: signing in removes the key, perhaps while the profile still has the old language.
  const onboardingLanguage = await storage.get('onboarding_language');
  const wasThemeChosenMeanwhile = watchThemeSaves();
  const profile = await read();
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
  const lastUserId = useRef<string>(undefined);

  useEffect(() => {
    // A user's first read is shared with the screens that open with it.
    const firstRead = lastUserId.current === userId ? readProfileAnew : readProfile;
    lastUserId.current = userId;
    if (!userId) return;
    let newestRead = 0;

    const follow = (read: typeof readProfile) => {
      const thisRead = ++newestRead;
      const isNewest = () => thisRead === newestRead;
      getPreferences(read, isNewest, (preference) => applyTheme(preference)).catch(
        (error) => isNewest() && logFailure(error),
      );
    };

    follow(firstRead);
    const stopListening = onReturnToForeground(() => {
      follow(readProfileAnew);
      registerPushToken();
    });

    return () => {
      newestRead = -1;
      stopListening();
    };
  }, [userId, locale]);
}
