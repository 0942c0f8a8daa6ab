import assert from 'node:assert/strict';
import { test } from 'node:test';
import { changesIn } from '../lib/kept.ts';
import { DOCUMENTS, keptOf, readingOf } from './reading.ts';

test('what lies in the repository is what is read of its documents and photos', async () => {
  const changes: string[] = [];
  for (const name of DOCUMENTS)
    changes.push(...changesIn(keptOf(name), await readingOf(name)).map((line) => `${name} ${line}`));
  assert.equal(
    changes.join('\n'),
    '',
    `What is read has changed in ${changes.length} lines. If that is for the better, "npm run reads" writes them anew:\n${changes.join('\n')}`,
  );
});
