import type { BookTheme, Chapter } from '@/platform/media/ebook/EbookView.types';

export const READER_THEMES: Record<'light' | 'dark', BookTheme> = {
  light: { background: '#ffffff', text: '#171717', border: '#e5e5e5', link: '#2563eb' },
  dark: { background: '#191919', text: '#eeeeee', border: '#444444', link: '#93c5fd' },
};

/** In percent. */
export const BOOK_FONT = { usual: 100, min: 75, max: 200, step: 25 };

export type ListedChapter = Chapter & { depth: number };

/** Each entry before those nested in it. */
export function flattenChapters(entries: Chapter[], depth = 0): ListedChapter[] {
  return entries.flatMap((entry) => [{ ...entry, depth }, ...flattenChapters(entry.subitems ?? [], depth + 1)]);
}
