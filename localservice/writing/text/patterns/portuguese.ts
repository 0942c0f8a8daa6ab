/*
 * Portuguese wording for recognising sentences that define a term and for phrasing questions about
 * them. The sentence patterns capture what is told in a group called `meaning`, which the last
 * `defining` pattern lacks, since it finds only a name in passing.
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
 * `isA` needs a capital article at the start, an article after the verb and a closing full stop:
 * "O fiorde é uma baía." gives the meaning "uma baía", without the stop.
 */
export const PORTUGUESE_PATTERNS: Patterns = {
  leaning: leaning(
    '\\p{L}{3,}(?:am|em)|el[ea]s?|seus?|suas?|é|são|mas|e|assim|então|por exemplo',
    'est[ea]s?|ess[ea]s?|isto|isso|aquel[ea]s?|aqui|acima|abaixo|anterior|seguinte|nós|nosso|você|figura|tabela|capítulo',
  ),
  isA: new RegExp(
    `^(?:O|A|Os|As|Uma?) ${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:é|são) (?<meaning>(?:uma?|o|a|os|as) .+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:O|A|Os|As|Uma?) )?(?:termo )?${TERM}${ASIDE} (?:consistem? em|se define como|define-se como|significa|refere-se a) (?<meaning>.+)\\.$`,
    `^(?<meaning>(?:O|A|Os|As) .+) (?:(?:é|são) (?:chamad|denominad)[oa]s?|chama-se|denomina-se) (?:(?:o|a|os|as) )?[«“]?${TERM}[»”]?\\.$`,
    ` (?:chamad[oa]s?|denominad[oa]s?|conhecid[oa]s? como|chama-se) (?:(?:o|a|os|as) )?[«“]?${TERM}[»”]?[.,]`,
  ),
  connective: connective('Por sua vez|No entanto|Além disso|Assim|Portanto|Contudo|Mas|E'),
  difference:
    /(?<!\p{L})(?:que|cuj[oa]s?|onde|quando|[oa]s? qua(?:l|is)|para \p{L}+r|\p{L}+[ai]d[oa]s? (?:a|de|em|entre|por))(?!\p{L})/u,
  complement: /(?<= )(?:de|do|da|dos|das|em|no|na|nos|nas|entre|para|com|por|pelo|pela|sem|sobre)(?= )/u,
  finite: wordsAnywhere('é|são|era|eram|foi|foram|está|estão|tem|têm|há|pode|podem|\\p{L}+(?:avam|aram|eram|iram)'),
  beforeNoun: beforeNoun('os?|as?|uma?|uns|umas|d[oae]s?|n[oa]s?|aos?|em|por|com|entre|cada'),
  nouns: nounsAfter('o|a|os|as|uma?|d[oa]s?|n[oa]s?|aos?|às?|pel[oa]s?'),
  // Quoted as a word, even a plural term keeps the singular "significa".
  askTerm: (term) => `O que significa “${term}”?`,
  askWhich: 'Qual termo corresponde a esta descrição?',
  // The quotation mark after "de" spares contractions such as "do" or "da".
  askTopic: (topic) => `Quais são os pontos principais de “${topic}”?`,
  // `told` must begin with its verb and carry no end mark.
  askWho: (told) => `Quem ${told}?`,
};
