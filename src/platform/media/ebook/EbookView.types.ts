import type { Ref } from 'react';

export type Chapter = { label: string; href: string; subitems?: Chapter[] };

/** Colours that are forced over the book's own. */
export type BookTheme = { background: string; text: string; border: string; link: string };

export type BookLook = { theme: BookTheme; /** In percent. */ fontSize: number };

export type BookLocation = {
  /** Counted within the chapter. */
  page: number;
  pageCount: number;
  isAtStart: boolean;
  isAtEnd: boolean;
  /** The entry of the table of contents under which the page stands. */
  chapterHref?: string;
};

export type BookEvent =
  | { type: 'ready'; chapters: Chapter[] }
  | { type: 'location'; location: BookLocation }
  /** One place couldn't be shown; the book stays usable. */
  | { type: 'chapterError' }
  | { type: 'error' };

export type BookCommands = { previousPage: () => void; nextPage: () => void; openChapter: (href: string) => void };

export type EbookViewProps = BookLook & {
  /** An EPUB file on the device. */
  uri: string;
  /** The pages' name for screen readers. */
  title: string;
  onEvent: (event: BookEvent) => void;
  ref?: Ref<BookCommands>;
};
