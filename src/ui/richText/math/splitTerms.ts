import { guessSymbolCount } from '@/ui/richText/math/guessSymbolCount';

/** So short a formula fits any line. */
const MAX_UNSPLIT_SYMBOLS = 12;
/** Each term is typeset and drawn by itself. */
const MAX_TERMS = 60;

const TOKEN = /\\[a-z]+|\\.|\s+|./gis;
const JOINT = /^([-+=<>]|\\(pm|approx|leq?|geq?|Rightarrow|implies))$/;
/** After anything else a minus may be a sign, or a script. */
const ENDS_TERM = /^([a-z\d)\]}'!|]|\\%)$/i;
/** Rows, and commands that act on all that follows them. */
const HOLDS_TOGETHER =
  /\\\\|\\(begin|over|atop|choose|color|tag|def|let|(re)?newcommand|\w+style|rm|bf|it)(?![a-z])|(?<!\\)%/;

const GROUPS: Record<string, number> = { '{': 1, '\\left': 1, '}': -1, '\\right': -1 };
const BRACKETS: Record<string, number> = { '(': 1, '[': 1, '\\{': 1, ')': -1, ']': -1, '\\}': -1 };

/** Cuts a long formula before each of its outermost signs, into pieces that side by side look like the whole. */
export function splitTerms(tex: string): string[] {
  if (guessSymbolCount(tex.replace(/\s/g, '')) <= MAX_UNSPLIT_SYMBOLS || HOLDS_TOGETHER.test(tex)) return [tex];

  const terms = [''];
  let [groups, brackets, previous] = [0, 0, ''];
  for (const token of tex.match(TOKEN) ?? []) {
    // The empty group makes the sign one between two terms, with its space on both sides.
    if (groups === 0 && brackets === 0 && JOINT.test(token) && ENDS_TERM.test(previous)) terms.push('{}');
    terms[terms.length - 1] += token;
    groups += GROUPS[token] ?? 0;
    brackets += BRACKETS[token] ?? 0;
    if (token.trim()) previous = token;
  }
  return terms.length > MAX_TERMS ? [tex] : terms;
}
