import { once } from 'node:events';
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';

/** Nobody answers there. */
export const NOWHERE = 'http://127.0.0.1:9';

/** Somebody's web site on this machine, which the service reads only in test mode. Answers its origin. */
export async function startTestSite(answer: RequestListener) {
  const site = createServer(answer).unref();
  await once(site.listen(0, '127.0.0.1'), 'listening');
  return `http://127.0.0.1:${(site.address() as AddressInfo).port}`;
}
