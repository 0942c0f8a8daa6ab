import {
  APP_LOCALES,
  DEFAULT_LOCALE,
  isAppLocale,
  resolveDetectedLanguageAlias,
  resolveLegacyLocaleAlias,
  type AppLocale,
} from '@/contract/locales';
import { hasCatalog, loadCatalog, type MessageCatalog } from '@/core/localisation/catalogs';
import { currentLanguage, setLanguage } from '@/core/localisation/language';
import { storage } from '@/platform/storage/storage';
import { deviceLocales } from '@/platform/system/locales';

/** The languages that have a catalog, in the order of every language list. */
export const AVAILABLE_MOBILE_LOCALES: readonly AppLocale[] = APP_LOCALES.filter(hasCatalog);

export function isMobileLocaleAvailable(value: unknown): value is AppLocale {
  return isAppLocale(value) && AVAILABLE_MOBILE_LOCALES.includes(value);
}

export function currentLocale(): AppLocale {
  return currentLanguage().locale;
}

async function readPersistedLocale(): Promise<AppLocale | undefined> {
  try {
    const [current, legacy] = await Promise.all([storage.get('kestova.locale'), storage.get('kestova_language')]);
    const chosen = current || resolveLegacyLocaleAlias(legacy);
    const locale = isMobileLocaleAvailable(chosen) ? chosen : undefined;
    if (legacy !== null) {
      // The old key goes last, so that a failed write leaves it for the next start.
      if (!current && locale) await storage.set('kestova.locale', locale);
      await storage.remove('kestova_language');
    }
    return locale;
  } catch (error) {
    console.warn('Failed to read the persisted mobile locale', error);
    return undefined;
  }
}

const languageOf = (tag: string) => tag.replace(/-.*/, '');

function detectDeviceLocale(): AppLocale {
  const candidates = deviceLocales().flatMap((tag) => {
    const language = resolveDetectedLanguageAlias(languageOf(tag));
    const withScript = /^[a-z]+-[A-Z][a-z]{3}\b/.exec(tag)?.[0];
    return [tag, withScript, language, AVAILABLE_MOBILE_LOCALES.find((locale) => languageOf(locale) === language)];
  });
  return candidates.find(isMobileLocaleAvailable) ?? DEFAULT_LOCALE;
}

// Choices are numbered, the start's being 0, so that a slow catalog never replaces a language chosen later.
let lastChoice = 0;
let choiceInForce = 0;

function putInForce(choice: number, locale: AppLocale, catalog: MessageCatalog) {
  if (choice < choiceInForce) return;
  choiceInForce = choice;
  setLanguage(locale, catalog);
}

async function start() {
  const locale = (await readPersistedLocale()) ?? detectDeviceLocale();
  // English texts are better than no app.
  const catalog = await loadCatalog(locale).catch((error) => {
    console.warn('WARN - Could not load the message catalog:', error);
    return {};
  });
  putInForce(0, locale, catalog);
}

let started: Promise<void> | undefined;

/** Picks the language and loads its catalog. Every call shares the one start. */
export function initializeI18n(): Promise<void> {
  return (started ??= start());
}

/** Rejects, and leaves the language as it is, when the choice can't be stored or its catalog can't be fetched. */
export async function changeAppLocale(locale: AppLocale): Promise<void> {
  const choice = ++lastChoice;
  await storage.set('kestova.locale', locale);
  putInForce(choice, locale, await loadCatalog(locale));
}
