/** A phone has no page. */
export function setPageLanguage(_locale: string): void {}
