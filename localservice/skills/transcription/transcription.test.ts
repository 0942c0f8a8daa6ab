import assert from 'node:assert/strict';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { test } from 'node:test';
import { piecesOf, SPEECH_RATE } from '../../models/hearing/pieces.ts';
import { temporaryFolder } from '../../testing/testServer.ts';
import { NOWHERE, startTestSite } from '../../testing/testSite.ts';
import { readCaptions } from './captions.ts';
import { linesOf, materialFrom, type HeardWords } from './lines.ts';
import type { Hole } from './mp3Frames.ts';
import { soundOf } from './sound.ts';
import { withSentencesJoined } from './transcribe.ts';

const RECORDINGS = join(import.meta.dirname, '../../testing/recordings');

for (const name of readdirSync(RECORDINGS)) {
  test(`the sound of ${name} is opened`, async () => {
    const blocks = await Array.fromAsync(soundOf(join(RECORDINGS, name)));
    const samples = blocks.flatMap((block) => [...block]);
    const loudness = Math.sqrt(samples.reduce((sum, sample) => sum + sample ** 2, 0) / samples.length);
    assert.ok(Math.abs(samples.length / SPEECH_RATE - 2.05) < 0.1, `${samples.length / SPEECH_RATE} s`);
    assert.ok(loudness > 3000 && loudness < 4500, `loudness ${loudness}`);
  });
}

test('what holds no sound says so', async () => {
  await assert.rejects(Array.fromAsync(soundOf(import.meta.filename)), /no sound/);
});

/** Stretches of sound, each as its loudness and its seconds. */
function* sound(...stretches: [loudness: number, seconds: number][]) {
  for (const [loudness, seconds] of stretches) yield new Int16Array(seconds * SPEECH_RATE).fill(loudness);
}

async function timesOf(after: number, ...stretches: [number, number][]) {
  const pieces = await Array.fromAsync(piecesOf(Readable.from(sound(...stretches)), after));
  return pieces.map(({ from, to, sound: { length } }) => {
    assert.equal(length - 44, Math.round(((to - from) * SPEECH_RATE) / 1000) * 2);
    return [from / 1000, to / 1000].map(Math.round);
  });
}

test('a recording is cut in its pauses, and goes on where it was', async () => {
  const talk: [number, number][] = [
    [3000, 24],
    [20, 1],
    [3000, 22],
    [10, 1],
    [3000, 12],
  ];
  const [first, ...others] = [
    [0, 24],
    [24, 47],
    [47, 60],
  ];
  assert.deepEqual(await timesOf(0, ...talk), [first, ...others]);
  assert.deepEqual(await timesOf(24_160, ...talk), others);
  assert.deepEqual(await timesOf(59_900, ...talk), []);
});

test('minutes of silence are heard by nobody', async () => {
  assert.deepEqual(await timesOf(0, [3000, 2], [5, 120], [3000, 2]), [
    [0, 20],
    [102, 124],
  ]);
});

const heard = (...parts: [text: string, from: number][]) =>
  parts.map(([text, from], index): HeardWords => ({ text, from, to: parts[index + 1]?.[1] ?? from + 1000 }));

test('a transcript has a line for each sentence, with its time', () => {
  const lines = linesOf(
    heard([' Rivers carry mud. Where they', 0], [' slow down,', 6000], [' a delta grows.', 8000], ['[Music]', 61_000]),
  );
  assert.deepEqual(lines, [
    { text: 'Rivers carry mud.', offset: 0 },
    { text: 'Where they slow down, a delta grows.', offset: 3857 },
  ]);
  assert.equal(materialFrom(lines), 'Rivers carry mud. Where they slow down, a delta grows.');
});

test('a sentence that was cut in its midst goes on, whatever full stop was heard there', () => {
  const words = heard(['Asterisk is an open source.', 0], ['full-featured PBX.', 3000], ['It is free.', 5000]);
  assert.deepEqual(
    linesOf(withSentencesJoined(words)).map(({ text }) => text),
    ['Asterisk is an open source full-featured PBX.', 'It is free.'],
  );
});

test('damage in the midst of an MP3 leaves silence, and a sign between what is heard before and behind it', async () => {
  const file = join(temporaryFolder(), 'talk.mp3');
  const whole = Buffer.concat(Array<Buffer>(20).fill(readFileSync(join(RECORDINGS, 'talk.mp3'))));
  const holes: Hole[] = [];
  const secondsOf = async (bytes: Buffer) => {
    writeFileSync(file, bytes);
    const blocks = await Array.fromAsync(soundOf(file, (hole) => holes.push(hole)));
    return blocks.reduce((sum, { length }) => sum + length, 0) / SPEECH_RATE;
  };
  const seconds = await secondsOf(whole);
  assert.deepEqual(holes, []);
  const left = await secondsOf(Buffer.from(whole).fill(0, whole.length / 4, whole.length / 2));
  assert.ok(Math.abs(left - seconds) < 0.5, `${left} of ${seconds} s`);
  const [{ from = 0, to = 0 } = {}] = holes;
  assert.ok(Math.abs(from / 1000 - seconds / 4) < 0.5 && Math.abs(to / 1000 - seconds / 2) < 0.5, `${from} to ${to}`);

  const lines = linesOf(heard(['Rivers carry', 0], ['a delta grows.', to]), holes);
  assert.deepEqual(lines, [
    { text: 'Rivers carry', offset: 0 },
    { text: '[…]', offset: from },
    { text: 'a delta grows.', offset: to },
  ]);
  assert.equal(materialFrom(lines), 'Rivers carry\n\na delta grows.');
});

