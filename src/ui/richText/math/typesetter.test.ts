import { typeset, typesetTerms } from '@/ui/richText/math/typesetter';

test('a formula knows how far it reaches below the baseline', () => {
  expect(typeset('x', false).depth).toBeLessThan(0.02);
  expect(typeset('y', false).depth).toBeCloseTo(0.2, 1);
  expect(typeset('\\frac{1}{2}', true).height).toBeGreaterThan(typeset('\\frac{1}{2}', false).height);
});

test.each([
  '\\tfrac{1}{2} \\tag{1}',
  '\\begin{align} a &= b \\\\ c &= d \\end{align}',
  '\\ce{2H2 + O2 -> 2H2O}',
  '\\textcolor{#16B67A}{\\boldsymbol{3}} \\cancel{x}',
  '90\\degree \\text{ für 5\\%}',
  '15€',
])('%s is set', (tex) => {
  expect(typeset(tex, true).width).toBeGreaterThan(1);
});

test.each(['\\frac{1}{', '\\oops', '\\href{javascript:alert(1)}{x}', '\\def\\a{\\a}\\a'])('%s is refused', (tex) => {
  expect(() => typeset(tex, false)).toThrow();
});

test.each([
  ['50%', '50\\%'],
  ['a % the first\n+ 5% b', 'a + 5\\% b'],
  ['\\SI{9.81}{\\metre\\per\\second\\squared}', '9.81\\,\\mathrm{m\\,s^{-2}}'],
  ['\\qty{6e3}{km/h}', '6\\times 10^{3}\\,\\mathrm{km/h}'],
  ['3\\unit{\\square\\centi\\meter}', '3\\mathrm{cm^{2}}'],
])('%s reads as %s', (written, meant) => {
  expect(typeset(written, false)).toEqual(typeset(meant, false));
});

test("one formula's definitions don't reach the next", () => {
  const plain = typeset('\\pi', false);
  expect(typeset('\\def\\pi{3.14}\\pi', false)).not.toEqual(plain);
  expect(typeset('\\pi', false)).toEqual(plain);
});

test.each(['2x = 4 \\\\ 3 + x = 5', '\\left\\{ 2x = 4 \\\\ 3 + x = 5 \\right.', '\\boxed{2x = 4 \\\\ 3 + x = 5}'])(
  '%s is set in two lines',
  (tex) => {
    const { width, height } = typeset(tex, true);
    expect(width).toBeLessThan(5.5);
    expect(height).toBeGreaterThan(2);
  },
);

test.each([
  ['2x + 3 = 11'],
  ['8x^3', '+ 36x^{2-n}y', '- 125', '= -4'],
  ['(x - 3)(x - 2)', '= \\frac{a + b}{c - d} \\cdot -1'],
  ['|x - 30|', '\\approx \\sqrt[n+1]{1000}', '\\pm x^-1'],
  ['\\sin^2 \\theta', '+ \\cos^2 \\theta', '= 1'],
  [']0, 1[ \\cup \\text{left - right}'],
  ['a + b + c + d = 10 \\\\ a - b - c = 0'],
  ['a + b + c + d + e \\over f + g + h + i'],
])('a formula that begins with %s may end its line before each later term', (first, ...later) => {
  const alone = [typeset(first, true), ...later.map((term) => typeset(`{}${term}`, true))];
  expect(typesetTerms([first, ...later].join(' '), true)).toEqual(alone);
});

test.each([
  ['\\ce{2KMnO4 + 16HCl -> 2KCl + 2MnCl2 + 8H2O + 5Cl2}', 6],
  ['\\displaystyle \\int_0^1 x^2 dx + \\sum_{i=1}^n i = 4', 3],
  ['\\color{red} a + b + c + d + e + f + g', 1],
])('%s comes in %i pieces, as wide as the whole', (tex, count) => {
  const terms = typesetTerms(tex, true);
  expect(terms).toHaveLength(count);
  expect(terms.reduce((sum, { width }) => sum + width, 0)).toBeCloseTo(typeset(tex, true).width);
});

test.each(['площадь круга', 'مساحة الدائرة', 'für alle'])('the text "%s" is one run', (words) => {
  expect(typeset(`\\text{${words}}`, false).svg.match(/>[^<]+<\/text>/g)).toEqual([`>${words}</text>`]);
});
