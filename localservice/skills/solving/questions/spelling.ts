/** The words that open a question. One slip in them is as good as none. */
const WORDS =
  'solve simplify calculate evaluate factorise factorize differentiate derivative expand determine equation convert median average'.split(
    ' ',
  );
const ENDINGS = /(?:s|d|ing|r)$/;

/** One letter too many, too few or another, or two that changed places. */
function isOneSlipAway(written: string, word: string) {
  const from = [...word].findIndex((letter, index) => letter !== written[index]);
  const [rest, wanted] = [written.slice(from), word.slice(from)];
  return (
    from >= 0 &&
    (rest.slice(1) === wanted ||
      rest === wanted.slice(1) ||
      rest.slice(1) === wanted.slice(1) ||
      rest === wanted.charAt(1) + wanted.charAt(0) + wanted.slice(2))
  );
}

export function withoutSlips(line: string) {
  return line.replace(/[a-z]{5,}/gi, (written) => {
    const lower = written.toLowerCase();
    if (WORDS.some((word) => lower.startsWith(word)) || WORDS.includes(lower.replace(ENDINGS, ''))) return written;
    return WORDS.find((word) => isOneSlipAway(lower, word)) ?? written;
  });
}
