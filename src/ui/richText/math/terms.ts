import { TEXCLASS, type MmlNode } from 'mathjax-full/js/core/MmlTree/MmlNode';
import type { MmlMo } from 'mathjax-full/js/core/MmlTree/MmlNodes/mo';

/** Each term is a picture of its own. */
const MAX_TERMS = 60;

const ADDS = /^[-+−±∓]$/;

/** A typeset formula's outermost parts, cut before each relation, plus and minus: there its line may end. */
export function splitTerms(parts: MmlNode[]): MmlNode[][] {
  const terms: MmlNode[][] = [[]];
  let brackets = 0;
  let isBetweenBars = false;
  for (const part of parts) {
    const sign = part.isEmbellished ? (part.coreMO() as MmlMo) : undefined;
    const text = sign?.getText() ?? '';
    const joinsTerms = sign?.texClass === TEXCLASS.REL || (sign?.texClass === TEXCLASS.BIN && ADDS.test(text));
    if (joinsTerms && brackets === 0 && !isBetweenBars && terms.at(-1)?.length) terms.push([]);
    terms.at(-1)?.push(part);

    if (sign?.texClass === TEXCLASS.OPEN) brackets++;
    if (sign?.texClass === TEXCLASS.CLOSE) brackets--;
    if (text === '|' && brackets === 0) isBetweenBars = !isBetweenBars;
  }
  return terms.length > MAX_TERMS ? [parts] : terms;
}
