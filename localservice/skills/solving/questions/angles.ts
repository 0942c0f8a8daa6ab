// "sin x = 0.5 for 0 < x < 360" has several solutions, which are asked for in a range.
import { KNOWN } from '../../../ground/language/languages/known.ts';
import { fold, wordsOf } from '../../../ground/language/words.ts';
import { exactValue } from '../algebra/exactValue.ts';
import { attempt, Declined } from '../declined.ts';
import { parse } from '../notation/parse.ts';
import type { Problem } from '../problem.ts';

const BOUND = String.raw`(-?(?:\d+(?: ?°)?|\d*π))`;
const WIDEST_RANGE = 3600;
const SIGN = '([<≤])';
const QUESTION = new RegExp(
  String.raw`^([\p{L}\s:,]*?)(\d*) ?(sin|cos|tan) ?(?:([a-zθ])|\(([a-zθ])\)) ?= ?([-\d.,/√()]+?)[,;.]? (?:\p{L}+ )?\(?${BOUND} ?${SIGN} ?\4\5 ?${SIGN} ?${BOUND}\)?[ ?.]*$`,
  'iu',
);

const plain = (question: string) =>
  question
    .replace(/\^\{?\\circ\}?/g, '°')
    .replace(/\\(?:frac|tfrac)\{(\w+)\}\{(\w+)\}/g, '$1/$2')
    .replace(/\\?sqrt(?:\{(\d+)\}|\((\d+)\))/g, '√$1$2')
    .replace(/\\?pi\b/g, 'π')
    .replace(/\\le(?:q(?:slant)?)?(?![a-z])|<=|⩽/g, '≤')
    .replace(/\\theta\b/g, 'θ')
    .replace(/\\[,;: ]|[\s$\\]+/g, ' ')
    .trim();

export function angleQuestionFor(question: string): Problem | undefined {
  const found = QUESTION.exec(plain(question));
  const isAsked = (word: string) => KNOWN.some(({ taskWords }) => taskWords?.has(fold(word)));
  if (!found || !wordsOf(found[1] ?? '').every(isAsked)) return undefined;
  const [, , factor = '', name = '', bare, inBrackets, value = '', from = '', above, below, to = ''] = found;
  const inRadians = to.includes('π');
  // "0 < x < 2" may well be in radians.
  if (!/[π°]/.test(from + to) && Number(to) % 90 !== 0) return undefined;
  const degrees = (bound: string) => {
    const number = bound.replace(/[π° ]/g, '');
    return inRadians && bound.includes('π') ? 180 * Number(/\d/.test(number) ? number : `${number}1`) : Number(number);
  };
  const size = attempt(() =>
    exactValue(parse(`(${value.replace(',', '.').replace(/√(\d+)/g, 'sqrt($1)')})/${factor || 1}`)),
  );
  const range = { from: degrees(from), to: degrees(to), isOpen: [above === '<', below === '<'] as [boolean, boolean] };
  if (size instanceof Declined || range.to - range.from > WIDEST_RANGE) return undefined;
  return {
    task: 'angles',
    name: name.toLowerCase() as 'sin',
    letter: (bare ?? inBrackets ?? 'x').replace('θ', '\\theta'),
    value: size.tex(),
    range,
    inRadians,
  };
}
