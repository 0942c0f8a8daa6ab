import { Linking } from 'react-native';

let launchLink: Promise<string | null> | undefined;

/** The link that launched the app. Every reader gets the same answer. */
export function getLaunchLink(): Promise<string | null> {
  launchLink ??= Linking.getInitialURL().then((url) => url ?? null);
  return launchLink;
}

/** Calls back with each link that opens the running app. */
export function onLink(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

export function canOpenLink(url: string): Promise<boolean> {
  return Linking.canOpenURL(url);
}

/** Hands the link to the system. Rejects when nothing can open it. */
export async function openLink(url: string): Promise<void> {
  await Linking.openURL(url);
}
