import remarkParse from 'remark-parse';
import { unified } from 'unified';
import { annotateMarkdown, type AnnotationOptions } from '@/ui/richText/markdown/annotateMarkdown';
import { ANNOTATION_URL_PREFIX, getKeywordForAnnotation } from '@/ui/richText/markdown/annotations';
import { normalizeDisplayMath } from '@/ui/richText/markdown/displayMath';
import { extensionsOf, parseMarkdown } from '@/ui/richText/markdown/parseMarkdown';

const keywords = [{ term: 'Cell' }, { term: 'cell wall' }, { term: 'C++' }, { term: '细胞' }];

test.each<[string, AnnotationOptions, string]>([
  ['A cell wall, a CELL, cells', { keywords }, 'A [cell wall](keyword/1), a [CELL](keyword/0), cells\n'],
  ['C++ 和植物细胞', { keywords }, '[C++](keyword/2) 和植物[细胞](keyword/3)\n'],
  ['**cell** $a_1*b$', { keywords }, '**[cell](keyword/0)** $a_1*b$\n'],
  ['cell\n\n$$\na\nb\n$$', { keywords }, '[cell](keyword/0)\n\n$$a b$$\n'],
  ['**One cell**, **one**', { keywords, keypoints: ['One cell', 'One'] }, '[**One cell**](keypoint/0), **one**\n'],
  ['a b, a b *a b*', { highlightText: 'a b' }, '[a\u00A0b](answer/0), a b *[a\u00A0b](answer/0)*\n'],
  ['cell sap', { keywords, highlightText: 'sap' }, '[cell](keyword/0) sap\n'],
])('%j is annotated', (markdown, options, annotated) => {
  expect(annotateMarkdown(markdown, options).replaceAll(ANNOTATION_URL_PREFIX, '')).toBe(annotated);
});

test('a text with nothing to annotate comes back as it was written', () => {
  const markdown = '+ [cell](/a) `cell` $cell$ __[key](/b)__\n\n```\ncell\n```';
  expect(annotateMarkdown(markdown, { keywords, keypoints: ['key'], highlightText: 'cell' })).toBe(markdown);
});

test.each(['keyword/01', 'keyword/-1', 'keyword/4', 'keypoint/0', 'answer/0'])('%s names no keyword', (address) => {
  expect(getKeywordForAnnotation(ANNOTATION_URL_PREFIX + address, keywords)).toBeUndefined();
});

test.each([
  ['+ a\n\n$$\nx +\ny\n$$\n\n__b__', '+ a\n\n$$x + y$$\n\n__b__'],
  ['$$\r\n5\\% % share\r\nof x \\\\% note\r\n$$', '$$5\\% of x \\\\$$'],
  ['$$ a\nb\n$$', '$$a b$$'],
  ['> $$\n> x\n> $$', '> $$x$$'],
  ['$$$\nx\n$$', '$$$\nx\n$$'],
  ['$$\nx', '$$\nx'],
  ['```\n$$\nx\n$$\n```', '```\n$$\nx\n$$\n```'],
])('display math in %j becomes %j', (markdown, normalized) => {
  expect(normalizeDisplayMath(markdown)).toBe(normalized);
});

test('a growing text reads at every length as it would when read whole, and its beginning is not read again', () => {
  const flavour = { gfm: true, math: true };
  const whole = unified().use(remarkParse).use(extensionsOf(flavour));
  const opening = `${'Long. '.repeat(70)}\n\nSecond\n\n`;
  const rest =
    '1. a\n\n2. b\n\n   c\n\nTitle\n---\n\n```\nx\n\ny\n```\n\n$$\na\n\nb\n$$\n\n\\[\na\n=\n\\]\n\n\\begin{align}\na\n=\n\\end{align}\n\n| a |\n| - |\n| b |\n\n> q\nlazy\n\n[end]\n\n.\n\n.';
  const first = parseMarkdown(`${opening}1`, flavour).children[0];

  for (let length = 1; length <= rest.length; length++) {
    const text = opening + rest.slice(0, length);
    const tree = parseMarkdown(text, flavour);
    expect(tree).toEqual(whole.parse(text));
    expect(tree.children[0]).toBe(first);
  }
  const defined = `${opening}${rest}\n\n[end]: /far`;
  expect(parseMarkdown(defined, flavour)).toEqual(whole.parse(defined));
});
