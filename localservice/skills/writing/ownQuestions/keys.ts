// Reads the answers that stand together behind the questions: "1 b, 2 c", "1. B 2. C", a table, or a line for each.
import { verdictIn } from './answering.ts';
import type { Choice } from './choices.ts';
import type { Stretch } from './found.ts';
import type { Line } from './lines.ts';
import { placeNamed } from './options.ts';

export type Entry = { number: number; answer: string; because: string };
type Key = { entries: Entry[]; from: number; to: number };

const TITLE =
  /^(?:the )?(?:answers?|answer keys?|keys?|solutions?|correct answers|lösung(?:en|sschlüssel)?|antworten|corrigés?|correction|réponses|respuestas|soluciones|solucionario|clave|gabarito|risposte|soluzioni)(?: (?:key|sheet|section|correctas|du qcm|des exercices|zu .{1,30}|to .{1,30}))?\s*:?$/iu;
const TRUTHS = 'true|false|wahr|falsch|richtig|vrai|faux|verdadero|falso|vero';
const ENTRY = new RegExp(
  String.raw`(?:^|[\s,;·•/]+)(?:q|question |frage |pregunta )?(\d{1,3})\s?[.):=–—-]*\s*[([]?(${TRUTHS}|[A-JTVWR])(?![\p{L}\d'’])[)\]]?`,
  'iuy',
);

function entriesIn(text: string): { entries: Entry[]; isPure: boolean } {
  const bare = text
    .replace(/\*\*|__|`/g, '')
    .replace(/\s*\|\s*/g, ' ')
    .trim();
  const entries: Entry[] = [];
  let done = 0;
  for (ENTRY.lastIndex = 0; ; done = ENTRY.lastIndex) {
    const found = ENTRY.exec(bare);
    if (!found) break;
    entries.push({ number: Number(found[1]), answer: found[2]!, because: '' });
  }
  const rest = bare.slice(done).replace(/^[\s.,;:)–—-]+/, '');
  if (entries.length === 1) entries[0]!.because = rest;
  return { entries: rest && entries.length > 1 ? [] : entries, isPure: !rest };
}

const FEWEST = 3;

/** Below a title that says so, each line may go on to say why. Without one, nothing else may stand there. */
function keysIn(lines: Line[], isTaken: (place: number) => boolean): Key[] {
  const keys: Key[] = [];
  for (let from = 0; from < lines.length; from++) {
    if (isTaken(from)) continue;
    const opening = lines[from]!.text.replace(/\*\*|__/g, '');
    const isTitle = TITLE.test(opening);
    // "Answer key: 1. B 2. C"
    const [behind] = /(?<=^[^\d:]{3,30}:\s*)\d.*$/s.exec(opening) ?? [];
    const isTitled = isTitle || (behind !== undefined && TITLE.test(opening.slice(0, -behind.length).trim()));
    const entries: Entry[] = [];
    let to = isTitle ? from + 1 : from;
    for (; to < lines.length && !isTaken(to); to++) {
      const text = to === from && behind ? behind : lines[to]!.text;
      const found = entriesIn(text);
      // The titles of a table stand above its first row.
      const isTableTitle = entries.length === 0 && isTitled && /^\|.*\p{L}/u.test(text);
      if ((found.entries.length === 0 && !isTableTitle) || (!isTitled && !found.isPure)) break;
      entries.push(...found.entries);
    }
    if (entries.length < (isTitled ? 1 : FEWEST)) continue;
    keys.push({ entries, from, to });
    from = to - 1;
  }
  return keys;
}

/** Their numbers begin anew with each chapter. */
function inRuns<Numbered extends { number?: number }>(numbered: Numbered[]): Numbered[][] {
  const runs: Numbered[][] = [];
  for (const each of numbered) {
    const before = runs.at(-1)?.at(-1)?.number;
    if (before === undefined || (each.number ?? 0) <= before) runs.push([each]);
    else runs.at(-1)!.push(each);
  }
  return runs;
}

/** By the answers that stand together at the end, each choice or numbered statement has its own. */
export function answersFromKeys(lines: Line[], choices: Choice[]) {
  const answers = new Map<Choice, Entry>();
  const verdicts = new Map<number, Entry>();
  const keys: Stretch[] = [];
  const isTaken = new Set(choices.flatMap(({ from, to }) => Array.from({ length: to - from }, (_, at) => from + at)));
  for (const { entries, from, to } of keysIn(lines, (place) => isTaken.has(place))) {
    const open = choices.filter((choice) => choice.to <= from && choice.named === undefined && !answers.has(choice));
    const runs = inRuns(entries);
    const chapters = inRuns(open.filter(({ number }) => number !== undefined));
    const isInOrder = chapters.length === 0 && open.length === entries.length;
    const others: Entry[] = [];
    for (const [run, own] of runs.entries()) {
      const among = Map.groupBy(chapters.length === runs.length ? chapters[run]! : open, ({ number }) => number);
      for (const entry of own) {
        const choice = isInOrder ? open[entries.indexOf(entry)] : among.get(entry.number)?.shift();
        if (choice && placeNamed(entry.answer, choice.options)) answers.set(choice, entry);
        else others.push(entry);
      }
    }
    // "F" is an option elsewhere.
    const areVerdicts = others.every(({ answer }) => verdictIn(answer));
    const numbered = Map.groupBy(areVerdicts ? lines.slice(0, from).keys() : [], (place) => lines[place]!.number);
    const judged = others.filter((entry) => {
      const statement = numbered.get(entry.number)?.findLast((place) => !isTaken.has(place) && !verdicts.has(place));
      if (statement !== undefined) verdicts.set(statement, entry);
      return statement !== undefined;
    });
    if ((entries.length - others.length + judged.length) * 2 >= entries.length) keys.push({ from, to });
  }
  return { answers, verdicts, keys };
}
