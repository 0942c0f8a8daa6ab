import type { StyleProp, ViewStyle } from 'react-native';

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
  onLoadStart?: () => void;
  /** Also after a failure. */
  onLoadEnd?: () => void;
  /** The page didn't load, or came with an HTTP error. A browser only tells that of pages on the app's origin. */
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
};
