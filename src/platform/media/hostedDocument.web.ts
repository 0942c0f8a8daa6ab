// A browser can't run a script in a frame ahead of its page. So the page is fetched, and shown with the script in front.

/** What the page's side posts when a link is followed. */
export type LinkRequest = { link: string; inNewWindow: boolean };

export function isLinkRequest(data: unknown): data is LinkRequest {
  return typeof (data as Partial<LinkRequest> | null)?.link === 'string';
}

/** Gives the page the channel that a phone's web view has, and leaves its links for the app to decide. */
const bridge = (appOrigin: string) => `{
  const line = new MessageChannel();
  parent.postMessage(null, ${JSON.stringify(appOrigin)}, [line.port2]);
  const post = (data) => line.port1.postMessage(data);
  const follow = (link, inNewWindow) => post({ link: new URL(link, document.baseURI).href, inNewWindow });
  window.ReactNativeWebView = { postMessage: (text) => post(String(text)) };
  window.open = (link) => (link && follow(link, true), null);
  addEventListener('click', (event) => {
    const anchor = event.target.closest?.('a[href]');
    if (!anchor || event.defaultPrevented) return;
    event.preventDefault();
    const link = anchor.getAttribute('href');
    if (link.startsWith('#')) document.getElementById(link.slice(1))?.scrollIntoView();
    else follow(link, anchor.getAttribute('target') === '_blank');
  });
}`;

/** Either sequence would change where the element ends. Within a string, the backslash changes nothing. */
const scriptElement = (script: string) => `<script>${script.replace(/<(?=\/script|!--)/gi, '<\\')}</script>`;

/** Ahead of the doctype, which a frame's `srcdoc` doesn't need to be laid out by the standards. */
export function hostedDocument(markup: string, url: string, script: string) {
  const base = Object.assign(document.createElement('base'), { href: url }).outerHTML;
  return scriptElement(script) + base + scriptElement(bridge(window.location.origin)) + markup;
}
