const ROMAN = ['i', 'ii', 'iii', 'iv', 'v', 'vi', 'vii', 'viii', 'ix', 'x', 'xi', 'xii'];
/** "(iv) …", "4 …", "Step 4: …", "4º.- …" */
const STEP = /^(\s*)(\p{L}{4,9} )?(\(?)(\d{1,2}|[ivx]{1,4})([.:)º°–-]{2,3} ?|[.:)]? | [-–:] )\s*(?=["“«¿¡(]?\p{L})/iu;
const FEWEST = 3;

type Step = { index: number; number: number; form: string; text: string };

function stepOf(line: string, index: number): Step | [] {
  const [opening, indent = '', word = '', bracket = '', digits = '', signs = ''] = STEP.exec(line) ?? [];
  if (opening === undefined) return [];
  const roman = ROMAN.indexOf(digits.toLowerCase()) + 1;
  const form = word + bracket + signs.trim();
  // "I am …"
  if (roman && !form) return [];
  const number = roman || Number(digits);
  return { index, number, form, text: `${indent}${number}. ${line.slice(opening.length)}` };
}

/** Steps that are numbered in any way, one right after the other, become those of a list. */
export function withSteps(lines: string[]): string[] {
  const steps = lines.flatMap(stepOf);
  const written = [...lines];
  const isNext = ({ index, number, form }: Step, next?: Step) =>
    next?.number === number + 1 &&
    next.form === form &&
    lines.slice(index + 1, next.index).every((line) => !line.trim());
  for (let start = 0, end = 0; start < steps.length; start = end) {
    for (end = start + 1; isNext(steps[end - 1]!, steps[end]); end++);
    if (steps[start]!.number === 1 && end - start >= FEWEST)
      for (const { index, text } of steps.slice(start, end)) written[index] = text;
  }
  return written;
}
