/*
 * Finds the stored upload that the url parameter names and answers by its kind: a page for a PDF
 * or a recording, a redirect for an image, and the extracted text for the rest. The given address
 * serves only to look up the upload and is never fetched. A second route hands out the scripts
 * that the PDF page loads.
 */
import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { Hono } from 'hono';
import { reasonOf } from '../../ground/jobs/failureLog.ts';
import { fileKeyOf } from '../../ground/storage/addresses.ts';
import type { Upload, Uploads } from '../../ground/storage/uploads.ts';
import { readFile as readStoredFile } from '../../skills/reading/reader.ts';
import { fileKindOf } from '../../skills/reading/sourceKinds.ts';
import { IMPORT_MAP, messagePage, pdfPage, recordingPage, textPage } from './viewerPages.ts';

/**
 * Lets this one inline script through the policy. The browser hashes the element's exact text, so
 * a single added space would block the import map, and the PDF script could not find its library.
 */
const IMPORT_MAP_HASH = createHash('sha256').update(IMPORT_MAP).digest('base64');
/** The page shares the app's origin, so nothing that a document holds may run in it or reach out of it. */
const POLICY = [
  "default-src 'self' data: blob:",
  `script-src 'self' 'wasm-unsafe-eval' 'sha256-${IMPORT_MAP_HASH}'`,
  "style-src 'unsafe-inline'",
  "object-src 'none'",
].join('; ');
const KEEP = { 'Cache-Control': 'private, max-age=3600' };

/** Shows this service's own files. As with the files themselves, the address is the right: a web view sends no cookie. */
export function viewerRoutes(uploads: Uploads) {
  let lastReading: Promise<unknown> = Promise.resolve();

  /** One at a time, since each takes a process. */
  function textOf(upload: Upload, signal: AbortSignal) {
    // Each reading starts when the one before has ended. The caller gets the failure, but the
    // stored tail swallows it, or one unreadable file would make every later reading fail.
    const reading = lastReading.then(() => readStoredFile({ ...upload, path: uploads.pathOf(upload) }, signal));
    lastReading = reading.catch(() => undefined);
    return reading;
  }

  return new Hono()
    .get('/viewer', async (c) => {
      c.header('Content-Security-Policy', POLICY);
      const upload = uploads.findStored(fileKeyOf(c.req.query('url') ?? ''));
      if (!upload) return c.html(messagePage('Not found', 'This file is not stored here.'), 404);

      const { filename } = upload;
      const kind = fileKindOf(upload);
      if (kind === 'pdf') return c.html(pdfPage(filename, uploads.fileUrl(upload)));
      if (kind === 'audio') return c.html(recordingPage(filename, uploads.fileUrl(upload)));
      if (kind === 'image') return c.redirect(uploads.fileUrl(upload));
      try {
        return c.html(textPage(filename, (await textOf(upload, c.req.raw.signal)).text), 200, KEEP);
      } catch (error) {
        // Sent without KEEP, unlike the text, so the browser isn't told to hold on to a failure.
        return c.html(messagePage(filename, `This document can't be shown. ${reasonOf(error)}`));
      }
    })

    .get('/scripts/:name{[\\w-]+\\.m?js}', async (c) => {
      const name = c.req.param('name');
      // The viewer's own script lies beside this module, and other names are looked for where
      // unpdf resolves to. The route's pattern admits no slash, so a name can't lead out of either
      // folder.
      const folder =
        name === 'pdfPages.js' ? import.meta.dirname : dirname(createRequire(import.meta.url).resolve('unpdf'));
      const script = await readFile(join(folder, name)).catch(() => undefined);
      return script ? c.body(script, 200, { ...KEEP, 'Content-Type': 'text/javascript' }) : c.notFound();
    });
}
