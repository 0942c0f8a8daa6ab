import { useEffect, type ReactNode } from 'react';
import { useLocale } from '@/core/localisation/useTranslate';
import { setPageLanguage } from '@/platform/system/locales';

/** Keeps the page's language, which screen readers and hyphenation go by, in step with the app's. */
export function LocalisationProvider({ children }: { children: ReactNode }) {
  const locale = useLocale();
  useEffect(() => setPageLanguage(locale), [locale]);
  return children;
}
