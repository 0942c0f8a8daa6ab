// Stands in for the phone's browser tab, below the SDK's own JavaScript. It follows the service's pages over HTTP
// with cookies of its own, and gives an address with the app's scheme to the app as a link.
import { runInThisContext } from 'node:vm';
import { waitFor } from '@testing-library/react-native';
import appJson from '../../../app.json';
import { testBrowser } from '../../../localservice/testing/testBrowser.ts';
import { bringToFront, openLink, PATIENCE, service } from './app';
import { goBehind } from './foreground';

type Page = { url: string; html: string };

let jar: ReturnType<typeof testBrowser> | undefined;
let tab: Promise<Page | undefined> | undefined;

async function load(url: string, form?: URLSearchParams): Promise<Page | undefined> {
  if (url.startsWith(`${appJson.expo.scheme}:`)) {
    await openLink(url);
    return void (await browser.close());
  }
  // The global `fetch` is the phone's.
  jar ??= testBrowser(service.origin, undefined, runInThisContext('fetch') as typeof fetch);
  const answer = await jar.request(url, form && { method: 'POST', body: form.toString() });
  const next = answer.headers.get('location');
  return next ? load(new URL(next, url).href) : { url, html: await answer.text() };
}

function mockOpen(url: string) {
  goBehind();
  tab = load(url);
}

jest.mock('../../../node_modules/expo-web-browser/build/ExpoWebBrowser', () => ({
  __esModule: true,
  default: {
    openBrowserAsync(url: string) {
      mockOpen(url);
      return Promise.resolve({ type: 'opened' });
    },
  },
}));

export const browser = {
  /** The page in the tab, once the app has opened one. */
  page: () => waitFor(async () => (await tab) ?? Promise.reject(new Error('No browser tab is open')), PATIENCE),

  /** Sends the page's form by the button with that text, which must lead back into the app. */
  async submit(button: string, fields: Record<string, string> = {}) {
    const { url, html } = await browser.page();
    const tag = new RegExp(`<button([^>]*)>${button}</button>`).exec(html)?.[1];
    if (tag === undefined) throw new Error(`No button "${button}" at ${url}:\n${html}`);

    const attribute = (name: string) => new RegExp(` ${name}="(.*?)"`).exec(tag)?.[1] ?? '';
    const form = new URLSearchParams(fields);
    if (attribute('name')) form.set(attribute('name'), attribute('value'));
    const stranded = await load(url, form);
    if (stranded) throw new Error(`The browser stayed at ${stranded.url}`);
  },

  close() {
    tab = undefined;
    return bringToFront();
  },
};
