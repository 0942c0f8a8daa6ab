import { localeEnglishName, localeFlag, localeNativeName, type AppLocale } from '@/contract/locales';

export type AppLocaleOption = { code: AppLocale; name: string; englishName: string; flag: string };

export function appLocaleOption(code: AppLocale): AppLocaleOption {
  return { code, name: localeNativeName(code), englishName: localeEnglishName(code), flag: localeFlag(code) };
}

export function useAppLocaleOptions(codes: readonly AppLocale[]): AppLocaleOption[] {
  'use memo';
  return codes.map(appLocaleOption);
}
