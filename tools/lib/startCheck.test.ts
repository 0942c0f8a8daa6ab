import assert from 'node:assert/strict';
import { test } from 'node:test';
import { describeStartIntruders } from './startCheck.ts';

/** Each file with the positions of those that it imports. */
function intrudersOf(...start: [file: string, ...imports: number[]][]) {
  const report = describeStartIntruders(start.map(([file, ...imports], id) => ({ id, file, imports })));
  return report?.split('\n').filter((line) => /imported by|could not be read/.test(line));
}

test('listed files and packages pass, with whatever those packages need', () => {
  const intruders = intrudersOf(
    ['index.ts', 1],
    ['src/shell/App.tsx', 2],
    ['node_modules/@react-navigation/native/lib/index.js', 3],
    ['node_modules/nanoid/index.js'],
  );
  assert.equal(intruders, undefined);
});

test('an unlisted folder or package is named once, where it gets in', () => {
  const intruders = intrudersOf(
    ['index.ts', 1],
    ['src/shell/App.tsx', 2, 4, 5],
    ['src/ui/richText/FormattedContent.tsx', 3],
    ['node_modules/unified/index.js'],
    ['node_modules/expo-audio/build/index.js'],
    ['node_modules/expo-audio/build/Audio.js'],
  );
  assert.deepEqual(intruders, [
    '  src/ui/richText/FormattedContent.tsx, imported by src/shell/App.tsx',
    '  expo-audio, imported by src/shell/App.tsx',
  ]);
});

test('a bundle that cannot be read does not pass', () => {
  assert.equal(intrudersOf()?.length, 1);
});
