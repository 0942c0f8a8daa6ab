/** All that a page shows lies in its book, which hands it over in these two kinds of address. */
const POLICY = "default-src data: blob:; style-src data: blob: 'unsafe-inline'";

/** Keeps a page from calling any host, which would learn who reads it, and when. */
export function sealPage(markup: string): string {
  const page = new DOMParser().parseFromString(markup, 'text/html');
  // No policy holds back a hint such as "preconnect".
  for (const link of page.querySelectorAll('link:not([rel="stylesheet" i])')) link.remove();

  const policy = page.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = POLICY;
  page.head.prepend(policy);
  return page.documentElement.outerHTML;
}
