// What pupils write after a solution, with what has to come of it.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { CHANGES } from '../../localservice/testing/followUps.ts';
import { ROOT } from '../lib/folders.ts';

/** `meant` is the question as it is then, and no `answer` says that nothing can be worked out, or that it isn't clear what. */
type FollowUp = { said: string; meant?: string; answer: string };
export type Case = FollowUp & { question: string; source: string; agrees: (found: string) => boolean };

const FOLDER = join(ROOT, 'localservice/solving/variations/weighing/followUps');
const CLOSE = 0.006;

/** Without TeX, and with a point before the decimals. */
const plain = (text: string) =>
  text
    .replace(/\\frac\{(\d+)\}\{(\d+)\}/g, '$1/$2')
    .replace(/\\text\{([^{}]*)\}/g, ' $1 ')
    .replace(/\{([,:])\}/g, '$1')
    .replace(/\\[a-z]+|\\[,;!]|[${}]/g, ' ')
    .replace(/,(?=\d{3}(?!\d))|(?<=\d)[ \u00A0\u202F](?=\d{3}(?!\d))/g, '')
    .replace(/(?<=\d),(?=\d)/g, '.');

/** "12.000 m" is far, except in English. */
const withoutPoints = (text: string) => text.replace(/(?<=\d)\.(?=\d{3}(?!\d))/g, '');

const TIME =
  /([\d.]+) *(?:h|hours?|heures?|horas?|stunden?)(?!\p{L})(?: *(?:and|und|y|et)? *([\d.]+) *min)?|([\d.]+) *min/iu;
function hoursIn(text: string) {
  const [, hours, minutes, only] = TIME.exec(plain(text)) ?? [];
  return hours || only ? Number(hours ?? 0) + Number(minutes ?? only ?? 0) / 60 : undefined;
}
const isClose = (one: number, other: number) => Math.abs(one - other) <= CLOSE * Math.max(1, Math.abs(one));
const numbersIn = (text: string) => (plain(text).match(/\d+(?:\.\d+)?/g) ?? []).map(Number);

function agrees(wanted: string, found: string) {
  const [time, other] = [hoursIn(wanted), hoursIn(found)];
  if (time !== undefined && other !== undefined && isClose(time, other)) return true;
  const numbers = numbersIn(wanted);
  return numbers.length > 0 && numbers.every((number) => numbersIn(found).some((each) => isClose(number, each)));
}

const written = readdirSync(FOLDER).flatMap((file) =>
  (JSON.parse(readFileSync(join(FOLDER, file), 'utf8')) as { question: string; followUps: FollowUp[] }[]).flatMap(
    ({ question, followUps }) =>
      followUps.map((each): Case => ({
        ...each,
        question,
        source: file.replace('.json', ''),
        agrees: (found) => agrees(file.startsWith('en') ? each.answer : withoutPoints(each.answer), found),
      })),
  ),
);

/** Those of the tests are compared sign by sign. */
const tested = CHANGES.map(({ question, message, expected }): Case => {
  const answer = expected === '-' || expected === '?' ? '' : expected;
  const bare = (tex: string) => tex.replace(/\\text\{([^{}]*)\}/g, '$1').replace(/[\s$;]|\\[,;!]/g, '');
  return {
    question,
    said: message,
    answer,
    source: 'tests',
    agrees: (found) => bare(found).includes(answer),
  };
});

export const CASES = [...written, ...tested];
