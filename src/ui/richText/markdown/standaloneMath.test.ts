import { getStandaloneMathContent } from '@/ui/richText/markdown/standaloneMath';

test.each([
  ['$x = 1$', ['x = 1']],
  ['$$\na\nb\n$$', ['a\nb']],
  ['$$ a\nb\n$$', ['a\nb']],
  ['**$a$** *$$b$$*', ['a', 'b']],
  ['\\begin{align}\na\n\\end{align}', ['\\begin{align}\na\n\\end{align}']],
  ['$a$  \n$b$\n\n$c$', ['a', 'b', 'c']],
])('%j is only math', (content, equations) => {
  const markdown = equations.map((tex) => `$$\n${tex}\n$$`).join('\n\n');
  expect(getStandaloneMathContent(content)).toEqual({ markdown, isMathOnly: true });
});

test.each(['', ' \n', 'So $a$', '# $a$', '- $a$', '[$a$](/b)', '$$\n \n$$', '| $a$ |\n| - |'])(
  '%j is not',
  (content) => {
    expect(getStandaloneMathContent(content)).toEqual({ markdown: content, isMathOnly: false });
  },
);
