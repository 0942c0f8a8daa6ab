import { connect } from 'node:net';
import { Hono } from 'hono';
import { proxy } from 'hono/proxy';
import type { Upgrade } from '../../student/live/liveSockets.ts';

/** The app as the development bundler serves it, passed through so that it shares the service's origin. */
export function bundlerProxy(port: number) {
  return new Hono().all('*', (c) => {
    const { pathname, search } = new URL(c.req.url);
    return proxy(`http://localhost:${port}${pathname}${search}`, c.req.raw);
  });
}

/** Hot reload talks over sockets, which go to the bundler byte for byte. */
export function bundlerSockets(port: number): Upgrade {
  return (request, browser, head) => {
    const headers = Object.entries(request.headers).map(([name, value]) => `${name}: ${String(value)}\r\n`);
    const bundler = connect(port, 'localhost');
    bundler.write(`GET ${request.url} HTTP/1.1\r\n${headers.join('')}\r\n`);
    bundler.write(head);
    browser.pipe(bundler).pipe(browser);
    bundler.on('error', () => browser.destroy());
    browser.on('error', () => bundler.destroy());
  };
}
