import type { AppLocale } from '@/contract/locales';
import { changeAppLocale, currentLocale, isCatalogLoaded } from '@/core/localisation/i18n';
import { reportFailure } from '@/features/account/settings/reportFailure';
import { storage } from '@/platform/storage/storage';
import { api } from '@/service/api';
import { noteProfileChange } from '@/service/queries/profile';

/** The service comes first: a change of language reads the profile again, and would take the old language back. */
export async function changeLanguage(language: AppLocale) {
  if (language === currentLocale() && isCatalogLoaded()) return;
  try {
    await api.users.update({ language });
    noteProfileChange({ language });
    storage
      .remove('onboarding_language')
      .catch((error) => console.error('ERROR - Could not remove the onboarding language:', error));
    await changeAppLocale(language);
  } catch (error) {
    reportFailure(error, {
      log: 'ERROR - Failed to update user language:',
      title: 'Language update failed',
      message: 'Your language could not be saved. Please try again.',
    });
  }
}
