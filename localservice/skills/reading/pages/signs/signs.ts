// A file tells which signs it draws, and where. What they mean together, as in "x²" or "½", shows in their places alone.
import type { Font, Piece } from '../lines.ts';
import { withArrows } from './drawn/arrows.ts';
import { withoutAxes } from './drawn/axes.ts';
import { withDrawnBullets } from './drawn/bullets.ts';
import type { Drawn } from './drawn/drawing.ts';
import { withoutOverprint } from './drawn/overprint.ts';
import { withoutCutOff, withPartsApart, withUnwritten } from './drawn/pieces.ts';
import { withUnderlinedSigns } from './drawn/underlined.ts';
import { withUprights } from './drawn/uprights.ts';
import { withTrueLetters } from './fonts/falseLetters.ts';
import { withFormulaSigns } from './fonts/formulaFonts.ts';
import { withoutLetterGaps } from './fonts/letterGaps.ts';
import { withLigatures, withWholeWords } from './fonts/ligatures.ts';
import {
  withChoices,
  withClosingBrackets,
  withLargeBrackets,
  withPowersOfBrackets,
  withWholeBrackets,
} from './formulas/brackets.ts';
import { withFractions } from './formulas/fractions.ts';
import { withCases, withMatrices } from './formulas/matrices.ts';
import { withLimits, withSignsOnLine } from './formulas/sums.ts';
import { withVectors } from './formulas/vectors.ts';

/** The order matters: a fraction may hold a sum with its limits, and a matrix fractions. */
export function withSignsRead(written: Piece[], { bars, boxes, stretches, tips }: Drawn, fonts: Map<string, Font>) {
  const seen = withWholeWords(withTrueLetters(withoutCutOff(withUnwritten(written, stretches, fonts), stretches)));
  const words = withoutLetterGaps(withPartsApart(seen, stretches, bars));

  const joined = withArrows(withUnderlinedSigns(words, bars), bars, tips);
  const text = withoutAxes(withoutOverprint(withDrawnBullets(joined.pieces, tips)).map(withPlainSigns));

  const letters = withVectors(withFormulaSigns(withSignsOnLine(text)));
  const brackets = withClosingBrackets(withWholeBrackets(withUprights(letters, boxes)));
  const sums = withChoices(withPowersOfBrackets(withLimits(brackets, joined.bars), joined.bars), joined.bars);
  const fractions = withLargeBrackets(withFractions(sums, joined.bars));
  return withCases(withChoices(withPowersOfBrackets(withMatrices(fractions))));
}

function withPlainSigns(piece: Piece): Piece {
  // Before a figure, a soft hyphen is a minus: "10⁻⁴".
  const words = piece.text
    .replace(/[\uffff\ufffe]/g, ' ')
    .replace(/\u00ad(?=\d)/g, '-')
    .replace(/^--(?=\d)/, '-');
  const text = piece.maths ? words : withLigatures(words);
  return { ...piece, text: piece.isDingbats ? withArrowsOfDingbats(text).replace(/[\p{L}\p{Cc}{|}~]/gu, '•') : text };
}

/** Some files tell their places by numbers of their own. */
const withArrowsOfDingbats = (text: string) =>
  text
    .replace(/[àè\uf0e0\uf0e8]/g, '→')
    .replace(/[ßç\uf0df\uf0e7]/g, '←')
    .replace(/[ó\uf0f3]/g, '⇔');
