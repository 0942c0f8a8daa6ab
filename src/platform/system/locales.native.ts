import { getLocales } from 'expo-localization';

/** The user's language tags, such as "pt-BR", the preferred one first. */
export function deviceLocales(): string[] {
  return getLocales().map(({ languageTag }) => languageTag);
}

/** A phone's screen reader takes the language from the system. */
export function setPageLanguage(_languageTag: string) {}
