import assert from 'node:assert/strict';
import { test } from 'node:test';
import { ESLint } from 'eslint';
import { ROOT } from './lib/folders.ts';

const eslint = new ESLint({
  cwd: ROOT,
  // These files don't exist, so there are no types to load for them.
  overrideConfig: { languageOptions: { parserOptions: { projectService: false, project: false } } },
  ruleFilter: ({ ruleId }) => ruleId.startsWith('no-restricted-'),
});

const LACKING = [
  'cards.toSorted();',
  'cards?.toSorted();',
  'Array.fromAsync(stream);',
  'new Intl.Segmenter();',
  'const { RelativeTimeFormat } = Intl;',
  'crypto.randomUUID();',
  'globalThis.crypto.getRandomValues(bytes);',
  'sessionStorage.clear();',
];
const ONLY_NODE = ["Buffer.from('cards');", 'process.cwd();'];
const PRESENT = ['[...cards].sort();', 'Array.from(cards);', 'new Intl.NumberFormat();', 'new Intl.PluralRules();'];
const LINES = [...LACKING, ...ONLY_NODE, ...PRESENT];

const FILES: [file: string, refused: string[]][] = [
  ['src/features/study/deck.tsx', [...LACKING, ...ONLY_NODE]],
  ['src/core/clock.ts', [...LACKING, ...ONLY_NODE]],
  ['src/contract/rules/order.ts', [...LACKING, ...ONLY_NODE]],
  ['src/platform/media/player.native.ts', [...LACKING, ...ONLY_NODE]],
  ['src/platform/media/player.web.ts', ONLY_NODE],
  ['src/features/study/deck.test.tsx', []],
  ['localservice/writing/cards.ts', []],
];

for (const [filePath, refused] of FILES) {
  test(`${filePath} ${refused.length > 0 ? 'may not' : 'may'} use what a phone's script engine lacks`, async () => {
    const [result] = await eslint.lintText(LINES.join('\n'), { filePath });
    assert.deepEqual(
      result?.messages.map(({ line, fatal, message }) => (fatal ? message : LINES[line - 1])),
      refused,
    );
  });
}
