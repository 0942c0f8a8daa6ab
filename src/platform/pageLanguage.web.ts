export function setPageLanguage(locale: string): void {
  document.documentElement.lang = locale;
}
