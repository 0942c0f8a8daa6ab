// How a sequence goes on, its formula, one of its terms, or the sum of the first ones.
import type { Problem } from '../problem.ts';

const TERM = String.raw`-?\d+(?:\.\d+)?`;
const TERMS = String.raw`(?<terms>${TERM}(?:(?:[,;] ?| )${TERM}){2,})[,;]? ?(?:\?|_+|\.\.\.|…)?`;
const SEQUENCE = String.raw`(?:(?: ?[:,.]| (?:in|of|for|der|dieser|de la|de|cette|d'une|esta))*(?: (?:the |this |an? |der |cette )?(?:(?:linear|arithmetic|quadratic|arithmetische[nr]?|geometrische[nr]?|geometric) )?(?:sequence|series|pattern|folge|zahlenfolge|suite|sucesi[oó]n|progresi[oó]n|serie)(?: (?:aritm[eé]tica|geom[eé]trica|arithm[eé]tique|g[eé]om[eé]trique))?(?: (?:with first terms|which begins|that begins|begins|starts))?)?)* ?:? `;
const FIND = String.raw`(?:(?:what is|what's|find|give|write down|work out|calculate|determine|bestimme|berechne|wie (?:lautet|hei(?:ß|ss)t)|quel est|trouve[rz]?|d[eé]termine[rz]?|calcule[rz]?|cu[aá]l es|halla|calcula)(?: (?:an expression|a formula|the formula|the rule|a rule) for)? )?(?:the |das |die |den |le |la |el )?`;
const PLACE = String.raw`(?:(?<at>\d{1,4})(?:st|nd|rd|th|\.|e|[eè]me|º|°)?)`;

const INTRO = String.raw`(?:(?:a (?:number )?sequence|eine (?:zahlen)?folge|une suite|una (?:sucesi[oó]n|serie)) (?:starts?|begins?|beginnt|commence|empieza|comienza)(?: with| mit| par| con| por)?:? )?(?:(?:here|these) are )?(?:the first (?:\w+ )?(?:terms|numbers) (?:of|in) (?:an?|the|this) (?:\w+ )?(?:sequence|pattern)(?: are| is)?[:,]? )?`;
const OF_IT = '(?: (?:of|in|for) (?:the|this) (?:sequence|pattern))?';

const ASKED: [words: string, ask: 'next' | 'formula' | 'term' | 'sum'][] = [
  [
    `${FIND}next (?:number|term)?|what (?:number |term )?comes next|continue|wie geht (?:die|diese) (?:zahlen)?(?:folge|reihe) weiter|setzen?(?: sie)? (?:die |diese )?(?:zahlen)?(?:folge|reihe) fort|welche zahl (?:kommt als n[aä]chstes|folgt)|(?:quel est )?(?:le )?(?:nombre|terme) suivant|qu[eé] n[uú]mero (?:sigue|viene)|${FIND}siguiente (?:n[uú]mero|t[eé]rmino)|wie geht es weiter|continúa|compl[eè]te`,
    'next',
  ],
  [`${FIND}(?:nth term|n-th term|n[- ]te glied|bildungsvorschrift|terme g[eé]n[eé]ral|t[eé]rmino general)`, 'formula'],
  [
    `${FIND}(?:${PLACE} (?:term|number|(?:folgen)?glied|terme|t[eé]rmino)|(?:term|terme|t[eé]rmino) (?:n[uú]mero |number |num[eé]ro )?${PLACE.replace('<at>', '<place>')})`,
    'term',
  ],
  [
    `${FIND}(?:sum|summe|somme|suma) (?:of|der|des|de los) (?:the )?(?:first|ersten|premiers|primeros)? ?${PLACE}(?: premiers| primeros)? (?:terms|glieder|termes|t[eé]rminos)`,
    'sum',
  ],
];
const QUESTIONS = ASKED.flatMap(([words, ask]) =>
  [`(?:${words})${SEQUENCE}${TERMS}`, `${INTRO}${TERMS} ?[.,;:–-]? (?:${words})${OF_IT}`].map((pattern) => ({
    pattern,
    ask,
  })),
);
const OPEN = String.raw`(?<terms>${TERM}(?:[,;] ?${TERM}){2,})[,;] ?(?:\?|_+)`;

const PATTERNS = [...QUESTIONS, { pattern: OPEN, ask: 'next' as const }].map(({ pattern, ask }) => ({
  pattern: new RegExp(`^(?:${pattern})[ ?.]*$`, 'iu'),
  ask,
}));

export function sequenceQuestionFor(question: string): Problem | undefined {
  const text = question
    .replaceAll('\\ldots', '...')
    .replace(/[¿¡]/g, '')
    .replace(/[\s$]+/g, ' ')
    .trim();
  if (!/\d.*\d.*\d/.test(text)) return undefined;
  for (const { pattern, ask } of PATTERNS) {
    const found = pattern.exec(text)?.groups;
    const terms = found?.terms?.split(/[,;] ?| /);
    if (!found || !terms) continue;
    return ask === 'term' || ask === 'sum'
      ? { task: 'sequence', ask, terms, at: Number(found.at ?? found.place) }
      : { task: 'sequence', ask, terms };
  }
  return undefined;
}
