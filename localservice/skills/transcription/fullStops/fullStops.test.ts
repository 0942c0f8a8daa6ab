/*
 * Runs withFullStops and inSentences with a small taught model, with a damaged copy of it and with
 * no model folder. Pasted text goes through inSentences, which first decides whether it lacks its
 * full stops, while words with times go straight to withFullStops. The settings come from
 * settingWith, whose signal is never aborted, so what differs between runs is the model folder.
 */
import assert from 'node:assert/strict';
import { cpSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { openOwnModels } from '../../../models/ownModels/ownModels.ts';
import { temporaryFolder } from '../../../testing/testServer.ts';
import { linesOf, type HeardWords } from '../lines.ts';
import { inSentences, withFullStops } from './fullStops.ts';

/** It knows the words of this text by heart. */
const MODEL = join(import.meta.dirname, '../../../testing/fullStops');
const TAUGHT = 'rivers carry mud where they slow down a delta grows why so';
const PUNCTUATED = 'Rivers carry mud. Where they slow down, a delta grows. Why so?';

const settingWith = (folder?: string) => ({
  ownModels: openOwnModels(folder ? { folder } : undefined, ''),
  signal: new AbortController().signal,
});
const offline = settingWith();

const times = (count: number, text: string) => Array<string>(count).fill(text).join(' ');

/** As a site breaks its captions: where the line is full. */
const brokenAt = (width: number, text: string) => text.replace(new RegExp(`(.{1,${width}})(?: |$)`, 'g'), '$1\n');

test('a pasted transcript gets its signs and capitals from the model, however long it is', async () => {
  // Sixty times twelve words make 720, and the engine gets at most 100 at once, so sentences must
  // survive the seams between its parts.
  const pasted = brokenAt(30, times(60, TAUGHT));
  const read = await inSentences(pasted, settingWith(MODEL));
  assert.equal(read.replace(/\s+/g, ' '), times(60, PUNCTUATED));
  // Times are guessed at 65 ms a letter: 3539 characters last about 230 seconds, which falls into
  // four paragraphs of a minute.
  assert.ok(read.split('\n\n').length > 2, 'paragraphs');
  const timed = pasted.replace(/^(?=.)/gm, '0:07\n');
  assert.equal(await inSentences(timed, settingWith(MODEL)), read);
});

test('a damaged model is done without', async () => {
  const folder = temporaryFolder();
  cpSync(MODEL, folder, { recursive: true });
  writeFileSync(join(folder, 'model.int8.onnx'), 'no model');
  // Words timed by their letters show no long pause. "So" is an English opener and gives the rules
  // without a model a place to break.
  const pasted = brokenAt(30, times(10, `so ${TAUGHT}`));
  assert.equal(await inSentences(pasted, settingWith(folder)), await inSentences(pasted, offline));
});

const WORDS = 'the heart is a pump and its left half is the stronger one of the two';

// Different checks keep these. The note has 16 words, fewer than 40. The page has signs on two of
// every 19 words, above two percent. The poem has 135 words without a sign, but its lines average
// five words and none ends in an article or a joining word.
for (const [name, text] of Object.entries({
  poem: `${times(9, 'tyger tyger burning bright\nin the forests of the night\nwhat immortal hand or eye\n')}`,
  list: times(20, 'mitochondria\ncell wall\nouter membrane\nribosomes and vacuoles\n'),
  'list of phrasal verbs': times(9, 'look after\nrun out of\nput up with\ncome across\nlook forward to\n'),
  'list of irregular verbs': times(9, 'be was been\nhave had had\ndo did done\nget got got\n'),
  table: times(20, 'organ\theart\ttask\tpump blood\n'),
  code: times(20, 'for (const each of all) print(each);\n'),
  'page with headings': times(9, `## The heart\n\n${WORDS}.\n\n`),
  'short note': WORDS,
}))
  test(`a ${name} stays as it is`, async () => assert.equal(await inSentences(text, settingWith(MODEL)), text));

/** A word each 300 ms, and a breath of a second at each "|". */
function spoken(text: string) {
  let time = 0;
  return text.split(' ').flatMap((word): HeardWords[] => {
    // The bar moves the clock but yields no word, so the word before it is followed after 1300 ms
    // instead of 300.
    time += word === '|' ? 1000 : 300;
    return word === '|' ? [] : [{ text: word, from: time, to: time + 300 }];
  });
}

test('without the model, sentences end at long pauses and before words that open one', async () => {
  // The pause after "de" must not end a sentence: that is its fourth word, where six are the
  // least, and a preposition. "Entonces" has no pause before it and must open one all the same.
  const talk = [
    ...['la osmosis es el paso del agua por una membrana |', 'el agua pasa de | donde hay menos sal a donde hay más'],
    ...['entonces la célula se hincha y a veces revienta |', 'una membrana deja pasar el agua y no la sal |'],
    'esto se ve muy bien en una célula de la cebolla',
  ];
  const lines = linesOf(await withFullStops(spoken(talk.join(' ')), offline));
  assert.deepEqual(
    lines.map(({ text }) => text),
    [
      'La osmosis es el paso del agua por una membrana.',
      'El agua pasa de donde hay menos sal a donde hay más.',
      'Entonces la célula se hincha y a veces revienta.',
      'Una membrana deja pasar el agua y no la sal.',
      'Esto se ve muy bien en una célula de la cebolla.',
    ],
  );
});

test('what is written down with its signs stays as it was heard', async () => {
  const heard = [{ text: times(5, PUNCTUATED), from: 0, to: 9000 }];
  // Strict equality asks for the very same array, not a copy. Sixty words are enough to be
  // examined, but a third of them carry signs.
  assert.equal(await withFullStops(heard, settingWith(MODEL)), heard);
});
