import { useEffect, type ReactNode } from 'react';
import { setPageLanguage } from '@/platform/locales';
import { useLocale } from '@/shell/localisation/useTranslate';

/** Keeps the page's language, which screen readers and hyphenation go by, in step with the app's. */
export function LocalisationProvider({ children }: { children: ReactNode }) {
  const locale = useLocale();
  useEffect(() => setPageLanguage(locale), [locale]);
  return children;
}
