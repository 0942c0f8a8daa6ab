import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { changesIn } from '../lib/kept.ts';
import { fileOf, KEPT, readMaterial, TEXTS, writtenFrom } from './written.ts';

test('what lies in the repository is what the rules write from its texts', async () => {
  const changes: string[] = [];
  for (const file of readdirSync(TEXTS)) {
    const material = await readMaterial(join(TEXTS, file));
    changes.push(...changesIn(fileOf(KEPT, file), writtenFrom(material)).map((line) => `${file} ${line}`));
  }
  assert.equal(
    changes.join('\n'),
    '',
    `What the rules write has changed in ${changes.length} lines. If that is for the better, "npm run items" writes them anew:\n${changes.join('\n')}`,
  );
});
