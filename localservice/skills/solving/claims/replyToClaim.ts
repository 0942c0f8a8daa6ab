import { exactValue } from '../algebra/exactValue.ts';
import { attempt } from '../declined.ts';
import { lettersOf, substitute, type Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { inline, texOf } from '../notation/tex.ts';
import { answerOf, type ProblemOf } from '../problem.ts';
import { judge, type Context } from './judge.ts';

/** In a reply, the others would be signs of Markdown. */
export const isPlainText = (text: string) => !/[*_`$\\]/.test(text);

/** Tells whether a pupil's own answer is right, and what the right one is. Nothing, if the two can't be compared. */
export function replyToClaim(claim: string, context: Context, { isOnly = false } = {}): string | undefined {
  const verdict = judge(claim, context);
  if (!verdict) return undefined;
  const { problem, result } = context;
  const answer = answerOf(result);
  const isSentence = !answer.startsWith('$');
  const sides = problem.task === 'solve' ? sidesWith(claim, problem) : undefined;
  switch (verdict) {
    case 'right':
      if (result.kind === 'verdict') return `**Yes,** that's right: ${result.reason}`;
      if (sides) return `**Yes,** ${sides.name} is right: both sides are ${sides.left}.`;
      return isSentence ? `**Yes.** ${answer}` : `**Yes,** it is ${answer}.`;
    case 'unfinished':
      return `**Not quite.** That is equal to it, but the question asks for another form: ${answer}.`;
    case 'partly':
      return `**${isOnly ? 'Not quite' : 'Yes'},** ${sides?.name ?? 'that'} fits, but it isn't all.\n\n${answer}`;
    case 'wrong':
      if (result.kind === 'verdict') return `**No,** it is the other way round: ${result.reason}`;
      if (sides && sides.left !== sides.right)
        return `**No.** With ${sides.name} the left side is ${sides.left} and the right side is ${sides.right}.\n\n${answer}`;
      if (isSentence) return `**No.** ${answer}`;
      return isPlainText(claim) ? `**No,** it isn't ${claim}. It is ${answer}.` : `**No.** It is ${answer}.`;
  }
}

/** What both sides of an equation are with a single number put in. */
function sidesWith(claim: string, { equation, letter }: ProblemOf<'solve'>) {
  const [, written = ''] = /^(?:[a-z]\s*=\s*)?(-?\d+(?:[.,]\d+)?(?:\/\d+)?)$/i.exec(claim) ?? [];
  if (!written) return undefined;
  const value = attempt(() => parse(written.replace(',', '.')));
  if (value instanceof Error) return undefined;
  const valueWith = (side: Expression) => {
    const put = substitute(side, { [letter]: value });
    const exact = lettersOf(put).length === 0 && attempt(() => exactValue(put).tex('decimal'));
    return typeof exact === 'string' ? inline(exact) : undefined;
  };
  const [left, right] = [valueWith(equation.left), valueWith(equation.right)];
  return left && right ? { name: inline(`${letter} = ${texOf(value)}`), left, right } : undefined;
}
