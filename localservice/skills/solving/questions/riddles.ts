// "Twice a number plus 3 is 11" as the equation that it is.
const NUMBER = String.raw`-?\d+(?:\.\d+)?`;
const TERM = String.raw`\d*x(?:\^2|/\d)?|${NUMBER}`;
/** In "four more than n is 1", the unknown has its name already. */
const NAME = /(?<![\p{L}\d.'’^(])[b-hj-z](?![\p{L}\d'’^(])/gu;
const UNKNOWN =
  /\b(?:an?|what|which|some|the|this|that|my)(?: unknown| certain)? number\b|\bwhat\b|[□☐▢]|(?<![\w}])_+(?![\w{])|\?/;
const QUESTION = /[.,;]? (?:find|what is|what's|determine) (?:the|this|that|my) number$/;

const WORDS = 'zero one two three four five six seven eight nine ten eleven twelve'.split(' ');
/** But not the "one" in "one third". */
const NUMERALS = new RegExp(String.raw`\b(?:${WORDS.join('|')})\b(?! (?:third|quarter)| numbers)`, 'g');

const PHRASES: [phrase: string, formula: string][] = [
  [String.raw`the square of x|x squared`, 'x^2'],
  [String.raw`(?:twice|double) x`, '2x'],
  [String.raw`(?:triple|thrice) x`, '3x'],
  [String.raw`half(?: of)? x`, 'x/2'],
  [String.raw`(?:a|one) third of x`, 'x/3'],
  [String.raw`(?:a|one) quarter of x`, 'x/4'],
  [`(${NUMBER}) times x`, '$1x'],
  [`the sum of (${TERM}) and (${TERM})`, '($1 + $2)'],
  [`the difference (?:of|between) (${TERM}) and (${TERM})`, '($1 - $2)'],
  [`the quotient of (${TERM}) and (${TERM})`, '($1 ÷ $2)'],
  [`the product of (${TERM}) and (${TERM})`, '($1 * $2)'],
  [`(${NUMBER}) (?:more than|added to) (${TERM})`, '($2 + $1)'],
  [`(${NUMBER}) (?:less than|subtracted from) (${TERM})`, '($2 - $1)'],
  [`increased by`, '+'],
  [`(?:decreased by|reduced by)`, '-'],
  [`(?:is(?: equal to)?|equals|gives|makes|results in|the result is)`, '='],
];

/** In "the sum of a number and 5 times 2" the 5 belongs to what follows, and so may the x in "3 less than x times 2". */
const RUNS_ON = /\) (?:times|multiplied|divided|squared|cubed|to the power|more|less)|\* \S+\) (?:plus|minus|[-+])/;

/** Nothing, if it isn't about one unknown number. */
export function equationIn(text: string) {
  const [name, other] = new Set(/\p{L}{2,}.* \p{L}{2,}/u.test(text) ? text.match(NAME) : []);
  if (name === undefined || UNKNOWN.test(text.toLowerCase())) return equationAbout(text);
  return other ? undefined : equationAbout(text.replace(NAME, 'a number'))?.replaceAll('x', name);
}

function equationAbout(text: string) {
  const asked = text
    .toLowerCase()
    .replace(QUESTION, '')
    .replace(/\bthe number (?=-?\d)/g, '')
    .replace(NUMERALS, (word) => String(WORDS.indexOf(word)));
  // In "4? + 12 = 58", a digit is missing.
  if (/\d[?_□☐▢]/.test(asked)) return undefined;
  const named = asked.replace(new RegExp(UNKNOWN, 'g'), 'x');
  const unknowns = named.match(/(?<![a-z])x(?![a-z])/g) ?? [];
  if (named === asked || unknowns.length > (asked.match(/\b(?:the|this|that) number\b/) ? 2 : 1)) return undefined;
  const formula = PHRASES.reduce(
    (result, [phrase, to]) => result.replace(new RegExp(`(?<![\\w.])(?:${phrase})(?![\\w.^/])`, 'g'), to),
    named,
  );
  return /^[^=]+=[^=]+$/.test(formula) && !RUNS_ON.test(formula) ? formula : undefined;
}
