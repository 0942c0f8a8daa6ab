import type { StyleProp, ViewStyle } from 'react-native';

/** The terms for a page that the app hosts as a screen of its own: it scrolls, and stays among its own pages. */
export type Hosting = {
  /** Runs in each page before the page's own scripts. */
  script: string;
  isOwnPage: (url: string) => boolean;
  /** The frame has moved to this address. */
  onNavigate: (url: string) => void;
  /** The page asked for a new window, or for an address that is none of its own. Neither was loaded. */
  onLinkOut: (url: string) => void;
  /** The process that drew the page has died. A browser never tells. */
  onCrash: () => void;
};

export type WebFrameProps = {
  url: string;
  /** The frame's name for screen readers. */
  title: string;
  /**
   * A text posted by the framed page while it is on the origin of `url`. A page posts with
   * `window.ReactNativeWebView.postMessage(text)` where that exists, else with `parent.postMessage(text, origin)`.
   */
  onMessage?: (text: string) => void;
  /** A page to be read, not a widget: it scrolls, and in a browser it takes the app's colour scheme. */
  standalone?: boolean;
  hosting?: Hosting;
  onLoadStart?: () => void;
  /** Also after a failure. */
  onLoadEnd?: () => void;
  /** The page didn't load, or came with an HTTP error. A browser only tells that of pages on the app's origin. */
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
};
