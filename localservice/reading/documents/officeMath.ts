import { childOf, childrenOf, nameOf, textOf, type Element } from './archive.ts';

/** A formula of a document or a slide, as TeX in dollars. */
export function officeMath(formula: Element) {
  const tex = texOf(formula).trim();
  return tex && `$${tex}$`;
}

function texOf(element: Element | undefined): string {
  if (!element) return '';
  const name = nameOf(element);
  const part = (partName: string) => `{${texOf(childOf(element, partName))}}`;
  const sign = (setting: string, usual: string) =>
    childOf(childOf(element, `${name}Pr`), setting)?.attribs['m:val'] ?? usual;

  switch (name) {
    case 't':
      return escaped(textOf(element));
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
      return `${sign('chr', '∫')}_${part('sub')}^${part('sup')}${part('e')}`;
    case 'd':
      return (
        escaped(sign('begChr', '(')) + childrenOf(element, 'e').map(texOf).join(',') + escaped(sign('endChr', ')'))
      );
    default:
      return childrenOf(element).map(texOf).join('');
  }
}

export const escaped = (text: string) => text.replaceAll('\\', '∖').replace(/[{}%#&$_]/g, '\\$&');
