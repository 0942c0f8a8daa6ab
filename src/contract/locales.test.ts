import {
  APP_LOCALES,
  formatLocaleDisplayName,
  isAppLocale,
  localeEnglishName,
  localeFlag,
  localeNativeName,
  normalizeAppLocale,
  resolveDetectedLanguageAlias,
  resolveLegacyLocaleAlias,
} from './locales.ts';

test('there are 55 locales, English first and Brazilian before European Portuguese', () => {
  expect(APP_LOCALES).toHaveLength(55);
  expect(APP_LOCALES.filter((code) => /^(en|pt)/.test(code))).toEqual(['en', 'pt-BR', 'pt-PT']);
});

test.each([
  ['de', true, 'de'],
  ['zh-Hant', true, 'zh-Hant'],
  ['zh-hant', false, 'en'],
  ['pt', false, 'pt-BR'],
  ['tl', false, 'fil'],
  ['de-AT', false, 'en'],
  ['constructor', false, 'en'],
  [7, false, 'en'],
  [undefined, false, 'en'],
])('%p is an app locale: %p, and is read as %p', (value, isLocale, normalized) => {
  expect([isAppLocale(value), normalizeAppLocale(value)]).toEqual([isLocale, normalized]);
});

test('what is no alias passes through unchanged', () => {
  expect(['ku', 'toString', null].map(resolveLegacyLocaleAlias)).toEqual(['en', 'toString', null]);
  expect(['nb', 'nn', 'sv'].map(resolveDetectedLanguageAlias)).toEqual(['no', 'no', 'sv']);
});

test.each([
  ['es', 'Español', 'Spanish', '🇪🇸'],
  ['pt-PT', 'Português (PT)', 'Portuguese (PT)', '🇵🇹'],
  ['zh', '中文', 'Chinese', '🇨🇳'],
  ['ka', 'ქართული', 'Georgian', '🇬🇪'],
  ['ca', 'Català', 'Catalan', '🌍'],
  ['xx', 'Xx', 'xx', '🌍'],
  ['not a code', 'Not a code', 'not a code', '🌍'],
])('%s is shown as %s', (code, ...shown) => {
  expect([localeNativeName(code), localeEnglishName(code), localeFlag(code)]).toEqual(shown);
});

test.each([
  ['istanbul', 'tr', 'İstanbul'],
  ['(beta) test', 'en', '(Beta) test'],
  ['1 + 2', 'en', '1 + 2'],
])('the first letter of "%s" is upper-cased by the rules of %s', (name, locale, expected) => {
  expect(formatLocaleDisplayName(name, locale)).toBe(expected);
});
