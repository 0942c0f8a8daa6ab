import type { Database } from '../database/database.ts';
import type { HeardWords } from './lines.ts';

export type HeardPieces = ReturnType<typeof heardPiecesOf>;

/** What has been heard of a recording so far. It outlasts a restart and a failure, so that the next try goes on there. */
export function heardPiecesOf(db: Database, fileKey: string) {
  return {
    read() {
      const rows = db.all<{ endsAt: number; words: string }>(
        'SELECT ends_at AS endsAt, words FROM heard_pieces WHERE file_key = ? ORDER BY ends_at',
        fileKey,
      );
      return { until: rows.at(-1)?.endsAt ?? 0, words: rows.flatMap(({ words }) => JSON.parse(words) as HeardWords[]) };
    },

    add: (endsAt: number, words: HeardWords[]) =>
      db.run(
        'INSERT OR REPLACE INTO heard_pieces (file_key, ends_at, words) VALUES (?, ?, ?)',
        ...[fileKey, endsAt, JSON.stringify(words)],
      ),

    forget: () => db.run('DELETE FROM heard_pieces WHERE file_key = ?', fileKey),
  };
}
