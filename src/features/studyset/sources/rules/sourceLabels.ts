import { useLocale, useTranslate } from '@/core/localisation/useTranslate';

/** With the year only when that isn't the current one. */
export function formatAddedDate(date: string, locale: string, now = new Date()): string {
  const day = new Date(date);
  const year = day.getFullYear() === now.getFullYear() ? undefined : 'numeric';
  // The texts around it are in Latin letters.
  return day.toLocaleDateString(locale === 'sr' ? 'sr-Latn' : locale, { month: 'short', day: 'numeric', year });
}

export function useAddedLabel(createdAt?: string): string | null {
  const translate = useTranslate();
  const locale = useLocale();
  if (!createdAt || Number.isNaN(Date.parse(createdAt))) return null;
  return translate('Added {date}', { date: formatAddedDate(createdAt, locale) });
}

export function useWordCountLabel(count: number): string {
  return useTranslate()('{count, plural, one {# word} other {# words}}', { count });
}

export function joinDetails(parts: (string | null)[]): string {
  return parts.filter(Boolean).join(' · ');
}
