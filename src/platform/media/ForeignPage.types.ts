import type { Ref } from 'react';

export type PageCommands = { goBack: () => void; reload: () => void };
export type PagePlace = { url: string; canGoBack: boolean };

/** Unlike a `WebFrame`, it shows a page that nobody vouches for, which therefore has no line to the app. */
export type ForeignPageProps = {
  /** An address of the web. */
  url: string;
  /** The page's name for screen readers. */
  title: string;
  onLoadStart: () => void;
  /** Also after a failure. */
  onLoadEnd: () => void;
  /** Never in a browser, where a foreign page tells neither its address nor its history. */
  onNavigate: (place: PagePlace) => void;
  ref?: Ref<PageCommands>;
};
