/** A typeset formula, or one of its terms. Lengths are in em; `depth` is the part below the baseline. */
export type Formula = {
  /** Drawn in "currentColor". It is cut off at `FORMULA_BLEED` around the formula's box. */
  svg: string;
  width: number;
  height: number;
  depth: number;
};

/** In em. Some symbols reach a little beyond their formula's box; no formula may paint over the text around it. */
export const FORMULA_BLEED = 0.3;
