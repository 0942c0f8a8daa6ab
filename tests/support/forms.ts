import { existsSync, readFileSync } from 'node:fs';
import { DEVICES } from './devices.ts';

const catalogFile = (language: string) => `src/core/localisation/locales/${language}.json`;

const { phone, tablet } = DEVICES;
const USUAL_FORMS = {
  'phone.light': { ...phone, colorScheme: 'light' },
  'phone.dark': { ...phone, colorScheme: 'dark' },
  'tablet.light': { ...tablet, colorScheme: 'light' },
  'tablet.dark': { ...tablet, colorScheme: 'dark' },
} as const;

/** What `npm run screens -- --form=…` asks for: `window`, `large-text` or a language's code. */
const asked = process.env.KESTOVA_SCREENS_FORM;

export const formLanguage = asked && existsSync(catalogFile(asked)) ? asked : undefined;
export const formTextScale = asked === 'large-text' ? 2 : 1;

/** The browser's settings for each picture of a screen, by the ending of the picture's name. */
export function screenForms() {
  if (!asked) return USUAL_FORMS;
  if (asked === 'window') return { window: { viewport: { width: 1440, height: 900 } } };
  if (asked === 'large-text' || formLanguage) return { [asked]: { ...phone, locale: formLanguage ?? 'en-US' } };
  throw new Error(`There is no form "${asked}". Choose window, large-text or a language's code, such as de.`);
}

const catalog = (formLanguage ? JSON.parse(readFileSync(catalogFile(formLanguage), 'utf8')) : {}) as Record<
  string,
  string
>;

/** One of the app's texts in the language of this run, for a step that has to find something by its words. */
export const worded = (text: string) => catalog[text] ?? text;
