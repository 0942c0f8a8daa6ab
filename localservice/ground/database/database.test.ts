/*
 * Damages a sound database file in several ways and expects openDatabase to refuse each with a
 * message that names the file, without changing a byte of it.
 */
import assert from 'node:assert/strict';
import { mkdtempDisposableSync, readFileSync, truncateSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { openDatabase } from './database.ts';

const PAGE = 4096;

test('a damaged database is named and left as it is, also where only one of its pages is damaged', () => {
  using folder = mkdtempDisposableSync(join(tmpdir(), 'kestova-'));
  const file = join(folder.path, 'kestova.db');
  const db = openDatabase(file);
  db.exec('CREATE TABLE notes (text TEXT)');
  for (let note = 0; note < 500; note++) db.run('INSERT INTO notes VALUES (?)', `${note} `.repeat(20));
  db.close();
  const sound = readFileSync(file);
  // Makes sure that the page emptied below, bytes 20480 to 24575, lies well inside the file.
  assert.ok(sound.length > 10 * PAGE);

  const damages: Record<string, () => void> = {
    'another file': () => writeFileSync(file, 'My notes'.repeat(PAGE)),
    'cut short': () => truncateSync(file, sound.length / 2),
    'one empty page': () => writeFileSync(file, Buffer.from(sound).fill(0, 5 * PAGE, 6 * PAGE)),
  };
  for (const [name, damage] of Object.entries(damages)) {
    // Each damage starts from the sound bytes, so none builds on the one before.
    writeFileSync(file, sound);
    damage();
    const bytes = readFileSync(file);
    assert.throws(
      () => openDatabase(file),
      ({ message }: Error) => message.startsWith(`${file} is damaged`),
      name,
    );
    assert.ok(readFileSync(file).equals(bytes), name);
  }

  // The same bytes open again when whole, so it was the damage that was refused.
  writeFileSync(file, sound);
  openDatabase(file).close();
});
