// Numbers that stand below one another to be added, subtracted or multiplied, with a line beneath them.
import { formulaOf } from './formulas.ts';
import { boxOf, heightOf, widthOf, type Ink, type Mark } from './ink.ts';
import { isBar } from './shapes.ts';

/** The lowest mark is a line as wide as all the others. */
export function columnAmong(marks: Mark[]) {
  const line = marks.toSorted((a, b) => b.top - a.top)[0];
  const others = marks.filter((mark) => mark !== line);
  if (!line || !isBar(line) || others.length < 3) return undefined;
  const { left, right, bottom } = boxOf(others);
  const reach = widthOf(line) * 0.1;
  return bottom < line.top && left > line.left - reach && right < line.right + reach
    ? { line, marks: others }
    : undefined;
}

const SIGNS: Record<string, string> = { '+': '+', '-': '-', '×': '×', x: '×', '·': '×' };

/** "72" above "+ 5" is 72+5. */
export async function sumOf(rows: Mark[][], line: Mark, ink: Ink): Promise<string | undefined> {
  const end = Math.max(...rows.flat().map(({ right }) => right));
  const parts: { sign?: string; number: string }[] = [];
  for (const row of rows) {
    const [first, ...rest] = row.toSorted((a, b) => a.left - b.left);
    const isSigned = rest[0] && rest[0].left - first!.right > heightOf(rest[0]) * 0.3;
    const sign = isSigned ? SIGNS[(await formulaOf([first!], ink)) ?? ''] : undefined;
    const number = await formulaOf(isSigned ? rest : row, ink);
    const isAligned = end - boxOf(row).right < widthOf(line) * 0.06;
    if (!number || !/^\d+$/.test(number) || !isAligned || Boolean(isSigned) !== Boolean(sign)) return undefined;
    parts.push({ sign, number });
  }
  const [top, ...others] = parts;
  const sign = others.at(-1)?.sign;
  const isSum = others.every((part) => part.sign === sign || (part.sign === undefined && sign === '+'));
  if (!top || top.sign || !sign || !isSum || (sign !== '+' && others.length > 1)) return undefined;
  return parts.map(({ number }) => number).join(sign);
}
