/*
 * Runs migrations from a temporary folder against a database in memory, first with a script that
 * fails halfway, then with that script mended.
 */
import assert from 'node:assert/strict';
import { mkdtempDisposableSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { openDatabase } from './database.ts';
import { migrate } from './migrate.ts';

test('a migration runs once, and one that fails leaves nothing behind', () => {
  using folder = mkdtempDisposableSync(join(tmpdir(), 'kestova-'));
  const db = openDatabase(':memory:');
  const script = (name: string, sql: string) => writeFileSync(join(folder.path, name), sql);
  const notes = () => db.all<{ text: string }>('SELECT text FROM notes').map(({ text }) => text);

  script('001-notes.sql', "CREATE TABLE notes (text TEXT); INSERT INTO notes VALUES ('first')");
  // The first insert works and the second names no table, so a missing "half" proves that the
  // whole script was undone.
  script('002-more.sql', "INSERT INTO notes VALUES ('half'); INSERT INTO nowhere VALUES (1)");
  assert.throws(() => migrate(db, folder.path), /002-more\.sql/);
  assert.deepEqual(notes(), ['first']);

  script('002-more.sql', "INSERT INTO notes VALUES ('second')");
  // The failed script gets another run, while the first is skipped: its CREATE TABLE would throw.
  migrate(db, folder.path);
  assert.deepEqual(notes(), ['first', 'second']);
});
