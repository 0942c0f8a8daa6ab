import assert from 'node:assert/strict';
import { test } from 'node:test';
import { photoFile } from '../../../../../testing/testFiles.ts';
import { photoFrom } from '../recognition.ts';
import { withLatinWords } from './latinWords.ts';

const BASE = { has_baseline: true, x0: 0, y0: 0, x1: 0, y1: 0 };
const ROW = { rowHeight: 40, descenders: 8, ascenders: 8 };

/** Each word is drawn in a line of its own, and the engine has read it with some confidence. */
async function readWith(words: [drawn: string, read: string, confidence: number][]) {
  const { jpeg, width, height } = await photoFile(words.map(([drawn]) => drawn).join('\n'));
  const high = (height - 160) / words.length;
  const line = {
    baseline: BASE,
    rowAttributes: ROW,
    bbox: { x0: 80, x1: width - 80, y0: 80, y1: height - 80 },
    words: words.map(([, text, confidence], at) => ({
      text,
      confidence,
      bbox: { x0: 80, x1: width - 80, y0: 80 + at * high, y1: 80 + (at + 1) * high },
    })),
  };
  return (await withLatinWords(line, await photoFrom(jpeg))).words.map(({ text }) => text).join('');
}

test('Latin words among those in another script are read as such, and all others as they were', async () => {
  const cases = [
    [
      'Korean',
      [
        ['DBMS', '0805', 60],
        ['-', '는 ', 95],
      ],
      'DBMS는 ',
    ],
    [
      'Ukrainian',
      [
        ['float', 'Поаї ', 59],
        ['-', 'це ', 96],
      ],
      'float це ',
    ],
    ['a word that looks Latin', [['HOC', 'нос ', 95]], 'нос '],
    ['a figure of which the box has a part', [['6000', '16000 ', 90]], '16000 '],
    [
      'Arabic',
      [
        ['Over)', '017©83 ', 60],
        ['(Voice', '©016/ ', 61],
        ['-', 'نظام ', 95],
      ],
      '(Voice Over) نظام ',
    ],
    [
      'a full stop in Arabic',
      [
        ['.WaveNet', '10/31/6106. ', 46],
        ['-', 'نظام ', 95],
      ],
      'WaveNet. نظام ',
    ],
  ] as const;
  for (const [name, words, text] of cases) assert.equal(await readWith(words.map((word) => [...word])), text, name);
});
