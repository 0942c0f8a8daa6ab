import { DEFAULT_LOCALE, type AppLocale } from '@/contract/locales';
import type { MessageCatalog, MessageKey } from '@/core/localisation/catalogs';
import { formatMessage, plainText, type MessagePart, type MessageValues } from '@/core/localisation/formatMessage';

/** A language with its texts. Each switch makes a new one, which is what tells memoised screens to redraw. */
export type Language = {
  locale: AppLocale;
  translate: (key: MessageKey, values?: MessageValues) => string;
  translateToParts: (key: MessageKey, values?: MessageValues) => MessagePart[];
};

const RIGHT_TO_LEFT = /[\u0590-\u08ff]/;
const LETTER = /[a-z\u00c0-\u1fff\u3040-\ud7ff]/i;

/** A line takes its direction from its first letter, so a Latin name at the start would turn an Arabic sentence around. */
function keepDirection(message: string, parts: MessagePart[]): MessagePart[] {
  if (!RIGHT_TO_LEFT.test(message)) return parts;
  return RIGHT_TO_LEFT.test(LETTER.exec(plainText(parts))?.[0] ?? '') ? parts : ['\u200f', ...parts];
}

function createLanguage(locale: AppLocale, catalog: MessageCatalog): Language {
  function translateToParts(key: MessageKey, values?: MessageValues) {
    // A text that can't be formatted must not take its screen down: English steps in, then the bare source.
    for (const message of new Set([catalog[key] || key, key])) {
      try {
        return keepDirection(message, formatMessage(message, locale, values));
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