test('a day of captions without a full stop holds nobody up', () => {
  const start = performance.now();
  const captions = heard(...Array.from({ length: 60_000 }, (_, at) => [`and so on to ${at}`, at] as [string, number]));
  const lines = linesOf(captions);
  assert.ok(lines.length > 5000);
  assert.match(lines.at(-1)!.text, /59999$/);
  assert.ok(performance.now() - start < 5000);
});

test('words without full stops are cut between two captions, and Japanese ones are not set apart', () => {
  const captions = heard(
    ...Array.from({ length: 40 }, (_, index) => [`and so on to ${index}`, index * 2000] as [string, number]),
  );
  const lines = linesOf(captions);
  assert.ok(lines.length > 2 && lines.every(({ text }) => text.length <= 200 && text.startsWith('and so on')));
  assert.equal(lines.map(({ text }) => text).join(' '), captions.map(({ text }) => text).join(' '));
  assert.deepEqual(
    lines.map(({ offset = 0 }) => offset % 2000),
    lines.map(() => 0),
  );
  assert.equal(
    materialFrom(linesOf(heard(['川は泥を運ぶ。', 0], ['海で三角州が', 3000], ['できる。', 5000]))),
    '川は泥を運ぶ。海で三角州ができる。',
  );
});

/** A site of videos. `tracks` are the languages of their captions, with "~" before those that a machine wrote. */
function videoSite(tracks: string[], events: object[], reason?: string) {
  return startTestSite((request, response) => {
    const captionTracks = tracks.map((track) => {
      const languageCode = track.replace('~', '');
      const kind = track === languageCode ? undefined : 'asr';
      const baseUrl = `https://www.youtube.com/api/timedtext?lang=${track}`;
      return { baseUrl, languageCode, kind, name: { simpleText: track }, vssId: track, isTranslatable: true };
    });
    const player = {
      playabilityStatus: { status: reason ? 'LOGIN_REQUIRED' : 'OK', reason },
      videoDetails: { videoId: 'aB3_-xYz012', title: 'Deltas' },
      captions: { playerCaptionsTracklistRenderer: { captionTracks } },
    };
    const { pathname, searchParams } = new URL(request.url ?? '', 'http://site');
    const words = [...events, { tStartMs: 9000, segs: [{ utf8: searchParams.get('lang') }] }];
    response.setHeader('Content-Type', 'application/json');
    response.end(JSON.stringify(pathname === '/api/timedtext' ? { events: words } : player));
  });
}

test('the captions of a video are read in the language that it speaks', async () => {
  const events = [
    { tStartMs: 0, dDurationMs: 60_000, id: 1 },
    { tStartMs: 400, dDurationMs: 3000, segs: [{ utf8: 'A delta' }, { utf8: ' grows', tOffsetMs: 300 }] },
    { tStartMs: 2000, dDurationMs: 10, aAppend: 1, segs: [{ utf8: '\n' }] },
  ];
  const trackOf = async (...tracks: string[]) => {
    const site = await videoSite(tracks, events);
    const { title, words } = await readCaptions('https://www.youtube.com/watch?v=aB3_-xYz012&t=9', {
      site,
      language: 'de',
    });
    assert.equal(title, 'Deltas');
    assert.deepEqual(words.slice(0, 2), [
      { text: 'A delta', from: 400, to: 700 },
      { text: ' grows', from: 700, to: 3400 },
    ]);
    return words.at(-1)?.text;
  };
  assert.equal(await trackOf('de', '~en', 'en-GB'), 'en-GB');
  assert.equal(await trackOf('de', '~en'), '~en');
  assert.equal(await trackOf('fr', 'de-AT'), 'de-AT');
  assert.equal(await trackOf('fr', 'es'), 'fr');
});

test('a video without captions says why it has none', async () => {
  const link = 'https://youtu.be/aB3_-xYz012';
  await assert.rejects(readCaptions(link, { site: await videoSite([], []) }), /no captions/);
  await assert.rejects(readCaptions(link, { site: await videoSite([], [], 'Private video') }), /Private video/);
  await assert.rejects(readCaptions(link, { site: NOWHERE }), /can't be reached/);
  await assert.rejects(readCaptions('https://www.youtube.com/@someone', {}), /no single video/);
});
