const KIT_PATH = /^\/kit(\/|$)/;
const WEB_LINK = /^https?:/i;
const HANDED_OVER_LINK = /^(mailto|tel):/i;

const KEPT_LINK = 'kept-link';

const launchLink = takePageAddress();

/** Links carry tokens that work once, so the address is cleared: a reload must not repeat them. */
function takePageAddress() {
  const { href, origin, pathname } = window.location;
  if (sessionStorage.getItem(KEPT_LINK) && isOpenedAnew()) keepLink(null);
  if (href === `${origin}/`) return sessionStorage.getItem(KEPT_LINK);
  if (!KIT_PATH.test(pathname)) history.replaceState(history.state, '', '/');
  return href;
}

/** Whoever enters an address wants what lies there, and not the page that a reload or a restored tab goes on with. */
function isOpenedAnew() {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return visit?.type === 'navigate';
}

/** The address that the page was opened with, unless that was plain "/". Every reader gets the same answer. */
export function getLaunchLink(): Promise<string | null> {
  return Promise.resolve(launchLink);
}

/** A reload opens the page with this link, until that is given up with `null`. */
export function keepLink(link: string | null) {
  if (link) sessionStorage.setItem(KEPT_LINK, link);
  else sessionStorage.removeItem(KEPT_LINK);
}

/** A page has only one window. */
export const takeLaunchLink = getLaunchLink;

/** In a browser every link loads the page anew, and so arrives as the launch link. */
export function onLink(_listener: (url: string) => void): () => void {
  return () => {};
}

export function canOpenLink(url: string): Promise<boolean> {
  return Promise.resolve(WEB_LINK.test(url) || HANDED_OVER_LINK.test(url));
}

/** Opens a web link in a new tab, mail and phone links in their apps. Rejects others, which could run script. */
export function openLink(url: string): Promise<void> {
  if (WEB_LINK.test(url)) window.open(url, '_blank', 'noopener,noreferrer');
  else if (HANDED_OVER_LINK.test(url)) window.open(url, '_self');
  else return Promise.reject(new Error('A browser cannot open this kind of link'));
  return Promise.resolve();
}
