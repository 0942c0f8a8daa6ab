import { bare, type Comparison, type Equation, type Expression, type Operation } from './expression.ts';

const SIGNS = { plus: '+', minus: '-', times: '\\times', of: '\\text{ of }', divided: '\\div' };

const isSum = ({ kind }: Expression) => kind === 'plus' || kind === 'minus';
const isSpelledProduct = ({ kind }: Expression) => kind === 'times' || kind === 'of' || kind === 'divided';

export const inBrackets = (tex: string) => (tex.includes('\\frac') ? `\\left(${tex}\\right)` : `(${tex})`);
export const inline = (tex: string) => `$${tex}$`;
export const display = (...lines: string[]) => lines.map((tex) => `$$\n${tex}\n$$`).join('\n\n');

/** Joins terms that carry their own minus signs. */
export function sumTex(terms: string[]) {
  const [first = '0', ...rest] = terms;
  return first + rest.map((term) => (term.startsWith('-') ? ` - ${term.slice(1)}` : ` + ${term}`)).join('');
}

export const equationTex = ({ left, right, sign }: Equation & { sign?: Comparison }) =>
  `${texOf(left)} ${sign ?? '='} ${texOf(right)}`;

/** Keeps the brackets that were written, and adds those that the meaning needs. */
export function texOf(node: Expression): string {
  switch (node.kind) {
    case 'number':
      return node.digits;
    case 'mixed':
      return `${node.whole}\\frac{${node.top}}{${node.bottom}}`;
    case 'letter':
      return node.name;
    case 'pi':
      return '\\pi';
    case 'brackets':
      return inBrackets(texOf(node.inner));
    case 'negative':
      return `-${operand(node.inner, isSum(node.inner))}`;
    case 'percent':
      return `${operand(node.inner, !['number', 'mixed', 'brackets'].includes(node.inner.kind))}\\%`;
    case 'absolute':
      return `\\left|${texOf(bare(node.inner))}\\right|`;
    case 'degrees':
      return `${operand(node.inner, node.inner.kind !== 'number')}^{\\circ}`;
    case 'root':
      return `\\sqrt${node.index === 2 ? '' : `[${node.index}]`}{${texOf(bare(node.inner))}}`;
    case 'call':
      return `\\${node.name}${inBrackets(texOf(bare(node.inner)))}`;
    default:
      return operationTex(node);
  }
}

/** What follows a sign: two signs never meet. */
function operand(node: Expression, needsBrackets: boolean) {
  const tex = texOf(node);
  return needsBrackets || tex.startsWith('-') ? inBrackets(tex) : tex;
}

function operationTex({ kind, left, right }: Operation) {
  if (kind === 'over') return `\\frac{${texOf(bare(left))}}{${texOf(bare(right))}}`;
  if (kind === 'power') {
    const exponent = `^{${texOf(bare(right))}}`;
    if (left.kind === 'call' && right.kind === 'number')
      return texOf(left).replace(/^\\(sin|cos|tan|ln)/, `$&${exponent}`);
    return operand(left, !['number', 'letter', 'pi', 'brackets'].includes(left.kind)) + exponent;
  }
  if (kind === 'log') return `\\log_{${texOf(left)}}${inBrackets(texOf(bare(right)))}`;
  if (kind === 'plus' || kind === 'minus') return `${texOf(left)} ${SIGNS[kind]} ${operand(right, isSum(right))}`;

  const first = isSum(left) || (kind === 'beside' && isSpelledProduct(left)) ? inBrackets(texOf(left)) : texOf(left);
  const isDividedByProduct = kind === 'divided' && right.kind === 'beside';
  const second = operand(right, isSum(right) || isSpelledProduct(right) || isDividedByProduct);
  if (kind !== 'beside') return `${first} ${SIGNS[kind]} ${second}`;
  if (/^(\d|\\frac)/.test(second)) return `${first} \\times ${second}`;
  return first + (first.endsWith('\\pi') && /^[a-z]/i.test(second) ? ' ' : '') + second;
}

const RAISED = '⁰¹²³⁴⁵⁶⁷⁸⁹';
const LOWERED = '₀₁₂₃₄₅₆₇₈₉';
const grouped = (text: string) => (/^(\d+|[a-z]|\d+\.\d+)$/i.test(text) ? text : `(${text})`);

/** For places that draw no formulas, such as the rows of the history. */
export function plainOf(tex: string): string {
  const plainer = tex
    .replaceAll('\\rightarrow', '→')
    .replace(/\\left|\\right/g, '')
    .replace(/\s*\\text\{( [^{}]* )\}\s*|\\text\{([^{}]*)\}/g, '$1$2')
    .replaceAll('{:}', ':')
    .replaceAll('^{\\circ}', '°')
    .replace(/_\{(\d+)\}/g, (_, digits: string) => digits.replace(/\d/g, (digit) => LOWERED.charAt(Number(digit))))
    .replace(/\^\{(\d+)\}/g, (_, digits: string) => digits.replace(/\d/g, (digit) => RAISED.charAt(Number(digit))))
    .replace(/\^\{([^{}]*)\}/g, (_, exponent: string) => `^${grouped(exponent)}`)
    .replace(/\\sqrt(?:\[(\d)\])?\{([^{}]*)\}/g, (_, index: string | undefined, inner: string) => {
      return `${index ? RAISED.charAt(Number(index)) : ''}√${grouped(inner)}`;
    })
    .replace(/(\d?)\\frac\{([^{}]*)\}\{([^{}]*)\}(?=(.?))/g, (_, ...[before, top, bottom, next]: string[]) => {
      const fraction = `${before && `${before} `}${grouped(top ?? '')}/${grouped(bottom ?? '')}`;
      return /[a-z(\\]/i.test(next ?? '') ? `(${fraction})` : fraction;
    });
  if (plainer !== tex) return plainOf(plainer);
  return tex
    .replaceAll('\\int', '∫')
    .replaceAll('\\ldots', '…')
    .replaceAll('\\mid', '|')
    .replace(/ ?\\[,;] ?/g, ' ')
    .replaceAll('\\times', '×')
    .replaceAll('\\div', '÷')
    .replace(/\\pi ?/g, 'π')
    .replaceAll('\\le', '≤')
    .replaceAll('\\ge', '≥')
    .replaceAll('\\', '');
}
