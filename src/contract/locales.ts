type LocaleDisplay = { name: string; englishName: string; flag: string };

const GLOBE = '🌍';
const WALES = '\u{1F3F4}\u{E0067}\u{E0062}\u{E0077}\u{E006C}\u{E0073}\u{E007F}';

// The order is that of every language list, and it makes "pt-BR" the answer to a device's plain "pt".
const LOCALE_DISPLAY_TABLE = {
  en: { name: 'English', englishName: 'English', flag: '🇺🇸' },
  es: { name: 'español', englishName: 'Spanish', flag: '🇪🇸' },
  zh: { name: '中文', englishName: 'Chinese', flag: '🇨🇳' },
  'zh-Hant': { name: '繁體中文', englishName: 'Traditional Chinese', flag: '🇹🇼' },
  hi: { name: 'हिन्दी', englishName: 'Hindi', flag: '🇮🇳' },
  bn: { name: 'বাংলা', englishName: 'Bangla', flag: '🇧🇩' },
  ar: { name: 'العربية', englishName: 'Arabic', flag: '🇸🇦' },
  'pt-BR': { name: 'português (BR)', englishName: 'Portuguese (BR)', flag: '🇧🇷' },
  fr: { name: 'français', englishName: 'French', flag: '🇫🇷' },
  de: { name: 'Deutsch', englishName: 'German', flag: '🇩🇪' },
  it: { name: 'italiano', englishName: 'Italian', flag: '🇮🇹' },
  ru: { name: 'русский', englishName: 'Russian', flag: '🇷🇺' },
  'pt-PT': { name: 'português (PT)', englishName: 'Portuguese (PT)', flag: '🇵🇹' },
  ja: { name: '日本語', englishName: 'Japanese', flag: '🇯🇵' },
  ko: { name: '한국어', englishName: 'Korean', flag: '🇰🇷' },
  vi: { name: 'Tiếng Việt', englishName: 'Vietnamese', flag: '🇻🇳' },
  th: { name: 'ไทย', englishName: 'Thai', flag: '🇹🇭' },
  id: { name: 'Indonesia', englishName: 'Indonesian', flag: '🇮🇩' },
  ms: { name: 'Melayu', englishName: 'Malay', flag: '🇲🇾' },
  fil: { name: 'Filipino', englishName: 'Filipino', flag: '🇵🇭' },
  ur: { name: 'اردو', englishName: 'Urdu', flag: '🇵🇰' },
  ta: { name: 'தமிழ்', englishName: 'Tamil', flag: '🇮🇳' },
  ml: { name: 'മലയാളം', englishName: 'Malayalam', flag: '🇮🇳' },
  gu: { name: 'ગુજરાતી', englishName: 'Gujarati', flag: '🇮🇳' },
  fa: { name: 'فارسی', englishName: 'Persian', flag: '🇮🇷' },
  tr: { name: 'Türkçe', englishName: 'Turkish', flag: '🇹🇷' },
  kk: { name: 'қазақ тілі', englishName: 'Kazakh', flag: '🇰🇿' },
  mn: { name: 'монгол', englishName: 'Mongolian', flag: '🇲🇳' },
  hy: { name: 'հայերեն', englishName: 'Armenian', flag: '🇦🇲' },
  ka: { name: 'ქართული', englishName: 'Georgian', flag: '🇬🇪' },
  uk: { name: 'українська', englishName: 'Ukrainian', flag: '🇺🇦' },
  pl: { name: 'polski', englishName: 'Polish', flag: '🇵🇱' },
  cs: { name: 'čeština', englishName: 'Czech', flag: '🇨🇿' },
  sk: { name: 'slovenčina', englishName: 'Slovak', flag: '🇸🇰' },
  sr: { name: 'srpski', englishName: 'Serbian', flag: '🇷🇸' },
  hr: { name: 'hrvatski', englishName: 'Croatian', flag: '🇭🇷' },
  sl: { name: 'slovenščina', englishName: 'Slovenian', flag: '🇸🇮' },
  mk: { name: 'македонски', englishName: 'Macedonian', flag: '🇲🇰' },
  bg: { name: 'български', englishName: 'Bulgarian', flag: '🇧🇬' },
  lt: { name: 'lietuvių', englishName: 'Lithuanian', flag: '🇱🇹' },
  et: { name: 'eesti', englishName: 'Estonian', flag: '🇪🇪' },
  lv: { name: 'latviešu', englishName: 'Latvian', flag: '🇱🇻' },
  sv: { name: 'svenska', englishName: 'Swedish', flag: '🇸🇪' },
  no: { name: 'norsk', englishName: 'Norwegian', flag: '🇳🇴' },
  da: { name: 'dansk', englishName: 'Danish', flag: '🇩🇰' },
  fi: { name: 'suomi', englishName: 'Finnish', flag: '🇫🇮' },
  is: { name: 'íslenska', englishName: 'Icelandic', flag: '🇮🇸' },
  nl: { name: 'Nederlands', englishName: 'Dutch', flag: '🇳🇱' },
  el: { name: 'Ελληνικά', englishName: 'Greek', flag: '🇬🇷' },
  hu: { name: 'magyar', englishName: 'Hungarian', flag: '🇭🇺' },
  ro: { name: 'română', englishName: 'Romanian', flag: '🇷🇴' },
  sq: { name: 'shqip', englishName: 'Albanian', flag: '🇦🇱' },
  ca: { name: 'català', englishName: 'Catalan', flag: GLOBE },
  cy: { name: 'Cymraeg', englishName: 'Welsh', flag: WALES },
  af: { name: 'Afrikaans', englishName: 'Afrikaans', flag: '🇿🇦' },
} as const satisfies Record<string, LocaleDisplay>;

