import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Database } from './database.ts';

const MIGRATIONS = join(import.meta.dirname, 'migrations');

/** Runs the numbered scripts that this database hasn't seen, in order, each in a transaction of its own. */
export function migrate(db: Database, folder = MIGRATIONS) {
  db.exec('CREATE TABLE IF NOT EXISTS migrations (name TEXT PRIMARY KEY) STRICT');
  const applied = new Set(db.all<{ name: string }>('SELECT name FROM migrations').map(({ name }) => name));
  const pending = readdirSync(folder).filter((name) => name.endsWith('.sql') && !applied.has(name));

  for (const name of pending.sort()) {
    try {
      db.transaction(() => {
        db.exec(readFileSync(join(folder, name), 'utf8'));
        db.run('INSERT INTO migrations (name) VALUES (?)', name);
      });
    } catch (cause) {
      throw new Error(`The migration ${name} failed and was taken back.`, { cause });
    }
  }
}
