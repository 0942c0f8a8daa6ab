// The form in which simple editors and old word processors keep a text: groups in braces, and commands that begin with "\".
import { listItem, paragraph, plain, shifted, table, type Reading, type Run } from '../blocks.ts';
import { decodeText } from './plainText.ts';
import { typedLines, withColon } from './typedLines.ts';

const PARTS =
  /(?<bytes>(?:\\'[\da-f]{2})+)|\\(?<command>[a-z]+)(?<value>-?\d+)? ?|\\(?<sign>[^a-z])|(?<brace>[{}])|(?<text>[^\\{}\r\n]+)/gi;
const SIGNS: Record<string, string> = {
  tab: '\t',
  line: '\n',
  emdash: '—',
  endash: '–',
  bullet: '•',
  lquote: '‘',
  rquote: '’',
  ldblquote: '“',
  rdblquote: '”',
  '~': '\u00a0',
  _: '-',
};
/** Groups that aren't the text itself, such as its fonts and pictures. */
const ASIDE =
  /^(?:\*|fonttbl|colortbl|stylesheet|info|pict|object|header[lrf]?|footer[lrf]?|footnote|fldinst|listtext|pntext|deleted)$/;
const HEIGHTS: Record<string, 'raised' | 'lowered' | undefined> = { super: 'raised', sub: 'lowered' };

type Look = { bold?: boolean; height?: 'raised' | 'lowered'; isAside?: boolean; signsForOthers: number };

export function readRtf(bytes: Buffer): Reading {
  const source = bytes.toString('latin1');
  // Without `\ansicpg` this is no known label, and `decodeText` falls back to windows-1252.
  const charset = `windows-${/\\ansicpg(\d+)/.exec(source)?.[1]}`;
  const blocks: string[] = [];
  let rows: string[][] = [];
  let cells: string[] = [];
  let runs: Run[] = [];
  let depth: number | undefined;
  const groups: Look[] = [];
  let look: Look = { signsForOthers: 1 };
  let toSkip = 0;

  function write(signs: string) {
    const text = signs.slice(toSkip);
    toSkip -= signs.length - text.length;
    if (look.isAside || !text) return;
    const before = runs.at(-1)?.text ?? '';
    runs.push({ text: look.height ? shifted(text, look.height, before) : text, bold: look.bold });
  }
  function endParagraph() {
    // Rows gather until the next paragraph ends, and must come out before it to keep the order of
    // the text.
    if (rows.length > 0) blocks.push(...table(rows, { hasTitles: false }));
    rows = [];
    if (depth === undefined) blocks.push(...typedLines(runs).map(paragraph));
    else blocks.push(listItem(withColon(runs), depth));
    [runs, depth] = [[], undefined];
  }
  function obey(command: string, value?: number) {
    if (ASIDE.test(command)) {
      // Groups inside this one inherit the mark with their copy of `look`; the closing brace
      // brings back the look from outside.
      look.isAside = true;
      if (/^(?:list|pn)text$/.test(command)) depth ??= 0;
    } else if (command === 'ilvl') depth = value;
    else if (command === 'b') look.bold = value !== 0;
    else if (command === 'plain') look = { ...look, bold: false, height: undefined };
    else if (/^(?:super|sub|nosupersub)$/.test(command)) look.height = value === 0 ? undefined : HEIGHTS[command];
    else if (command === 'uc') look.signsForOthers = value ?? 1;
    else if (command === 'u') {
      // Values above 32767 are written as negative numbers: -10179 becomes 55357, the first half
      // of a surrogate pair.
      write(String.fromCharCode((value ?? 0) & 0xffff));
      // Set only after `write`, which would otherwise swallow the character itself.
      toSkip = look.signsForOthers;
    } else if (/^(?:par|\r|\n)$/.test(command)) endParagraph();
    else if (command === 'cell') {
      cells.push(plain(runs));
      runs = [];
    } else if (command === 'row') {
      rows.push(cells);
      cells = [];
    } else write(SIGNS[command] ?? (/^[\\{}]$/.test(command) ? command : ''));
  }

  for (const { groups: part = {} } of source.matchAll(PARTS)) {
    const { bytes: signs, command, value, sign, brace, text } = part;
    // A copy is kept, since `obey` changes `look` in place. A closing brace too many leaves the
    // look as it is.
    if (brace === '{') groups.push({ ...look });
    else if (brace) look = groups.pop() ?? look;
    else if (signs) write(decodeText(Buffer.from(signs.replaceAll("\\'", ''), 'hex'), charset));
    else if (text) write(text);
    else obey(command ?? sign ?? '', value === undefined ? undefined : Number(value));
  }
  // The last paragraph may lack its `\par`, and a table at the end still waits in `rows`.
  endParagraph();
  return { blocks };
}
