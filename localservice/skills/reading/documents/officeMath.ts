import { childOf, childrenOf, nameOf, textOf, type Element } from './archive.ts';

/** What is set above a letter. Word processors have signs of their own for it. */
export const MARKS: Record<string, string> = {
  '→': '\\vec',
  '⃗': '\\vec',
  '¯': '\\bar',
  '‾': '\\bar',
  '̅': '\\bar',
  '̄': '\\bar',
  '^': '\\hat',
  '̂': '\\hat',
  '˙': '\\dot',
  '̇': '\\dot',
  '̈': '\\ddot',
  '̃': '\\tilde',
};

/** A formula of a document or a slide, as TeX in dollars. Many type the blanks around it into the formula. */
export function officeMath(formula: Element) {
  return texOf(formula)
    .replace(JOINT, '')
    .replace(/\S(?:.*\S)?/s, (signs) => `$${withBlanks(signs)}$`);
}

const WORDS = /(?<![\\\p{L}])\p{L}+(?: \p{L}+)+/u;
const GAP = /(?<=[\p{L}\p{N}})\],:]) +(?![ =+*/<>≤≥≈→↔∝|,;.)}\]]|[-−–] )/u;
const WORD_OR_GAP = new RegExp(`${WORDS.source}|${GAP.source}`, 'gu');
const isWord = (text: string) =>
  /\p{Ll}{2}|\p{Lo}{2}/u.test(text) && !/^(?:a?(?:sin|cos|tan)h?|log|ln|exp|max|min|lim|mod)$/.test(text);

/** TeX would close up words, and equations that stand in one line, which many set apart by a row of blanks. */
const withBlanks = (tex: string) =>
  tex.replace(WORD_OR_GAP, (found) => {
    if (found.split(' ').filter(isWord).length > 1) return `\\text{${found}}`;
    return found.replace(/ +/g, (gap) => (gap.length > 2 ? '\\qquad ' : '\\ '));
  });

/** On slides, many set a power high by hand, as in a text. */
function shiftOf(run: Element) {
  const height = parseInt(childrenOf(run, 'rPr').find(({ attribs }) => attribs.baseline)?.attribs.baseline ?? '0');
  return height === 0 ? '…' : height > 0 ? '^{…}' : '_{…}';
}

/** Such a power may come in several pieces. */
const JOINT = /(?<=([_^])\{[^{}]*)\}\1\{/g;

function texOf(element: Element | undefined): string {
  if (!element) return '';
  const name = nameOf(element);
  const part = (partName: string) => `{${texOf(childOf(element, partName))}}`;
  const limit = (mark: string, partName: string) => `${mark}${part(partName)}`.replace(/^.\{\}$/, '');
  const sign = (setting: string, usual: string) =>
    childOf(childOf(element, `${name}Pr`), setting)?.attribs['m:val'] ?? usual;
  const rows = (cells: (row: Element) => string) =>
    `\\begin{matrix}${childrenOf(element)
      .filter((row) => /^(?:mr|e)$/.test(nameOf(row)))
      .map(cells)
      .join('\\\\')}\\end{matrix}`;

  switch (name) {
    case 't':
      return escaped(textOf(element).replace(/\s/g, ' '));
    case 'r': {
      const signs = childrenOf(element).map(texOf).join('');
      return signs.trim() ? shiftOf(element).replace('…', () => signs) : signs;
    }
    case 'f':
      return `\\frac${part('num')}${part('den')}`;
    case 'sSup':
      return `${part('e')}^${part('sup')}`;
    case 'sSub':
      return `${part('e')}_${part('sub')}`;
    case 'sSubSup':
      return `${part('e')}_${part('sub')}^${part('sup')}`;
    case 'limLow':
      return `${part('e')}_${part('lim')}`;
    case 'rad':
      return `\\sqrt${part('deg') === '{}' ? '' : `[${part('deg')}]`}${part('e')}`;
    case 'nary':
      return `${sign('chr', '∫')}${limit('_', 'sub')}${limit('^', 'sup')}${part('e')}`;
    case 'acc':
      return `${MARKS[sign('chr', '̂')] ?? ''}${part('e')}`;
    case 'bar':
      return `${sign('pos', 'bot') === 'top' ? '\\overline' : '\\underline'}${part('e')}`;
    case 'm':
      return rows((row) => childrenOf(row, 'e').map(texOf).join('&'));
    case 'eqArr':
      return rows(texOf);
    case 'd':
      return (
        escaped(sign('begChr', '(')) + childrenOf(element, 'e').map(texOf).join(',') + escaped(sign('endChr', ')'))
      );
    default:
      return childrenOf(element).map(texOf).join('');
  }
}

export const escaped = (text: string) => text.replaceAll('\\', '∖').replace(/[{}%#&$_]/g, '\\$&');
