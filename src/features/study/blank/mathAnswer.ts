import { parseItemText } from '@/features/study/blank/findBlank';

export const MATH_PLACEHOLDER = '\\underline{\\hspace{4em}}';

/** The TeX of an answer that is written as one formula. */
function unwrapMathAnswer(answer: string): string | undefined {
  const [first] = parseItemText(answer).children;
  if (first?.type === 'math') return first.value;
  const [only, ...others] = first?.type === 'paragraph' ? first.children : [];
  return only?.type === 'inlineMath' && others.length === 0 ? only.value : undefined;
}

/** An answer without a command means its signs as characters. The dollar goes by its code, so that it ends no formula. */
function asTex(answer: string): string {
  if (answer.includes('\\')) return answer;
  return answer.replace(/[%#&$]/g, (sign) => (sign === '$' ? '\\unicode{x24}' : `\\${sign}`));
}

/** The TeX that stands in a formula's blank: one group, bold and coloured when the colour is "#rrggbb". */
export function formatMathAnswer(answer: string, color?: string): string {
  const trimmed = answer.trim();
  // A line break would end the formula around the blank.
  const tex = (unwrapMathAnswer(trimmed) ?? asTex(trimmed)).replace(/[\r\n]+/g, ' ');
  return color && /^#[\da-f]{6}$/i.test(color) ? `\\textcolor{${color}}{\\boldsymbol{${tex}}}` : `{${tex}}`;
}
