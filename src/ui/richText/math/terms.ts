import { TEXCLASS, type MmlNode } from 'mathjax-full/js/core/MmlTree/MmlNode';
import type { MmlMo } from 'mathjax-full/js/core/MmlTree/MmlNodes/mo';

/** Each term is a picture of its own. */
const MAX_TERMS = 60;

const ADDS = /^[-+−±∓]$/;

/** Nothing but braces, as around a chemical equation, or a \displaystyle, which the parts know of by themselves. */
function isPlainGroup(part: MmlNode) {
  if (part.isKind('mstyle')) return part.attributes.getExplicitNames().every((name) => /^(display|script)/.test(name));
  return part.isKind('TeXAtom') && part.texClass === TEXCLASS.ORD;
}

function outermostParts(row: MmlNode): MmlNode[] {
  const parts = row.childNodes as MmlNode[];
  const [only] = parts;
  return only && parts.length === 1 && isPlainGroup(only) ? outermostParts(only.childNodes[0] as MmlNode) : parts;
}

/** What a typeset row holds, cut before each relation, plus and minus: there its line may end. */
export function splitTerms(row: MmlNode): MmlNode[][] {
  const terms: MmlNode[][] = [[]];
  let brackets = 0;
  let isBetweenBars = false;
  for (const part of outermostParts(row)) {
    const { texClass } = part;
    const sign = part.isEmbellished ? (part.coreMO() as MmlMo).getText() : '';
    const joinsTerms = texClass === TEXCLASS.REL || (texClass === TEXCLASS.BIN && ADDS.test(sign));
    if (joinsTerms && brackets === 0 && !isBetweenBars && terms.at(-1)?.length) terms.push([]);
    terms.at(-1)?.push(part);

    if (texClass === TEXCLASS.OPEN) brackets++;
    if (texClass === TEXCLASS.CLOSE) brackets--;
    if (sign === '|' && brackets === 0) isBetweenBars = !isBetweenBars;
  }
  return terms.length > MAX_TERMS ? [] : terms;
}
