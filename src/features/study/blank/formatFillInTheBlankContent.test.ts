import { formatFillInTheBlankContent } from '@/features/study/blank/formatFillInTheBlankContent';

const LINE = '\\_'.repeat(11);
const GREEN = '#16B67A';

test.each([
  ['France: ___.', `France: ${LINE}.`],
  ['a\\_b, x_1, f_{n}, a ___{n} and ____ or _', `a\\_b, x_1, f_{n}, a ___{n} and ${LINE} or _`],
  ['Run `rm ___` on [this](a/___/b), then ___', `Run \`rm ___\` on [this](a/___/b), then ${LINE}`],
  ['[fill ___ in](page)', `[fill ${LINE} in](page)`],
  ['___', LINE],
  ['𝐀___ 😀___', `𝐀___ 😀${LINE}`],
  ['法国的首都是_。', `法国的首都是${LINE}。`],
  ['He walk_ home', `He walk${LINE} home`],
  ['Solve $x_1 = 5$', 'Solve $x_1 = 5$'],
  ['ab___ ___cd ²_', 'ab___ ___cd ²_'],
  ['Solve $x_1 + ___ = 5$.', 'Solve $x_1 + \\underline{\\hspace{4em}} = 5$.'],
  ['$$\nx = _\n$$', '$$\nx = \\underline{\\hspace{4em}}\n$$'],
])('%j is asked as %j', (text, asked) => {
  expect(formatFillInTheBlankContent(text, {})).toBe(asked);
});

test.each([
  ['New York', 'In [New\u00A0York](kestova-annotation://answer/0).'],
  ['*x*', 'In *x*.'],
  ['', 'In .'],
])('in a sentence, the answer %j gives %j', (answer, answered) => {
  expect(formatFillInTheBlankContent('In ___.', { answer, mathAnswerColor: GREEN })).toBe(answered);
});

test.each([
  [' 3 ', '3'],
  ['$3$', '3'],
  ['$$3$$', '3'],
  ['$$\n1 +\n2\n$$', '1 + 2'],
  ['\\frac{1}{2}', '\\frac{1}{2}'],
  ['50\\%', '50\\%'],
  ['50%', '50\\%'],
  ['#1', '\\#1'],
  ['R&D', 'R\\&D'],
  ['$5', '\\unicode{x24}5'],
])('in a formula, the answer %j is the TeX %j', (answer, tex) => {
  expect(formatFillInTheBlankContent('$x = _$', { answer, mathAnswerColor: GREEN })).toBe(
    `$x = \\textcolor{${GREEN}}{\\boldsymbol{${tex}}}$`,
  );
});

test.each([undefined, '#1B7', '#16B67A80', 'green'])('the colour %s leaves the answer plain', (mathAnswerColor) => {
  expect(formatFillInTheBlankContent('$x = _$', { answer: '3', mathAnswerColor })).toBe('$x = {3}$');
});
