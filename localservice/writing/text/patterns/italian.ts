/*
 * Supplies the Italian expressions by which sentences are sorted into definitions, "è" statements
 * and ones that lean on their context, and the wording of the questions. The shared builders add
 * the word boundaries and flags, so the lists here hold bare alternatives. Names and explanations
 * come out through the groups `term` and `meaning`; the last `defining` pattern, for a name in
 * mid-sentence, yields a `term` alone.
 */
import {
  ASIDE,
  beforeNoun,
  connective,
  INSERTED,
  leaning,
  nounsAfter,
  OF_ONE,
  patterns,
  TERM,
  wordsAnywhere,
  type Patterns,
} from './pattern.ts';

/**
 * "La cellula è l'unità della vita." passes `isA` with "cellula" and "l'unità della vita"; "Gli
 * atomi sono piccoli." fails, as an article must follow the verb. The `defining` expressions are
 * global, so `exec` and `test` move their `lastIndex`.
 */
export const ITALIAN_PATTERNS: Patterns = {
  leaning: leaning(
    '\\p{L}{3,}(?:ano|ono)|egli|ella|essi|esse|esso|essa|lui|lei|loro|su[oae]i?|è|sono|ma|e|così|inoltre|poi|quindi|per esempio|ad esempio',
    'quest[oaie]|quell[oaie]|quegli|qui|tale|tali|sopra|sotto|seguent[ei]|precedent[ei]|noi|nostr[oaie]|figura|tabella|capitolo',
  ),
  isA: new RegExp(
    `^(?:(?:Il|Lo|La|I|Gli|Le|Una?|Uno) |L['’]|Un['’])${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:è|sono) (?<meaning>(?:(?:una?|uno|il|lo|la|i|gli|le) |l['’]|un['’]).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:Il|Lo|La|I|Gli|Le|Una?|Uno) |L['’]|Un['’])?(?:termine )?${TERM}${ASIDE} (?:consistono? in|consiste nel(?:la|l['’])?|indicano?|significa|si definisce come) (?<meaning>.+)\\.$`,
    `^(?<meaning>(?:(?:Il|Lo|La|I|Gli|Le) |L['’]).+) (?:si chiamano?|(?:è|sono|viene) (?:chiamat|dett|denominat)[oaie]) (?:(?:il|lo|la|i|gli|le) |l['’])?«?${TERM}»?\\.$`,
    ` (?:chiamat[oaie]|dett[oaie]|si chiama|denominat[oaie]) (?:(?:il|lo|la|i|gli|le) |l['’])?«?${TERM}»?[.,]`,
  ),
  connective: connective('Tuttavia|Inoltre|Infatti|Quindi|Infine|Ma|E'),
  difference:
    /(?<!\p{L})(?:che|cui|dove|quando|(?:il|la|i|le) qual[ei]|per \p{L}+re|\p{L}+[aiu]t[oaie] (?:a|da\p{L}*|di|in|per))(?!\p{L})/u,
  complement:
    /(?<= )(?:di|del|dello|della|dei|degli|delle|da|dal|dalla|in|nel|nella|tra|fra|per|con|su|sul|sulla|senza)(?= )/u,
  finite: wordsAnywhere(
    'è|sono|era|erano|fu|furono|ha|hanno|può|possono|si \\p{L}+|\\p{L}+(?:avano|evano|arono|irono)',
  ),
  beforeNoun: beforeNoun(
    'il|lo|la|i|gli|le|una?|uno|di|d[ae]l(?:l[aeo])?|dei|degli|nel(?:l[aeo])?|in|con|per|tra|l|d|un',
  ),
  nouns: nounsAfter('il|lo|la|i|gli|le|una?|uno|(?:a|da|de|ne|su)(?:l|llo|lla|i|gli|lle|ll)|l|d'),
  askTerm: (term) => `Che cosa significa «${term}»?`,
  askWhich: 'Quale termine corrisponde a questa descrizione?',
  askTopic: (topic) => `Quali sono i punti chiave di «${topic}»?`,
  // `told` has to open with its verb: "scoprì il radio" gives "Chi scoprì il radio?"
  askWho: (told) => `Chi ${told}?`,
};
