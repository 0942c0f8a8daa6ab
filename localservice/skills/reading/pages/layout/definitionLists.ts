import type { Line, Page } from '../lines.ts';

/** How far the further lines of an entry stand in, as a multiple of the size. */
const INDENT = 1;
const LONGEST_TERM = 60;
/** Two lines in a row may begin with a stressed word by chance. */
const FEWEST_ENTRIES = 3;

/** "**Mesurer** une distance", "**Medir la distancia** con …": a task, of which the first word or more is stressed. */
const OPENS_TASK = /^\p{L}+(?:ar|er|ir|re) (?:d[eu]|des|el|l[aeo]s?|si|une?|una) |^\p{L}+(?:er|ir|re) [ld]['’]/iu;

/** "**Syntax** how words are joined": a bold term, and then ordinary words without a sign between them. */
const opensWithTerm = ({ runs: [term, told] }: Line) =>
  term?.bold === true &&
  !OPENS_TASK.test(`${term.text.trim()} ${told?.text.trim()}`) &&
  told?.bold === false &&
  /^\p{L}[^.,:;–—=]*\s*$/u.test(term.text) &&
  term.text.length <= LONGEST_TERM &&
  /^\s*[\p{L}\d](?!\S{0,3}:$)/u.test(told.text) &&
  /\s$/.test(term.text + /^\s*/.exec(told.text)?.[0]);

/** A stressed phrase may take two lines. */
const goesOnBold = (line: Line, before: Line | undefined) =>
  before?.size === line.size && before.runs.at(-1)?.bold === true;

function asEntry(line: Line): Line {
  const [term, ...told] = line.runs;
  return { ...line, opensEntry: true, runs: [{ bold: true, text: `${term?.text.trim()}: ` }, ...told] };
}

/** Scripts explain their terms in lists that only bold print and a hanging indent tell from prose. */
export function withDefinitionLists(page: Page): Page {
  const entries = new Set<Line>();
  let list: Line[] = [];
  let hangs = false;
  const close = () => {
    if (list.length >= FEWEST_ENTRIES || (list.length > 1 && hangs)) for (const line of list) entries.add(line);
    [list, hangs] = [[], false];
  };
  for (const [index, line] of page.entries()) {
    const first = list[0];
    const isFurther = first && line.size === first.size && line.left > first.left + first.size * INDENT;
    if (isFurther) {
      hangs = true;
      continue;
    }
    const isEntry = opensWithTerm(line) && !goesOnBold(line, page[index - 1]);
    if (!isEntry || (first && Math.abs(line.left - first.left) > 1)) close();
    if (isEntry) list.push(line);
  }
  close();
  return page.map((line) => (entries.has(line) ? asEntry(line) : line));
}
