/** The user's language tags, such as "pt-BR", the preferred one first. */
export function deviceLocales(): string[] {
  return [...navigator.languages];
}

/** Tells screen readers and the browser's translator which language the app speaks. */
export function setPageLanguage(languageTag: string) {
  document.documentElement.lang = languageTag;
}
