import { normalizeAppLocale } from '../../../src/contract/locales.ts';
import type { Database } from '../../ground/database/database.ts';
import { readPreferences } from './preferences.ts';

/** The language that the user chose, or else the one that their app is in. */
export function languageOf(db: Database, userId: string, headers: Headers) {
  return readPreferences(db, userId).language ?? normalizeAppLocale(headers.get('Accept-Language'));
}
