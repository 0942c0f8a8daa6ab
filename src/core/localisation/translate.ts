import type { MessageKey } from '@/core/localisation/catalogs';
import { currentLanguage, type Language } from '@/core/localisation/language';

export type { MessageKey };
export type Translate = Language['translate'];

/** The text in the language in force. Components call `useTranslate`, or they miss a change of language. */
export const translate: Translate = (key, values) => currentLanguage().translate(key, values);

/** Marks a source text that is defined outside a screen and translated where it is shown. */
export function msg<Key extends MessageKey>(text: Key): Key {
  return text;
}