export type AppLocale = keyof typeof LOCALE_DISPLAY_TABLE;

export const APP_LOCALES = Object.keys(LOCALE_DISPLAY_TABLE) as readonly AppLocale[];
export const DEFAULT_LOCALE = 'en' satisfies AppLocale;

/** Codes that older versions stored, or that the app has no catalog for. */
export const LEGACY_LOCALE_ALIASES: Readonly<Record<string, AppLocale>> = {
  'en-GB': 'en',
  pt: 'pt-BR',
  tl: 'fil',
  az: 'en',
  ckb: 'en',
  ga: 'en',
  ku: 'en',
  ne: 'en',
  si: 'en',
};

export function isAppLocale(value: unknown): value is AppLocale {
  return typeof value === 'string' && Object.hasOwn(LOCALE_DISPLAY_TABLE, value);
}

export function resolveLegacyLocaleAlias<Value>(value: Value): Value | AppLocale {
  return Object.entries(LEGACY_LOCALE_ALIASES).find(([alias]) => alias === value)?.[1] ?? value;
}

export function normalizeAppLocale(value: unknown): AppLocale {
  const code = resolveLegacyLocaleAlias(value);
  return isAppLocale(code) ? code : DEFAULT_LOCALE;
}

/** Devices report Norwegian by its written standard; the app has one catalog for both. */
export function resolveDetectedLanguageAlias(code: string): string {
  return code === 'nb' || code === 'nn' ? 'no' : code;
}

// Georgian capitals are never mixed with small letters, and many fonts lack them.
const GEORGIAN_LETTER = /[\u10D0-\u10FF]/;

export function formatLocaleDisplayName(name: string, locale: string): string {
  return name.replace(/\p{L}/u, (letter) => (GEORGIAN_LETTER.test(letter) ? letter : upperCase(letter, locale)));
}

function upperCase(letter: string, locale: string): string {
  try {
    return letter.toLocaleUpperCase(locale);
  } catch {
    // A malformed code has no casing rules of its own.
    return letter.toUpperCase();
  }
}

export function localeNativeName(code: string): string {
  return formatLocaleDisplayName(isAppLocale(code) ? LOCALE_DISPLAY_TABLE[code].name : code, code);
}

export function localeEnglishName(code: string): string {
  return isAppLocale(code) ? LOCALE_DISPLAY_TABLE[code].englishName : code;
}

export function localeFlag(code: string): string {
  return isAppLocale(code) ? LOCALE_DISPLAY_TABLE[code].flag : GLOBE;
}
