import assert from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { copyFileSync, mkdirSync, symlinkSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { test } from 'node:test';
import { temporaryFolder } from '../localservice/testing/testServer.ts';
import { ROOT } from './lib/folders.ts';

/** A small house that breaks each arrow once: file, what it imports, the rule that must object. */
const HOUSE: [file: string, imports: string, rule?: string][] = [
  ['src/shell/App.ts', '@/features/library/list'],
  ['src/features/library/list.ts', '@/features/account/user'],
  ['src/features/library/card.ts', '@/shell/App', 'features-imports-only-from-below'],
  ['src/features/library/share.ts', 'expo-sharing', 'device-sdks-only-in-platform'],
  ['src/features/account/user.ts', '@/service/api'],
  ['src/features/account/avatar.ts', '@/features/library/list', 'account-imports-only-earlier-features'],
  ['src/features/account/user.test.ts', '@/features/library/list', 'account-imports-only-earlier-features'],
  ['src/features/games/dice.ts', '@/ui/button', 'every-feature-has-its-place'],
  ['src/ui/button.ts', '@/platform/sharing'],
  ['src/ui/header.ts', '@/features/library/list', 'ui-imports-only-from-below'],
  ['src/ui/loop.ts', '@/ui/loopBack', 'no-cycles'],
  ['src/ui/loopBack.ts', '@/ui/loop'],
  ['src/service/api.ts', '@/ui/button', 'service-imports-only-from-below'],
  ['src/core/events.ts', '@/service/api', 'core-imports-only-from-below'],
  ['src/contract/limits.ts', '@/platform/sharing', 'contract-stands-alone'],
  ['src/platform/sharing.ts', 'expo-sharing'],
  ['src/platform/files.ts', '@/contract/limits', 'platform-stands-alone'],
  ['localservice/student/library/sets.ts', '../../ground/failures.ts'],
  ['localservice/student/accounts/user.ts', '../library/sets.ts', 'student-accounts-imports-only-earlier-rooms'],
  ['localservice/skills/marking/marks.ts', '../../student/library/sets.ts', 'skills-imports-only-from-below'],
  ['localservice/skills/marking/marks.test.ts', '../../student/library/sets.ts'],
  ['localservice/skills/dancing/steps.ts', '../../ground/failures.ts', 'every-room-has-its-place'],
  ['localservice/ground/failures.ts', '../../src/contract/codes.ts'],
  ['src/contract/codes.ts', './limits'],
];

test('the import rules object to every arrow that points the wrong way, and to no other', () => {
  const folder = temporaryFolder();
  for (const [file, imports] of HOUSE) {
    mkdirSync(dirname(join(folder, file)), { recursive: true });
    writeFileSync(join(folder, file), `import '${imports}';`);
  }
  for (const file of ['.dependency-cruiser.cjs', 'tsconfig.json']) copyFileSync(join(ROOT, file), join(folder, file));
  symlinkSync(join(ROOT, 'node_modules'), join(folder, 'node_modules'), 'junction');

  const { stdout } = spawnSync('depcruise src localservice --output-type json', {
    cwd: folder,
    encoding: 'utf8',
    shell: true,
  });
  const { summary } = JSON.parse(stdout) as { summary: { violations: { from: string; rule: { name: string } }[] } };

  assert.deepEqual(
    summary.violations.map(({ from, rule }) => `${from} ${rule.name}`).sort(),
    HOUSE.flatMap(([file, , rule]) => (rule ? [`${file} ${rule}`] : [])).sort(),
  );
});
