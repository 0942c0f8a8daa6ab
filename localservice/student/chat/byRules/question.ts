import type { AppLocale } from '../../../../src/contract/locales.ts';

/** A study item, in markdown. `source` is the passage that it was written from. */
export type Item = { asks: string; answer: string; source?: string };

export type Question = {
  message: string;
  /** The app's. The material is quoted in its own. */
  language: AppLocale;
  hasPictures: boolean;
  isBeingRead: boolean;
  onScreen?: Item;
  /** What a quiz may ask, the least known first. */
  items: Item[];
  lastReply?: string;
  /** What the student has asked before, the latest last. */
  earlier?: string[];
};
