/*
 * Turns judged quiz lines into weights. Each line is matched to a question that `waysToAsk` yields
 * for the text of the same name, and its measures and verdict go to `fitVerdicts`, whose result
 * overwrites `weights.json`. A line without a match is dropped silently, so rewording a question
 * takes its verdicts out of the fit.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, parse } from 'node:path';
import { digestOf } from '../../localservice/skills/writing/digest.ts';
import { waysToAsk, type Asking } from '../../localservice/skills/writing/questions/asking.ts';
import { measuringQuiz, type Option } from '../../localservice/skills/writing/weighing/quiz/measures.ts';
import { ROOT } from '../lib/folders.ts';
import { fitVerdicts, VALUES, type Judged } from './fitVerdicts.ts';

const FOLDER = join(ROOT, 'localservice/skills/writing/weighing');
const RESTRAINT = 12;

const plain = (text: string) => text.replaceAll(/\s+/g, ' ');
const startOf = ({ question, right }: Asking) => plain(`${question} => [${right.text}]`);

/** Which rivals `told` names, as in " / Mica / Quartz". None, if it names anything else. */
function namedIn(told: string, rivals: Option[]) {
  // " / Mica / Quartz" gains a closing separator; removing Mica leaves " / Quartz / ", and
  // removing Quartz leaves " / ", so nothing is unaccounted for.
  let rest = `${told} / `;
  const named = rivals.filter(({ text }) => {
    const before = rest;
    rest = rest.replace(` / ${plain(text)} / `, () => ' / ');
    return rest !== before;
  });
  return rest === ' / ' ? named : [];
}

/** Its lines are "Question => [right] / wrong / wrong", behind the verdict. */
function verdictsOn(file: string): Judged[] {
  const text = readFileSync(join(FOLDER, 'texts', `${file}.md`), 'utf8').replace(/^~ .*$/gm, '');
  const digest = digestOf({ name: file, text });
  const { ofWhole } = measuringQuiz(digest);
  // Ways can share a question and right answer; the first whose rivals cover all the wrong options
  // is used.
  const ways = Map.groupBy(waysToAsk(digest), startOf);
  const lines = readFileSync(join(FOLDER, 'quizzes', `${file}.tsv`), 'utf8')
    .trim()
    .split('\n');
  return lines.flatMap((line): Judged | [] => {
    // The key starts after the verdict digit and one separator, and ends at the first `]` after
    // the last `=> [`. It must equal `startOf` exactly.
    const end = line.indexOf(']', line.lastIndexOf('=> [')) + 1;
    for (const way of ways.get(line.slice(2, end)) ?? []) {
      const wrong = namedIn(line.slice(end), way.rivals());
      if (wrong.length > 0) return { file, value: VALUES[Number(line[0])]!, measures: ofWhole(way, wrong) };
    }
    return [];
  });
}

/** Fits the weights by which quiz questions and their wrong options are chosen. */
export function fitQuiz() {
  const files = readdirSync(join(FOLDER, 'quizzes')).map((name) => parse(name).name);
  const weights = fitVerdicts('quiz questions', files.flatMap(verdictsOn), RESTRAINT);
  writeFileSync(join(FOLDER, 'quiz/weights.json'), `${JSON.stringify(weights, null, 2)}\n`);
}
