import { extractDomain } from '@/features/solve/resources/links';
import {
  sourceFileExtension,
  sourceFileName,
  sourceUrls,
  youtubeVideoId,
} from '@/features/studyset/sources/rules/sourceAddresses';
import { formatAddedDate } from '@/features/studyset/sources/rules/sourceLabels';
import { countWords, passagesOf } from '@/features/studyset/sources/rules/sourceText';
import { transcriptLines, transcriptText } from '@/features/studyset/sources/rules/transcript';

const ID = 'aB3_-xYz012';

test('an address without a scheme is a web address', () => {
  expect(sourceUrls({ sourceUrl: '' })).toEqual([]);
  expect(sourceUrls({ sourceUrl: 'WWW.Example.org/a' }).map(extractDomain)).toEqual(['example.org']);
  expect(sourceUrls({ sourceUrl: ['FTP://a/b', 'javascript:x'] })).toEqual(['FTP://a/b', 'https://javascript:x']);
});

test.each([
  [`https://youtu.be/${ID}?t=30`, ID],
  [`https://music.youtube.com/anything?list=1&v=${ID}`, ID],
  [`https://www.youtube-nocookie.com/embed/${ID}`, ID],
  [`https://m.youtube.com/live/${ID}`, ID],
  [`https://youtube.com/embed/${ID}?v=`, null],
  [`https://youtube.com/EMBED/${ID}`, null],
  [`https://youtu.be/${ID}3`, null],
  [`https://www.m.youtube.com/watch?v=${ID}`, null],
  [`https://youtube.com.example.org/watch?v=${ID}`, null],
  ['no address', null],
])('the video of %s is %s', (url, id) => {
  expect(youtubeVideoId(url)).toBe(id);
});

test.each([
  ['%E2%82%AC_notes__final.PDF?x=a.b', '€ notes final', 'pdf'],
  ['v1.2/archive.tar.gz', 'archive.tar', 'gz'],
  ['v1.2/plain', 'plain', ''],
  ['0A1B2C3D-0000-4000-8000-123456789abc.pdf', null, 'pdf'],
  ['_.png', null, 'png'],
  ['cut%E2%82.doc', null, 'doc'],
  ['folder/', null, ''],
])('the file at %s is called %j and is a %j', (path, name, extension) => {
  const url = `https://files.example/${path}`;
  expect([sourceFileName(url), sourceFileExtension(url)]).toEqual([name, extension]);
});

test.each([
  [[{ text: ' a ' }, null, { text: '' }, { text: 'b' }], 3, 'a b'],
  ['[1, {"text": "a", "offset": 5}]', 1, 'a'],
  ['[]', 0, ''],
  [' {"text": "a"} ', 1, '{"text": "a"}'],
  [' \n', 0, ''],
  [7, 0, ''],
])('the transcript %j has %i lines', (content, count, text) => {
  const lines = transcriptLines(content);
  expect([lines.length, transcriptText(lines)]).toEqual([count, text]);
});

test('dates and counts', () => {
  const dates = ['2026-03-05T12:00', '2024-03-05T12:00'];
  expect(dates.map((date) => formatAddedDate(date, 'en', new Date(2026, 5)))).toEqual(['Mar 5', 'Mar 5, 2024']);
  expect([' \n', 'one  two\nthree'].map(countWords)).toEqual([0, 3]);
});

test('a long text is cut into passages without losing a character', () => {
  const text = `${'A sentence. '.repeat(100)}\n\n`.repeat(20);
  expect(passagesOf(text).length).toBeGreaterThan(5);
  expect(passagesOf(text).join('\n')).toBe(text);
});
