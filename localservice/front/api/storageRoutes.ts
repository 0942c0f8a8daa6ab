import { createReadStream } from 'node:fs';
import { Readable } from 'node:stream';
import { ORPCError } from '@orpc/server';
import { Hono, type Context } from 'hono';
import { errorBody, notFound } from '../../ground/failures.ts';
import { byteRange } from '../../ground/storage/byteRange.ts';
import type { Service } from '../../student/service.ts';

/** Files share the app's origin. Without these, an uploaded page would run with the session of whoever opens it. */
const INERT = { 'X-Content-Type-Options': 'nosniff', 'Content-Security-Policy': 'sandbox' };

function sendFile(c: Context, file: { path: string; size: number; contentType: string }) {
  const range = byteRange(c.req.header('Range'), file.size);
  if (range === 'unsatisfiable') return c.body(null, 416, { ...INERT, 'Content-Range': `bytes */${file.size}` });

  const { start, end } = range === 'whole' ? { start: 0, end: file.size - 1 } : range;
  const headers = {
    ...INERT,
    'Content-Type': file.contentType,
    'Content-Length': String(end - start + 1),
    'Accept-Ranges': 'bytes',
    'Cache-Control': 'private, max-age=3600',
    ...(range !== 'whole' && { 'Content-Range': `bytes ${start}-${end}/${file.size}` }),
  };
  const body = c.req.method === 'HEAD' ? null : Readable.toWeb(createReadStream(file.path, { start, end }));
  return new Response(body as ReadableStream | null, { status: range === 'whole' ? 200 : 206, headers });
}

/** No route asks for a session: the address itself is the right, and a phone's image views send no cookie. */
export function storageRoutes({ uploads, podcasts, recordings }: Service) {
  return new Hono()
    .put('/:place{uploads|chunks}/:id', async (c) => {
      const delivery = {
        id: c.req.param('id'),
        query: c.req.query(),
        contentType: c.req.header('Content-Type'),
        contentLength: c.req.header('Content-Length'),
        bytes: c.req.raw.body ?? Readable.from([]),
      };
      await (c.req.param('place') === 'chunks' ? recordings.receiveChunk(delivery) : uploads.receive(delivery));
      return c.body(null, 200);
    })

    .get('/files/:key/*', (c) => {
      const upload = uploads.findStored(c.req.param('key'));
      if (!upload) throw notFound('File', 'FILE_NOT_FOUND');
      return sendFile(c, { ...upload, path: uploads.pathOf(upload) });
    })

    .get('/podcasts/:setId/:name', (c) =>
      sendFile(c, podcasts.audioAt(c.req.param('setId'), c.req.param('name'), c.req.query())),
    )

    .all('*', () => {
      throw notFound('File', 'FILE_NOT_FOUND');
    })

    .onError((error, c) => {
      if (error instanceof ORPCError) return Response.json(errorBody(error), { status: error.status });
      // A sender that went away in the middle of a file is no fault of the service.
      if (!c.req.raw.signal.aborted) console.error('ERROR - Storage failed:', error);
      return c.json(errorBody({ code: 'SERVER_ERROR', message: 'The storage failed' }), 500);
    });
}
