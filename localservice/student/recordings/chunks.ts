/*
 * Keeps the pieces of a recording, each as a row in the database and a file in a folder. A piece
 * is announced under a signed address, stored when its bytes arrive there, and then committed in
 * place of any earlier one with its number. One number can therefore have a committed row and a
 * pending one side by side, and joining and the size limit look at the committed ones only. The
 * rows decide what counts, and the files follow them.
 */
import { createReadStream } from 'node:fs';
import { join } from 'node:path';
import { maxSizeForUpload, MIB } from '../../../src/contract/rules/uploadLimits.ts';
import type { Database } from '../../ground/database/database.ts';
import { failure } from '../../ground/failures.ts';
import { storageAddresses } from '../../ground/storage/addresses.ts';
import { newFileKey, openFileFolder } from '../../ground/storage/fileFolder.ts';
import { sweepFiles } from '../../ground/storage/sweepFiles.ts';
import type { Delivery } from '../../ground/storage/uploads.ts';

/** More than two days, at the app's pace of one in ten seconds. */
const MAX_CHUNKS = 20_000;

export type Session = { id: string; userId: string; mimeType: string; fileKey: string | null };
type Chunk = { key: string; size: number; isStored: number };

const SELECT = 'SELECT file_key AS key, size, is_stored AS isStored FROM recording_chunks';

const wrongAddress = () => failure(403, 'FORBIDDEN', 'This upload address is wrong or has expired');

/** The pieces of recordings. One is announced, arrives by PUT, and counts once it is committed. */
export function openChunks(setting: { db: Database; origin: string; dataFolder: string; secret: string }) {
  const { db } = setting;
  const folder = openFileFolder(join(setting.dataFolder, 'recordings'));
  const addresses = storageAddresses(setting.origin, setting.secret);

  // At most one row fits, because announce clears the pending row of a number before it adds
  // another, and commit clears the committed one.
  const find = ({ id }: Session, seq: number, isCommitted: 0 | 1) =>
    db.get<Chunk>(`${SELECT} WHERE session_id = ? AND is_committed = ? AND seq = ?`, id, isCommitted, seq);

  function remove(chunk: Chunk | undefined) {
    if (!chunk) return;
    // The row goes first. If removing the file fails, a file without a row is left, not a row that
    // points at nothing.
    db.run('DELETE FROM recording_chunks WHERE file_key = ?', chunk.key);
    folder.remove(chunk.key);
  }

  function refuseUnfit({ id, mimeType }: Session, seq: number, size: number) {
    // The chunk's own number is left out of the sum, since a new upload replaces it. With
    // committed sizes 4 and 6, sending chunk 1 again with 9 bytes counts as 4 + 9. SQLite's
    // total() gives 0 where no row fits, so the first chunk needs no special case.
    const { count, others } = db.get<{ count: number; others: number }>(
      `SELECT count(*) AS count, total(size) FILTER (WHERE seq != ?) AS others
       FROM recording_chunks WHERE session_id = ? AND is_committed = 1`,
      ...[seq, id],
    )!;
    const limit = maxSizeForUpload('study-set', mimeType);
    // With chunks 0 and 1 committed, the count is 2, so 0 and 1 can be replaced, 2 can be added,
    // and 3 would leave a gap.
    if (seq > count) throw failure(409, 'CHUNK_SEQ_OUT_OF_ORDER', `The next chunk is number ${count}`);
    if (seq >= MAX_CHUNKS) throw failure(413, 'MAX_CHUNKS_EXCEEDED', 'The recording has too many chunks');
    if (others + size > limit) throw failure(413, 'FILE_TOO_LARGE', `The recording is larger than ${limit / MIB} MB`);
  }

  return {
    /** Answers the address for the bytes. An earlier one of that chunk ends, so that a late PUT can't land on them. */
    announce(session: Session, seq: number, size: number) {
      refuseUnfit(session, seq, size);
      // Only the pending row goes. A committed chunk stays in force until its replacement is
      // committed.
      remove(find(session, seq, 0));
      const id = newFileKey();
      db.run(
        'INSERT INTO recording_chunks (file_key, session_id, seq, size) VALUES (?, ?, ?, ?)',
        id,
        session.id,
        seq,
        size,
      );
      return addresses.uploadUrl({ id, userId: session.userId, contentType: session.mimeType, size }, 'chunks');
    },

    async receive({ id, query, bytes }: Delivery) {
      const chunk = db.get<{ userId: string; contentType: string; size: number }>(
        `SELECT user_id AS userId, mime_type AS contentType, size
         FROM recording_chunks AS chunk JOIN recording_sessions ON id = session_id
         WHERE chunk.file_key = ? AND is_committed = 0`,
        id,
      );
      // User, type and size come from the row, so the signature is checked against what was
      // announced.
      if (!chunk || !addresses.allowsUpload({ id, ...chunk }, query)) throw wrongAddress();
      await folder.write(id, bytes, chunk.size);
      // While the bytes were being written, a newer announcement or the end of the session may
      // have deleted the row. Then no row is updated, and the file just written has to go too.
      if (db.run('UPDATE recording_chunks SET is_stored = 1 WHERE file_key = ?', id) === 0) {
        folder.remove(id);
        throw wrongAddress();
      }
    },

    /** May be repeated. */
    commit(session: Session, seq: number) {
      const [sent, earlier] = [find(session, seq, 0), find(session, seq, 1)];
      // A repeated commit finds only the committed row and changes nothing. If a pending row
      // exists as well, the call is about the replacement and goes on.
      if (!sent && earlier) return;
      if (!sent?.isStored) throw failure(409, 'UPLOAD_NOT_FOUND', `The bytes of chunk ${seq} have not arrived`);
      // Both changes happen together, so the old chunk is not lost unless the new one takes its
      // place. Its file is removed after the transaction, because a rollback would need it again.
      // Without an earlier chunk the key is null, which equals no row in SQL.
      db.transaction(() => {
        db.run('DELETE FROM recording_chunks WHERE file_key = ?', earlier?.key ?? null);
        db.run('UPDATE recording_chunks SET is_committed = 1 WHERE file_key = ?', sent.key);
      });
      if (earlier) folder.remove(earlier.key);
    },

    /** The committed chunks in their order. They are read as they are asked for. */
    join({ id }: Session) {
      // The list is fixed here, but a file is opened only when the reader gets to it. The files
      // must stay until the bytes have been read.
      const chunks = db.all<Chunk>(`${SELECT} WHERE session_id = ? AND is_committed = 1 ORDER BY seq`, id);
      async function* read(): AsyncIterable<Uint8Array> {
        for (const { key } of chunks) yield* createReadStream(folder.pathOf(key));
      }
      return { size: chunks.reduce((sum, { size }) => sum + size, 0), bytes: read() };
    },

    removeAllOf(sessionId: string) {
      const chunks = db.all<Chunk>(`${SELECT} WHERE session_id = ?`, sessionId);
      db.run('DELETE FROM recording_chunks WHERE session_id = ?', sessionId);
      for (const { key } of chunks) folder.remove(key);
    },

    sweep: (now: number) => sweepFiles(db, folder, 'recording_chunks', now),
  };
}
