/**
 * Where a server has the protocol, and what calls it there. Whoever names only the server means the usual place, and a few
 * have it at their root.
 */
export function protocolAt(url: string): { url: string; fetch: typeof fetch } {
  const named = URL.parse(url);
  if (named?.pathname !== '/') return { url, fetch };
  const [root, usual] = [`${named.origin}/`, `${named.origin}/v1/`];
  return {
    url: `${named.origin}/v1`,
    async fetch(address, request) {
      const answer = await fetch(address, request);
      if (answer.status !== 404 || typeof address !== 'string') return answer;
      const atRoot = await fetch(address.replace(usual, root), request);
      return atRoot.status === 404 ? answer : atRoot;
    },
  };
}
