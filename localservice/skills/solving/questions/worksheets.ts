// The tasks of a numbered list, each with what stands above it, so that it can be asked alone.
import { choiceIn } from './choices.ts';
import { inEnglish } from './languages.ts';
import { splitLeadIn } from './leadIns.ts';

export type Task = { heading: string; text: string };

type Label = { style: string; value: number; from: number; to: number; opensLine: boolean };

const NAMES =
  '(?:home ?work )?(?:exercise|problem|question|task|q|aufgabe|frage|nr\\.?|ejercicio|problema|pregunta|exercice|probl[eè]me|n[°º])';
/** "1.", "1)", "(1)" or "Aufgabe 1:". A point without a blank behind it begins decimals. */
const LABEL = new RegExp(
  [
    String.raw`(?<named>${NAMES} ?\d{1,2}[a-z]?(?: ?[.:)–-]|(?=[ \t]*\n)))`,
    String.raw`(?<numbered>\d{1,2}(?:\.(?=\s)|\)))`,
    String.raw`(?<lettered>[a-h](?:\.(?=\s)|\)))`,
    String.raw`(?<bracketed>\((?:\d{1,2}|[a-h])\)(?=\s))`,
  ]
    .map((label) => String.raw`(?<=^|\s)${label}\s*`)
    .join('|') + String.raw`|(?<=(?:^|\n)[ \t]*)(?<dotted>[•*▪])\s+`,
  'giu',
);

/** The head of a worksheet says nothing about its tasks. */
const HEAD =
  /^(?:(?:home ?work|work ?sheet|assignment|exercises|quiz|name|date|due|class|page|chapter|lesson|mathe?(?:matik)?|(?:(?:ü|ue)bungs|arbeits)blatt|hausaufgaben?|aufgaben|klasse|datum|seite|kapitel|ejercicios|tarea|deberes|nombre|fecha|curso|p[aá]gina|tema|exercices|devoirs?|nom|classe|chapitre)(?!\p{L})[\p{L}\d\s:.,#/!–—_-]*)$/iu;
const withoutHeads = (sheet: string) =>
  sheet
    .split('\n')
    .filter((line) => !HEAD.test(line.trim()))
    .join('\n');

function labelsIn(question: string): Label[] {
  const found = [...question.matchAll(LABEL)].map((match): Label => {
    const [style = '', label = ''] = Object.entries(match.groups ?? {}).find(([, written]) => written) ?? [];
    const [sign = ''] = /\d+|[a-h](?=\W*$)/i.exec(label) ?? [];
    return {
      style: style + (/\d/.test(sign) ? '' : ' letter'),
      value: Number(sign) || sign.toLowerCase().charCodeAt(0) - 96,
      from: match.index,
      to: match.index + match[0].length,
      opensLine: /(?:^|\n)\s*$/.test(question.slice(0, match.index)),
    };
  });
  const start = found.findIndex(
    ({ opensLine, from }) => opensLine || /[.:?]\s*$/.test(question.slice(Math.max(0, from - 9), from)),
  );
  const [first, ...others] = start < 0 ? [] : found.slice(start);
  const labels = first ? [first] : [];
  for (const label of others) {
    const last = labels.at(-1)!;
    // In "5(x - 2) = 8", the 2 closes its bracket.
    const between = question.slice(last.to, label.from);
    const isInside = between.split('(').length > between.split(')').length && label.style !== 'bracketed';
    const goesOn =
      label.style === 'dotted letter' ||
      label.value === last.value + 1 ||
      (label.opensLine && label.value > last.value);
    if (label.style === last.style && goesOn && !isInside) labels.push(label);
  }
  return labels;
}

const isInstruction = (line: string) => !/\d/.test(line) && splitLeadIn(inEnglish(line.trim()))?.formula === '';
const OPTION = /^(?:[a-z] ?= ?)?-?[\d.,/]+ ?\S{0,4}$/i;

/** Nothing, if there is no list, or if it is one of answers to choose from. */
export function tasksOf(sheet: string): Task[] | undefined {
  const question = withoutHeads(sheet);
  const labels = labelsIn(question);
  const isLettered = labels[0]?.style.endsWith('letter');
  // "Solve the equation:" above a lone "(a)"
  const isList =
    labels.length > 1 || (labels[0]?.opensLine === true && isInstruction(question.slice(0, labels[0].from)));
  if (!isList || (isLettered && choiceIn(question))) return undefined;
  const linesOf = (text: string) => text.split('\n').filter((line) => line.trim());
  let heading = linesOf(question.slice(0, labels[0]?.from));
  const tasks = labels.flatMap(({ to }, at): Task[] => {
    const [first = '', ...lines] = linesOf(question.slice(to, labels[at + 1]?.from));
    // "Factor." below the second task is about the third.
    const next = lines.findIndex(isInstruction);
    const text = [first, ...(next < 0 ? lines : lines.slice(0, next))].join('\n').trim();
    const task = { heading: heading.join('\n').trim(), text };
    if (next >= 0) heading = lines.slice(next);
    return text ? [task] : [];
  });
  const isChoice = /\d|\?/.test(tasks[0]?.heading ?? '') && tasks.every(({ text }) => OPTION.test(text));
  return tasks.length === labels.length && !isChoice ? tasks : undefined;
}

/** "1. 2x = 4" on its own. "(2)" may be a factor, unless something follows that can't be another one. */
const LONE_LABEL = new RegExp(
  String.raw`^\s*(?:${NAMES} ?\d{1,2} ?[.:)]|\d{1,2}\.\s|(?:\d{1,2}|[a-h])\)|[a-h]\.\s|\((?:\d{1,2}|[a-h])\)\s+(?=\d|[a-z]{3})|\([a-h]\)\s+(?=[√(])|[•*]\s)\s*`,
  'i',
);

export const withoutLabel = (question: string) => withoutHeads(question).replace(LONE_LABEL, '');

/** Whether what stands above a task only says what to do with a formula. */
export const asksForItself = ({ heading, text }: Task) => isInstruction(heading) && /\p{L}{3}.*\s\p{L}{2}/su.test(text);
