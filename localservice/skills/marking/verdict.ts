/**
 * Rules are certain of figures, formulas and equal words. All else they suppose: "probably" is sure enough to move an item,
 * "perhaps" isn't.
 */
export type Verdict = `${'' | 'probably ' | 'perhaps '}${'right' | 'wrong'}`;
