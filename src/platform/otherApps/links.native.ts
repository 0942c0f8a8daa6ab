import { clearInitialURL, getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';

let launchLink: string | null | undefined;

function takeNewestLink() {
  const link = getLinkingURL();
  clearInitialURL();
  return link;
}

/**
 * The link that opened the app's window, or the newest that came before any script listened. Every reader gets the same
 * answer, until the window closes.
 */
export function getLaunchLink(): Promise<string | null> {
  if (launchLink === undefined) launchLink = takeNewestLink();
  return Promise.resolve(launchLink);
}

/** For the window's end. The next one may have been opened by another link. */
export function forgetLaunchLink(): void {
  launchLink = undefined;
}

/** Calls back with each link that opens the running app. */
export function onLink(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => {
    // Or the next window would take it for its own.
    clearInitialURL();
    listener(url);
  });
  return () => subscription.remove();
}

export function canOpenLink(url: string): Promise<boolean> {
  return Linking.canOpenURL(url);
}

/** Hands the link to the system. Rejects when nothing can open it. */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url);
}
