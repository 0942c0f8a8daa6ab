import { spokenIn } from './lines.ts';

/** "0:07", "[00:01:12]", "(0:07)" */
const TIME = /^\s*[[(]?\d{1,2}:\d{2}(?::\d{2})?[\])]?(?=\s|$)/;
/** "00:00:04,000 --> 00:00:06,500 align:start" */
const SUBTITLED = /^\s*[\d:]+[.,]\d{3}(?: --> |,)[\d:]+[.,]\d{3}.*/;
/** What a file of subtitles puts above its times. */
const NUMBER = /^\s*\d*\s*$|^\ufeff?WEBVTT|^(?:Kind|Language): /;
const MARKS = /<[^<>]{1,40}>|\{\\[^{}]{1,20}\}/g;
const SPEAKER = /^\p{Lu}[^:.?!]{0,30}: /u;
const TIMED_SHARE = 0.3;

/** What is said in a recording, put together from captions, which break where time was up. */
export function withoutTimes(lines: string[]): string[] {
  const time = lines.some((line) => SUBTITLED.test(line)) ? SUBTITLED : TIME;
  const timed = lines.filter((line) => time.test(line));
  // A timetable begins later.
  const isTranscript = /^\D*0?0:/.test(timed[0] ?? '') && timed.length > lines.filter(Boolean).length * TIMED_SHARE;
  if (time === TIME && !isTranscript) return lines;

  const start = lines.indexOf(timed[0]!);
  const title = lines.slice(0, start).filter((line) => !NUMBER.test(line));
  const spoken: string[][] = [[]];
  for (const [index, line] of lines.entries()) {
    const isNumber = NUMBER.test(line) && time.test(lines[index + 1] ?? '');
    const words = index < start || isNumber ? '' : spokenIn(line.replace(time, '').replace(MARKS, ''));
    if (SPEAKER.test(words)) spoken.push([]);
    // Captions that roll show each line twice.
    if (words && words !== spoken.at(-1)!.at(-1)) spoken.at(-1)!.push(words);
  }
  return [...title, '', ...spoken.map((parts) => parts.join(' '))];
}
