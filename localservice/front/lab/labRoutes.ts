import { readFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { Hono } from 'hono';
import {
  LAB_APP_IDS,
  LAB_APP_PATHS,
  LAB_THUMBNAIL_WIDTHS,
  labThumbnailPath,
} from '../../../src/contract/messages/lab.ts';
import { labPage } from './labPage.ts';

/** `npm run art` draws them. */
export const thumbnailFile = (address: string) => join(import.meta.dirname, 'thumbnails', basename(address));

/** Stand-ins for the web front end's Lab pages, and their thumbnails. */
export function labRoutes() {
  const routes = new Hono();
  for (const app of LAB_APP_IDS) {
    routes.on('GET', [LAB_APP_PATHS[app], `${LAB_APP_PATHS[app]}/`], async (c) => c.html(await labPage(app)));
    for (const width of LAB_THUMBNAIL_WIDTHS) {
      const address = labThumbnailPath(app, width);
      routes.get(address, async (c) =>
        c.body(await readFile(thumbnailFile(address)), 200, {
          'Content-Type': 'image/webp',
          'Cache-Control': 'max-age=86400',
        }),
      );
    }
  }
  // Or the web app's own page would answer, inside the Lab's frame.
  return routes.get('/apps/*', (c) => c.notFound());
}
