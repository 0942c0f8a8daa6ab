/*
 * Leads a recording session from its start through its chunks to one stored upload, and deletes it
 * on request or after long silence. Calls that name a user and a session go through one of three
 * visits, built on each other, which check the owner, renew the time last seen and refuse what
 * doesn't fit the session's state. A file key in the session's row marks it as finalized. Joinings
 * under way are known only to a map in memory.
 */
import type { RecordingMimeType } from '../../../src/contract/constants.ts';
import type { Database } from '../../ground/database/database.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import { failure, notFound } from '../../ground/failures.ts';
import { fileKeyOf } from '../../ground/storage/addresses.ts';
import type { Delivery, Uploads } from '../../ground/storage/uploads.ts';
import { openChunks, type Session } from './chunks.ts';

/** The service may have been off for a while, or without its database, and a lecture can't be recorded again. */
const KEEP_SILENT_MS = 30 * 24 * 60 * 60_000;

/**
 * The wide type allows a look-up by the plain string from the database, while `satisfies` makes
 * the type check fail if a recording type has no extension.
 */
const EXTENSIONS: Record<string, string> = {
  'audio/webm': 'webm',
  'audio/ogg': 'ogg',
  'application/ogg': 'ogg',
  'audio/mp4': 'm4a',
  'audio/mpeg': 'mp3',
  'audio/aac': 'aac',
} satisfies Record<RecordingMimeType, string>;

type Setting = { db: Database; uploads: Uploads; origin: string; dataFolder: string; secret: string };

export type Recordings = ReturnType<typeof openRecordings>;

const closed = () => failure(409, 'RECORDING_SESSION_CLOSED', 'This recording has been finalized');

/** Lectures that arrive while they are recorded. A finalized one is an upload like any other, and outlives its session. */
export function openRecordings(setting: Setting) {
  const { db, uploads } = setting;
  const chunks = openChunks(setting);
  const finalizing = new Map<string, Promise<string>>();

  /** Every call about a session keeps it alive. */
  function visit(userId: string, id: string) {
    // One statement both checks the owner and renews the time. A foreign id and an unknown one
    // update no row alike, so a caller can't tell them apart.
    const session = db.get<Session>(
      `UPDATE recording_sessions SET last_seen_at = ? WHERE id = ? AND user_id = ?
       RETURNING id, user_id AS userId, mime_type AS mimeType, file_key AS fileKey`,
      ...[Date.now(), id, userId],
    );
    if (!session) throw notFound('Recording session', 'RECORDING_SESSION_NOT_FOUND');
    return session;
  }

  function visitSettled(userId: string, id: string) {
    const session = visit(userId, id);
    // A joining reads the chunk files as it goes, so neither a new commit nor a deletion may
    // change them meanwhile. finalize uses the plain visit instead, because a second caller may
    // wait for the same result.
    if (finalizing.has(id)) throw failure(409, 'RECORDING_SESSION_FINALIZING', 'This recording is being finalized');
    return session;
  }

  function visitOpen(userId: string, id: string) {
    const session = visitSettled(userId, id);
    if (session.fileKey) throw closed();
    return session;
  }

  async function joinChunks(session: Session) {
    const { size, bytes } = chunks.join(session);
    // This also covers chunks that were announced or stored but not committed, since the size
    // counts only committed ones.
    if (size === 0) throw failure(409, 'NO_RECORDING_CHUNKS', 'Nothing has been recorded');
    const filename = `recording_${Date.now()}.${EXTENSIONS[session.mimeType]}`;
    const file = { filename, contentType: session.mimeType, size };
    const fileUrl = await uploads.store(session.userId, file, bytes, 'study-set');
    // The key is written once the upload is stored and before the chunks go. If storing fails, the
    // session stays open with its chunks and can be finalized again.
    db.run('UPDATE recording_sessions SET file_key = ? WHERE id = ?', fileKeyOf(fileUrl) ?? null, session.id);
    chunks.removeAllOf(session.id);
    return fileUrl;
  }

  // Takes just an id, so it serves a visited session as well as the bare rows of removeAllOf.
  function remove({ id }: { id: string }) {
    chunks.removeAllOf(id);
    db.run('DELETE FROM recording_sessions WHERE id = ?', id);
  }

  return {
    start(userId: string, mimeType: RecordingMimeType) {
      const id = newObjectId();
      db.run(
        'INSERT INTO recording_sessions (id, user_id, mime_type, last_seen_at) VALUES (?, ?, ?, ?)',
        ...[id, userId, mimeType, Date.now()],
      );
      return id;
    },

    announceChunk: (userId: string, id: string, seq: number, size: number) =>
      chunks.announce(visitOpen(userId, id), seq, size),
    receiveChunk: (delivery: Delivery) => chunks.receive(delivery),
    commitChunk: (userId: string, id: string, seq: number) => chunks.commit(visitOpen(userId, id), seq),
    keepAlive: (userId: string, id: string) => void visit(userId, id),

    /** Answers the address of the whole recording, and the same again to a caller whose answer was lost. */
    async finalize(userId: string, id: string) {
      const session = visit(userId, id);
      if (session.fileKey) {
        const upload = uploads.findStored(session.fileKey);
        // The session outlived its upload. Its chunks were removed after joining, so the recording
        // can't be put together again.
        if (!upload) throw closed();
        return uploads.fileUrl(upload);
      }
      // Nothing is awaited between the look-up and the entry in the map, so two calls can't both
      // start a joining. The entry is removed after a failure too, which lets a later call try
      // again. `finally` runs after the entry is made, even if joinChunks fails at once.
      const joining = finalizing.get(id) ?? joinChunks(session).finally(() => finalizing.delete(id));
      finalizing.set(id, joining);
      return joining;
    },

    delete: (userId: string, id: string) => remove(visitSettled(userId, id)),

    removeAllOf(userId: string) {
      db.all<{ id: string }>('SELECT id FROM recording_sessions WHERE user_id = ?', userId).forEach(remove);
    },

    /** Deletes the sessions that nobody has called about for 30 days. */
    sweep(now = Date.now()) {
      // A session last seen 29 days before `now` stays, and one last seen 31 days before goes.
      db.run('DELETE FROM recording_sessions WHERE last_seen_at < ?', now - KEEP_SILENT_MS);
      chunks.sweep(now);
    },
  };
}
