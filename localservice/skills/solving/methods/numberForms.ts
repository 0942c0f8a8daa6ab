import { magnitude, whole, type Rational } from '../algebra/rational.ts';
import type { NumberForm } from '../problem.ts';

const HUNDRED = whole(100);

/** Nothing, if it has no such form. */
export function numberInForm(value: Rational, form: NumberForm) {
  if (form === 'percentage') {
    const percent = value.times(HUNDRED).decimal();
    return percent && `${percent}\\%`;
  }
  if (form === 'fraction') return value.tex();
  if (form === 'mixed number') {
    const [top, whole] = [magnitude(value.top) % value.bottom, magnitude(value.top) / value.bottom];
    return top && whole ? `${value.isNegative ? '-' : ''}${whole}\\frac{${top}}{${value.bottom}}` : value.tex();
  }
  if (form === 'decimal') return value.decimal();
  const digits = value.decimal()?.replace(/^-/, '');
  if (!digits || value.isZero) return undefined;
  const exponent = Math.floor(Math.log10(Math.abs(value.toNumber())) + 1e-12);
  const front = digits.replace('.', '').replace(/^0+/, '').replace(/0+$/, '');
  return `${value.isNegative ? '-' : ''}${front.charAt(0)}${front.length > 1 ? `.${front.slice(1)}` : ''} \\times 10^{${exponent}}`;
}
