// "And if it's 2x - 5?": another formula, or another side, term or sign in it.
import { edited, type Edit } from './edit.ts';
import { wishesFor } from './sayings.ts';
import type { Text } from './text.ts';

const SIGNS =
  /(?<=(?:[\d)²³⁴-⁹]|(?<!\p{L})[a-z]) ?)(?:[-+−*·×÷:]|(?<!\d)\/| \/)(?= ?(?:[\d(]|[a-z](?!\p{L})))|[<>≤≥]/gu;

/** Another sign in a formula. */
export const otherSigns = ({ text }: Text, message: Text): Edit[] =>
  Array.from(text.matchAll(SIGNS), ({ 0: old, index }) =>
    (/[<>≤≥]/.test(old) ? ['<', '>', '≤', '≥'] : ['+', '-', '·', ':'])
      .filter((sign) => wishesFor(message, `sign ${sign}`))
      .filter((sign) => sign !== old && !(sign === '·' && /[*×]/.test(old)) && !(sign === ':' && /[÷/]/.test(old)))
      .map((sign) => edited(text, `sign ${sign}`, { place: { start: index, end: index + 1 }, to: sign })),
  ).flat();

const TERM = /(?:[-+−] ?)?(?:\d+(?:[.,]\d+)?)?(?:[a-z][²³⁴-⁹]?|(?<=\d))/giu;

/** Another formula, another side of it or another term. */
export function otherFormulas({ text, formulas }: Text, message: Text): Edit[] {
  const kindOf = (formula: string) => /[=<>≤≥]/.test(formula);
  return message.formulas.flatMap(({ text: to, ...said }) =>
    formulas.flatMap(({ text: old, start, end }) => {
      const side = old.lastIndexOf('=');
      const terms = [...old.matchAll(TERM)].flatMap(({ 0: term, index }) => {
        const [own] = /^[-+−] ?/.exec(term) ?? [];
        const isAlike = term.replace(/[^a-z²³]/gi, '') === to.replace(/[^a-z²³]/gi, '');
        const by = /^[-+−]/.test(to) || !own ? to : own + to;
        return isAlike && term !== by
          ? edited(text, 'term', {
              place: { start: start + index, end: start + index + term.length },
              to: index === 0 ? by.replace(/^\+ ?/, '') : by,
              said,
            })
          : [];
      });
      return [
        ...(kindOf(to) === kindOf(old) ? [edited(text, 'formula', { place: { start, end }, to, said })] : []),
        ...(side > 0 && !to.includes('=')
          ? [
              edited(text, 'right side', { place: { start: start + side + 1, end }, to: ` ${to}`, said }),
              edited(text, 'left side', { place: { start, end: start + side }, to: `${to} `, said }),
            ]
          : []),
        ...terms,
      ];
    }),
  );
}
