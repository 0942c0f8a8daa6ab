import type { LiteDocument } from 'mathjax-full/js/adaptors/lite/Document';
import type { LiteElement } from 'mathjax-full/js/adaptors/lite/Element';
import type { LiteText } from 'mathjax-full/js/adaptors/lite/Text';
import type { AbstractMmlTokenNode, MmlNode } from 'mathjax-full/js/core/MmlTree/MmlNode';
import { SVG } from 'mathjax-full/js/output/svg';

/** Widths in em of the system's serif font. Nothing can be measured here, so the text is fitted to this guess. */
const WIDTHS: [RegExp, number][] = [
  [/[\p{Mn}\p{Cf}]/u, 0],
  [/[\s.,:;!'|()[\]ijlіїاأإآ]/u, 0.3],
  [/[\u1100-\u11FF\u2E80-\uD7AF\uF900-\uFAFF\uFF00-\uFF60\u{1F000}-\u{3FFFF}]/u, 1.05],
  [/[MWЖМФШЩЫЮ]/u, 1],
  [/[\p{Lu}mwжмфшщыю]/u, 0.76],
  [/[\u0590-\u06FF]/u, 0.52],
  [/[\u0900-\u0DFF\u1000-\u10FF]/u, 0.7],
];
const USUAL_WIDTH = 0.56;

/** The system's letters are drawn this much smaller, to match the height of TeX's. */
const FONT_SCALE = 0.884;

function guessWidth(text: string): number {
  const widthOf = (letter: string) => WIDTHS.find(([letters]) => letters.test(letter))?.[1] ?? USUAL_WIDTH;
  return FONT_SCALE * [...text].reduce((width, letter) => width + widthOf(letter), 0);
}

/** Draws what TeX's fonts lack, such as Arabic, Cyrillic or Chinese, in the system's font. */
export class SvgWithForeignText extends SVG<LiteElement, LiteText, LiteDocument> {
  override unknownText(text: string, variant: string) {
    const element = super.unknownText(text, variant);
    this.adaptor.setAttributes(element, {
      textLength: Math.round(1000 * guessWidth(text)),
      lengthAdjust: 'spacingAndGlyphs',
    });
    return element;
  }

  override measureTextNode(element: LiteElement) {
    return { w: guessWidth(this.adaptor.textContent(element)), h: 0.75, d: 0.25 };
  }

  /** A \text with such a letter becomes one run, so that its letters join and stand in their own direction. */
  joinForeignText(formula: MmlNode) {
    for (const node of formula.findNodes('mtext') as AbstractMmlTokenNode[]) {
      const isKnown = (letter: string) => this.font.getChar('normal', letter.codePointAt(0) ?? 0);
      if ([...node.getText()].every(isKnown)) continue;
      const variant = String(node.attributes.get('mathvariant'));
      if (variant.includes('bold')) node.attributes.set('font-weight', 'bold');
      if (variant.includes('it')) node.attributes.set('font-style', 'italic');
      node.attributes.set('mathvariant', '-explicitFont');
    }
  }
}
