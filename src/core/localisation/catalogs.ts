import type { AppLocale } from '@/contract/locales';
import type english from '@/core/localisation/locales/en.json';

/** An English source text. A text that the English catalog lacks fails the type check. */
export type MessageKey = keyof typeof english;

export type MessageCatalog = Partial<Record<MessageKey, string>>;

/** The catalog index. Each catalog is fetched when its language is first used. */
const CATALOGS: Partial<Record<AppLocale, () => Promise<{ default: MessageCatalog }>>> = {
  de: () => import('@/core/localisation/locales/de.json'),
  // English maps every text to itself, so there is nothing to fetch.
  en: () => Promise.resolve({ default: {} }),
};

export function hasCatalog(locale: AppLocale): boolean {
  return locale in CATALOGS;
}

/** Empty for a language without a catalog, whose texts then show in English. */
export async function loadCatalog(locale: AppLocale): Promise<MessageCatalog> {
  return (await CATALOGS[locale]?.())?.default ?? {};
}
