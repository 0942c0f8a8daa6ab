import { basename, dirname, join } from 'node:path';
import type { DatabaseSync } from 'node:sqlite';

const NOT_A_DATABASE = 26;
const CORRUPT = 11;

/**
 * What is wrong with a database, if anything. Each page is looked at, which takes a second for a gigabyte: one that is
 * damaged only in part would otherwise go on taking writes.
 */
export function damageIn(connection: DatabaseSync) {
  const [finding] = Object.values(connection.prepare('PRAGMA quick_check(1)').get() ?? {});
  return finding === 'ok' ? undefined : String(finding).replace(/^\*.*\*\n/, '');
}

/** SQLite tells the kind of an error in the lowest byte. */
export function isDamage(error: unknown) {
  const code = Number((error as { errcode?: number }).errcode) & 0xff;
  return code === NOT_A_DATABASE || code === CORRUPT;
}

export function damaged(file: string, finding: string) {
  const [folder, name] = [dirname(file), basename(file)];
  const aside = join(folder, 'damaged');
  return new Error(`${file} is damaged: ${finding.replaceAll(/\s+/g, ' ')}

Nothing was deleted. This way on loses nothing:
  1. Make the folder ${aside}
     and move ${name} there, with ${name}-wal and ${name}-shm if they exist.
  2. Put your last copy of ${name} in its place. Without one, SQLite's own tool saves what can still be read:
     sqlite3 "${join(aside, name)}" .dump | sed "s/^ROLLBACK; .*/COMMIT;/" | sqlite3 "${file}"
  3. Start Kestova again. Where there is no ${name}, it begins an empty one, and for 30 days it keeps all other
     files that belong to the old one.`);
}
