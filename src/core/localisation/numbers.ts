import type { AppLocale } from '@/contract/locales';

/** In the digits that the rest of the app has. */
const format = (value: number, locale: AppLocale, options?: Intl.NumberFormatOptions) =>
  new Intl.NumberFormat(`${locale}-u-nu-latn`, options).format(value);

export const formatNumber = (value: number, locale: AppLocale) => format(value, locale);

/** As the language writes it: "34%", "34 %" or "%34". */
export const formatPercent = (percent: number, locale: AppLocale) =>
  format(Math.round(percent) / 100, locale, { style: 'percent' });
