/**
 * Rules are certain of figures, formulas, and equal or reversed words. What depends on meaning they only suppose, and of an
 * answer in wholly other words they know nothing.
 */
export type Verdict = 'right' | 'wrong' | 'probably right' | 'probably wrong' | 'unknown';
