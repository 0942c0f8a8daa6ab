/*
 * Takes "X — это Y." or "X — це Y." as a definition; its questions add only a question mark.
 */
import { ASIDE, patterns, TERM, type Patterns } from './pattern.ts';

export const OTHER_PATTERNS: Patterns = {
  defining: patterns(`^${TERM}${ASIDE} [—–] (?:это|це) (?<meaning>.+)\\.$`),
  askTerm: (term) => `${term}?`,
  askTopic: (topic) => `${topic}?`,
};
