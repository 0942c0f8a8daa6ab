import { ambiguous, attempt, Declined } from '../declined.ts';
import { respell } from '../notation/tokens.ts';
import type { Problem } from '../problem.ts';
import { inSigns, readEquation } from './formulas.ts';
import { splitLeadIn, type Request } from './leadIns.ts';
import { readProblem, systemOf, unknownsOf } from './readProblem.ts';

const MAX_LINE_LENGTH = 300;
const MAX_PROBLEMS = 20;

/** "1.", "b)", "(c)", "Q2:" or a bullet. "(2)" is a label only before something that can't be a second factor. */
const LABEL =
  /^(?:(?:q|question|problem|exercise)\s*\d+\s*[.:)]|\d{1,2}\.\s|(?:\d{1,2}|[a-h])\)|[a-h]\.\s|\((?:\d{1,2}|[a-h])\)\s+(?=\d|[a-z]{3})|[•*]\s)\s*/i;
const LOOSE_LABEL = /^\((?:\d{1,2}|[a-h])\)\s+/i;

type Line = { text: string; isLabelled: boolean };
type Item = Line & { request: Request; formula: string };

/** Each line is a problem, or the reason why it is none. Declines where the lines can't be taken one by one. */
export function readQuestion(question: string): (Problem | Declined)[] {
  const items = itemsOf(linesOf(question));
  if (items.length > MAX_PROBLEMS) throw new Declined(`Please send at most ${MAX_PROBLEMS} problems at a time.`);

  const problems: (Problem | Declined)[] = [];
  let hasLoneEquation = false;
  for (let item = items.shift(); item; item = items.shift()) {
    const { request, formula } = item;
    const system = items[0] && asSystem(item, items[0]);
    if (system) items.shift();
    const problem = system ?? attempt(() => readProblem(request, formula));
    if (problem instanceof Declined && mayConcernOthers(item)) throw problem;
    hasLoneEquation ||= problem instanceof Declined && !item.isLabelled && formula.includes('=');
    problems.push(problem);
  }
  if (hasLoneEquation && problems.some((each) => 'task' in each && each.task === 'system')) {
    throw new Declined('I solve systems of exactly two equations in two unknowns.');
  }
  if (problems.length === 0) throw new Declined();
  return problems;
}

/** "In base 2:" or "where x > 0" changes what the lines around it mean. A question of its own doesn't. */
function mayConcernOthers({ text, isLabelled, request }: Item) {
  if (text.endsWith(':')) return true;
  const isOwnQuestion = isLabelled || (text.endsWith('?') && !/\b(?:this|these|following|below|above)\b/i.test(text));
  return !isOwnQuestion && (/[<>≤≥≠∈]/.test(text) || (/[a-z]{2}/i.test(text) && !request.task));
}

function linesOf(question: string): Line[] {
  const lines = question
    .replace(/\\begin\{(?:cases|aligned|align\*?)\}(.*?)\\end\{\w+\*?\}/gs, (_, rows: string) =>
      rows.replaceAll('&', '').replaceAll('\\\\', '\n'),
    )
    .replace(/(?<=\S)\$+[ \t]+\$+(?=\S)/g, ', ')
    .replace(/\\?\$|\\[()[\]]/g, ' ')
    .replaceAll('’', "'")
    .split(/[\n\r\u2028]+/)
    .map((line) => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean);
  if (lines.some((line) => line.length > MAX_LINE_LENGTH)) throw new Declined();
  if (lines.filter((line) => /^[-–−] /.test(line)).length > 1) {
    throw ambiguous('Number the problems, since a dash in front may be a minus sign.');
  }

  const hasLooseLabels = lines.filter((line) => LOOSE_LABEL.test(line)).length > 1;
  const joined: Line[] = [];
  for (const line of lines) {
    const unlabelled = line.replace(hasLooseLabels && LOOSE_LABEL.test(line) ? LOOSE_LABEL : LABEL, '');
    const [text, previous] = [respell(unlabelled).replace(/\s+/g, ' ').trim(), joined.at(-1)];
    const goesOn = previous && unlabelled === line && (/[-+*/÷^(]$/.test(previous.text) || /^[=+*/÷^)]/.test(text));
    if (goesOn) previous.text += ` ${text}`;
    else joined.push({ text, isLabelled: unlabelled !== line });
  }
  if (joined.some(({ text }) => text.length > MAX_LINE_LENGTH)) throw new Declined();
  return joined.filter(({ text }) => text);
}

/** A lead-in on a line of its own holds for the lines below it. */
function itemsOf(lines: Line[]): Item[] {
  let heading: Request = {};
  return lines.flatMap((line) => {
    const { request, formula } = splitLeadIn(line.text) ?? { request: {}, formula: line.text };
    if (formula) return [{ ...line, formula, request: request.task ? request : heading }];
    heading = request;
    return [];
  });
}

/** Two equations belong together when they have two unknowns between them, and one of them has both. */
function asSystem(first: Item, second: Item) {
  const asksForMore = ({ request: { task = 'solve', letter } }: Item) => task !== 'solve' || letter !== undefined;
  if (asksForMore(first) || asksForMore(second)) return undefined;
  const system = attempt(() => {
    const read = ({ formula }: Item) => readEquation(inSigns(formula).replace(/(?:[,;]| and)$/, ''));
    const [a, b] = [read(first), read(second)];
    return unknownsOf(a).length === 2 || unknownsOf(b).length === 2 ? systemOf(a, b) : undefined;
  });
  return system instanceof Declined ? undefined : system;
}
