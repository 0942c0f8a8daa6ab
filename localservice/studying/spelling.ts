const MIN_LENGTH = 7;
const LETTERS = /^\p{L}+$/u;
const VOWEL = /^[aeiouy]$/;

/**
 * Whether one word is the other with a single slip: a letter too many or too few, two neighbours swapped, or a wrong
 * vowel. Terms that differ as little, such as "afferent" and "efferent" or "nitrate" and "nitrite", stay apart.
 */
export function isSlipOf(typed: string, word: string): boolean {
  if (Math.max(typed.length, word.length) < MIN_LENGTH || Math.abs(typed.length - word.length) > 1) return false;
  if (!LETTERS.test(typed + word)) return false;
  let start = 0;
  while (start < word.length && typed[start] === word[start]) start++;
  let end = 0;
  while (end < Math.min(typed.length, word.length) - start && typed.at(-1 - end) === word.at(-1 - end)) end++;

  const [wrong, right] = [typed.slice(start, typed.length - end), word.slice(start, word.length - end)];
  if (start < 3) return false;
  if (wrong.length !== right.length) return wrong.length + right.length === 1;
  if (wrong.length === 2) return wrong === right[1]! + right[0]!;
  return wrong.length === 1 && VOWEL.test(wrong) && VOWEL.test(right) && end > 2;
}
