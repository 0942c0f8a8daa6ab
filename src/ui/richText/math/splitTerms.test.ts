import { splitTerms } from '@/ui/richText/math/splitTerms';

test.each([
  ['2x + 3 = 11'],
  ['8x^3 ', '{}+ 36x^{2-n}y ', '{}- 125 ', '{}= -4'],
  ['(x - 3)(x - 2) ', '{}= \\frac{a + b}{c - d} \\cdot -1'],
  ['\\left| x - 30 \\right| ', '{}\\approx \\sqrt[n+1]{1000} ', '{}\\pm x^-1'],
  [']0, 1[ \\cup \\text{left - right}'],
  ['a + b + c + d = 10 \\\\ a - b - c = 0'],
  ['a + b + c + d + e \\over f + g + h + i'],
  ['\\color{red} a + b + c + d + e + f + g'],
])('a formula that starts with %s', (...terms) => {
  expect(splitTerms(terms.join('').replace(/{}/g, ''))).toEqual(terms);
});
