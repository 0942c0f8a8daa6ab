import { ASIDE, patterns, TERM, type Language } from './language.ts';

export const OTHER: Language = {
  smallWords: new Set(),
  markers: new Set(),
  defining: patterns(`^${TERM}${ASIDE} [—–] (?:это|це) (?<meaning>.+)\\.$`),
  capitals: 'names',
  askTerm: (term) => `${term}?`,
  askTopic: (topic) => `${topic}?`,
};
