/** Commands of TeX that begin like a line break or a tab. */
const COMMANDS = new Set([
  ...['nabla', 'ne', 'nearrow', 'neg', 'neq', 'nexists', 'ngeq', 'ni', 'nleq', 'nmid', 'not', 'notin', 'nparallel'],
  ...['nsubseteq', 'nu', 'tan', 'tanh', 'tau', 'tbinom', 'text', 'textbf', 'textit', 'textrm', 'tfrac', 'therefore'],
  ...['theta', 'tilde', 'times', 'to', 'top', 'triangle', 'triangleq'],
]);
/** Their letters may as well begin a line: "u = 5 m/s", or "e" in Italian. */
const LIKE_LINES = new Set(['ne', 'neg', 'ni', 'nmid', 'nu']);

/** A backslash with what belongs to it, or the end of a string or a formula. */
const SIGN = /\\{1,2}\$|\\(?:["\\/]|u[\da-f]{4}|[a-z]+)?|\$+|"/gi;

/**
 * What a language model wrote as JSON, also where it forgot to double the backslashes of its formulas: `\frac` is no form
 * feed. Nothing, if it can't be read.
 */
export function parseJson(text: string): unknown {
  let isFormula = false;

  function isEscape(letters: string, at: number) {
    if (/^(?:["\\/]|u[\da-f]{4}$)/i.test(letters)) return true;
    if (/^[bfr]/.test(letters)) return letters.length === 1;
    if (!/^[nt]/.test(letters)) return false;
    if (!COMMANDS.has(letters)) return true;
    if (isFormula || !LIKE_LINES.has(letters)) return false;
    // Outside of dollars, "x \ne 0" and "E = h\nu." hold a command, and "Given: \nu = 5 m/s" doesn't.
    const [before, after] = [text.slice(at - 2, at), text.slice(at + 1 + letters.length)];
    const endsLine = /^[.)]? *(?:"|\\n)/.test(after);
    return !endsLine && (!/\S $/.test(before) || /^ *[=:]/.test(after));
  }

  const mended = text.replace(SIGN, (sign, at: number) => {
    if (sign === '"') isFormula = false;
    else if (sign.startsWith('$')) isFormula = !isFormula;
    else if (sign.endsWith('$')) return String.raw`\\$`;
    else if (!isEscape(sign.slice(1), at)) return `\\${sign}`;
    return sign;
  });
  try {
    return JSON.parse(mended);
  } catch {
    return undefined;
  }
}
