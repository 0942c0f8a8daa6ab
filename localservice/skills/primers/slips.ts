/** Among shorter words, one letter too often makes another word: "motion" and "notion". */
const SHORTEST = 7;

/** Whether the word is the other one with one letter too many, missing, wrong, or swapped with the next. */
export function isSlipOf(typed: string, word: string) {
  if (Math.max(typed.length, word.length) < SHORTEST || Math.abs(typed.length - word.length) > 1) return false;
  let start = 0;
  if (typed[0] !== word[0]) return false;
  while (start < typed.length && typed[start] === word[start]) start++;
  const rest = (text: string, skipped: number) => text.slice(start + skipped);
  if (typed.length > word.length) return rest(typed, 1) === rest(word, 0);
  if (typed.length < word.length) return rest(typed, 0) === rest(word, 1);
  const isSwapped = typed[start] === word[start + 1] && typed[start + 1] === word[start];
  return rest(typed, 1) === rest(word, 1) || (isSwapped && rest(typed, 2) === rest(word, 2));
}
