import { useSyncExternalStore } from 'react';
import type { AppLocale } from '@/contract/locales';
import { currentLanguage, subscribeToLanguage, type Language } from '@/core/localisation/language';
import type { Translate } from '@/core/localisation/translate';

export function useLanguage(): Language {
  return useSyncExternalStore(subscribeToLanguage, currentLanguage);
}

/** A new function for each language, so whatever was derived from it is derived again. */
export function useTranslate(): Translate {
  return useLanguage().translate;
}

export function useLocale(): AppLocale {
  return useLanguage().locale;
}
