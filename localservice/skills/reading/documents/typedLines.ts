// Who writes with a word processor may end a line inside a paragraph, and set a term off from its meaning by a tab.
import { isAllBold, plain, type Run } from '../blocks.ts';

/** Any other line was ended by its writer, not by the edge of the page from which it was copied. */
const SHORTEST_FULL_LINE = 50;
const LONGEST_FULL_LINE = 110;
const LONGEST_TERM = 60;
/** With less between two tabs, the line is a row of a table. */
const WIDEST_CELL = 30;

const textOf = (runs: Run[]) => runs.map(({ text }) => text).join('');

function splitAt(sign: string, runs: Run[]): Run[][] {
  const parts: Run[][] = [[]];
  for (const run of runs) {
    const [first = '', ...others] = run.text.split(sign);
    parts.at(-1)?.push({ ...run, text: first });
    parts.push(...others.map((text) => [{ ...run, text }]));
  }
  return parts;
}

const FEWEST_CELLS = 3;
const LONGEST_CELL = 80;

/** The lines of a paragraph, if tabs set each of them in as many columns. */
export function tabbedRows(paragraph: Run[]): Run[][][] {
  const rows = splitAt('\n', paragraph)
    .map((line) => splitAt('\t', line).filter((cell) => plain(cell)))
    .filter((cells) => cells.length > 0);
  const areRows = rows.every(
    (cells) =>
      cells.length >= FEWEST_CELLS &&
      cells.length === rows[0]!.length &&
      cells.every((cell) => plain(cell).length <= LONGEST_CELL),
  );
  return areRows ? rows : [];
}

/** Entries that stand side by side, as their bold words tell: "**Delta**: mud⇥**Spit**: sand" */
function splitAtEntries(line: Run[]): Run[][] {
  const entries: Run[][] = [[]];
  for (const run of line) {
    const before = entries.at(-1)!;
    const words = before.filter(({ text }) => text.trim());
    const isApart = /(?:\t| {5})\s*$/.test(textOf(before) + (/^\s*/.exec(run.text)?.[0] ?? ''));
    const isEntry = isApart && run.bold && run.text.trim() && words[0]?.bold && !words.at(-1)?.bold;
    if (isEntry) entries.push([run]);
    else before.push(run);
  }
  return entries;
}

/** "Delta⇥Ebene aus Schlamm" */
function isLabelled(line: string) {
  const words = line.trim();
  const end = words.indexOf('\t');
  return end > 0 && /\p{L}{2}/u.test(words.slice(0, end)) && /^\t+\P{L}?\p{L}/u.test(words.slice(end));
}

/** Both open in bold and go on in plain words: "**mass** (kg)" above "**length** (m)" */
const areEntries = (...lines: Run[][]) =>
  lines.every((line) => line.find(({ text }) => text.trim())?.bold && !isAllBold(line));

/** What is set in below a line goes on from it. */
function opensLine(lineAbove: Run[], line: Run[]) {
  const [above, text] = [plain(lineAbove), textOf(line)];
  if (text.startsWith('\t')) return false;
  if (/[.!?:]$/.test(above) || isLabelled(text) || /^\s*[–•-]\s/.test(text)) return true;
  const isShort = above.length < SHORTEST_FULL_LINE;
  if (/^\s*\p{Ll}/u.test(text)) return isShort && areEntries(lineAbove, line);
  return isShort || above.length > LONGEST_FULL_LINE || areEntries(lineAbove, line);
}

/** "Delta: Ebene aus Schlamm" */
export function withColon(line: Run[]): Run[] {
  const [term = '', told = '', next] = textOf(line).trim().split(/\t+/);
  const isEntry = isLabelled(textOf(line)) && term.length <= LONGEST_TERM;
  if (!isEntry || (next !== undefined && told.length < WIDEST_CELL)) return line;
  const colon = /:\s*$/.test(term) ? ' ' : ': ';
  const isBehindTerm = (index: number) => plain(line.slice(0, index)) !== '';
  const gapIn = (index: number) => (isBehindTerm(index) ? / *\t+/ : /(?<=\S) *\t+/);
  const place = line.findIndex(({ text }, index) => gapIn(index).test(text));
  return line.with(place, { ...line[place], text: line[place]?.text.replace(gapIn(place), colon) ?? '' });
}

/** The lines of a paragraph in which breaks stand as "\n" and tabs as "\t". */
export function typedLines(paragraph: Run[]): Run[][] {
  const lines: Run[][] = [];
  for (const line of splitAt('\n', paragraph).flatMap(splitAtEntries)) {
    const above = lines.at(-1);
    if (!above || opensLine(above, line)) lines.push(line);
    else above.push({ text: ' ' }, ...line.map((run) => ({ ...run, text: run.text.replaceAll('\t', ' ') })));
  }
  return lines.map(withColon);
}
