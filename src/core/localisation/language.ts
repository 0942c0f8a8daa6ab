import { DEFAULT_LOCALE, type AppLocale } from '@/contract/locales';
import type { MessageCatalog, MessageKey } from '@/core/localisation/catalogs';
import { isolated, isRightToLeft, startsRightToLeft } from '@/core/localisation/direction';
import { formatMessage, plainText, type MessagePart, type MessageValues } from '@/core/localisation/formatMessage';

/** A language with its texts. Each switch makes a new one, which is what tells memoised screens to redraw. */
export type Language = {
  locale: AppLocale;
  translate: (key: MessageKey, values?: MessageValues) => string;
  translateToParts: (key: MessageKey, values?: MessageValues) => MessagePart[];
};

/** A Latin name at the start would turn an Arabic sentence around. */
function formatRightToLeft(message: string, locale: AppLocale, values: MessageValues = {}): MessagePart[] {
  const texts = Object.entries(values).map(([name, value]) => [
    name,
    typeof value === 'string' ? isolated(value) : value,
  ]);
  const parts = formatMessage(isolated(message), locale, Object.fromEntries(texts) as MessageValues);
  return startsRightToLeft(plainText(parts)) ? parts : ['\u200f', ...parts];
}

function createLanguage(locale: AppLocale, catalog: MessageCatalog): Language {
  function translateToParts(key: MessageKey, values?: MessageValues) {
    // A text that can't be formatted must not take its screen down: English steps in, then the bare source.
    for (const message of new Set([catalog[key] || key, key])) {
      try {
        return (isRightToLeft(message) ? formatRightToLeft : formatMessage)(message, locale, values);
      } catch (error) {
        console.warn('WARN - Could not format a message:', error);
      }
    }
    return [key];
  }
  return { locale, translateToParts, translate: (key, values) => plainText(translateToParts(key, values)) };
}

let language = createLanguage(DEFAULT_LOCALE, {});
const listeners = new Set<() => void>();

export function currentLanguage(): Language {
  return language;
}

export function setLanguage(locale: AppLocale, catalog: MessageCatalog): void {
  language = createLanguage(locale, catalog);
  for (const listener of listeners) listener();
}

export function subscribeToLanguage(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
