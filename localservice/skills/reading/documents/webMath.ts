/*
 * Turns a MathML tree into TeX by recursion: the name of each element picks a TeX form, and its
 * children, converted in the same way, fill it by position. Elements without a form of their own
 * pass on their children joined.
 */
import { childrenOf, nameOf, textOf, type Element } from './archive.ts';
import { escaped, MARKS } from './officeMath.ts';

/** The TeX of a formula that a page gives by its looks alone. */
export function webMath(element: Element): string {
  const parts = childrenOf(element);
  // A missing child gives `{}`, so that the TeX command before it still gets its argument.
  const part = (index: number) => `{${parts[index] ? webMath(parts[index]) : ''}}`;

  switch (nameOf(element)) {
    case 'mtext':
      return /\S/.test(textOf(element)) ? `\\text{${escaped(textOf(element).replace(/\s+/g, ' '))}}` : ' ';
    case 'mi':
    case 'mn':
    case 'mo': {
      const sign = escaped(textOf(element).trim());
      // "sin" is one name, not the product of three.
      return /^\p{L}{2,}$/u.test(sign) ? `\\operatorname{${sign}}` : sign;
    }
    case 'mspace':
      return ' ';
    case 'mfrac':
      return `\\frac${part(0)}${part(1)}`;
    case 'msqrt':
      return `\\sqrt{${parts.map(webMath).join('')}}`;
    case 'mroot':
      return `\\sqrt[${part(1)}]${part(0)}`;
    case 'msup':
      return `${part(0)}^${part(1)}`;
    case 'msub':
    case 'munder':
      return `${part(0)}_${part(1)}`;
    case 'msubsup':
    case 'munderover':
      return `${part(0)}_${part(1)}^${part(2)}`;
    case 'mover': {
      // A known mark becomes an accent over the base; anything else is set as a power.
      const mark = MARKS[textOf(parts[1]).trim()];
      return mark ? `${mark}${part(0)}` : `${part(0)}^${part(1)}`;
    }
    case 'mtr':
      return parts.map(webMath).join(' & ');
    case 'mtable':
      return `\\begin{matrix}${parts.map(webMath).join(' \\\\ ')}\\end{matrix}`;
    case 'semantics':
      // The first child is the formula, and others annotate it. The slice takes off the braces
      // that `part` added.
      return part(0).slice(1, -1);
    default:
      return parts.map(webMath).join('');
  }
}
