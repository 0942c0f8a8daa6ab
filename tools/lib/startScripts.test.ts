import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { joinScripts } from './startScripts.ts';

test('a module that was renamed stops the build, instead of being left out of the joined script', (t) => {
  const build = mkdtempSync(join(tmpdir(), 'kestova-'));
  t.after(() => rmSync(build, { recursive: true }));
  const folder = join(build, '_expo/static/js/web');
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'start-1a.js'), 'load(["/_expo/static/js/web/Cards-2b.js"]);\n');
  assert.throws(() => joinScripts(build, 'library', ['Cards', 'apiClient']), /holds apiClient\./);
});
