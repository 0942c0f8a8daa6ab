import type { Database } from '../../ground/database/database.ts';
import type { HeardWords } from './lines.ts';

export type HeardPieces = ReturnType<typeof heardPiecesOf>;

/** What has been heard of a recording so far. It outlasts a restart and a failure, so that the next try goes on there. */
export function heardPiecesOf(db: Database, fileKey: string) {
  return {
    read() {
      const rows = db.all<{ endsAt: number; words: string; language: string | null }>(
        'SELECT ends_at AS endsAt, words, language FROM heard_pieces WHERE file_key = ? ORDER BY ends_at',
        fileKey,
      );
      const last = rows.at(-1);
      const words = rows.flatMap((row) => JSON.parse(row.words) as HeardWords[]);
      return { until: last?.endsAt ?? 0, language: last?.language ?? undefined, words };
    },

    add: (endsAt: number, words: HeardWords[], language?: string) =>
      db.run(
        'INSERT OR REPLACE INTO heard_pieces (file_key, ends_at, words, language) VALUES (?, ?, ?, ?)',
        ...[fileKey, endsAt, JSON.stringify(words), language ?? null],
      ),

    forget: () => db.run('DELETE FROM heard_pieces WHERE file_key = ?', fileKey),
  };
}
