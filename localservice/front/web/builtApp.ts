import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

/** Where the bundler puts files whose names carry a hash of their content. */
const HASHED = /^\/(_expo|assets)\//;

/** The built web app. Every address that is no file gets the app's page, which reads it as a link. */
export function builtApp(root: string) {
  return new Hono()
    .use(async (c, next) => {
      await next();
      c.header('Cache-Control', c.res.ok && HASHED.test(c.req.path) ? 'max-age=31536000, immutable' : 'no-cache');
    })
    .get('*', serveStatic({ root, precompressed: true }))
    .get('*', async (c, next) => (HASHED.test(c.req.path) ? c.notFound() : next()))
    .get('*', serveStatic({ root, path: 'index.html', precompressed: true }));
}
